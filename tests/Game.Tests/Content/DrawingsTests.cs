using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class DrawingsTests
{
    static DrawingsTests() => Drawings.ComponentsFrom(typeof(StaticState).Assembly);

    public static TheoryData<string> All => [.. Directory.GetFiles(Drawings.Folder, "*.svg").Select(file => Path.GetFileNameWithoutExtension(file))];

    [Theory]
    [MemberData(nameof(All))]
    public void Every_drawing_fits_the_code_and_shows_something(string name)
    {
        using var host = new HeadlessHost(270, 480);
        Drawings.Load(name).Copy();
        host.Run(0.1);

        using var picture = host.Picture();

        Assert.Contains(picture.Pixels, pixel => pixel.Alpha > 0);
    }
}
