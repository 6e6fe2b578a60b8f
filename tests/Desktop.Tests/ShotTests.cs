using Patio.Engine;

namespace Patio.Desktop.Tests;

[Collection("game")] // its records are static: two at once would write into the same folder
public sealed class ShotTests : IDisposable
{
    private readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    /// <summary>A piece has no tiles, and no tray in which it could be touched.</summary>
    [Fact]
    public void A_part_that_needs_the_game_around_it_is_shown_as_it_is_drawn()
    {
        Shot.Save(new() { Size = (54, 96) }, "piece", file);

        Assert.NotEqual(0, new FileInfo(file).Length);
    }
}
