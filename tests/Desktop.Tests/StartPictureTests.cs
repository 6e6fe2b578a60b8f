/*
 * Checks that a start picture can be read back from its folder, fits a window of its size but not
 * one turned on its side, and is refused once its file is damaged. The constructor writes an
 * orange picture into a fresh temporary folder, so each test begins with a whole file.
 */
using SkiaSharp;

namespace Patio.Desktop.Tests;

public sealed class StartPictureTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("patio-test-").FullName;

    public StartPictureTests()
    {
        using var surface = SKSurface.Create(new SKImageInfo(320, 200));
        surface.Canvas.Clear(SKColors.Orange);
        using var picture = surface.Snapshot();
        StartPicture.Write(folder, picture);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_start_screen_is_shown_again_in_a_window_of_its_size()
    {
        var kept = StartPicture.Read(folder)!.Value;

        Assert.True(StartPicture.Fits(kept, 320, 200));
        Assert.False(StartPicture.Fits(kept, 200, 320));
        using var pixels = kept.Picture.PeekPixels();
        // Orange has a green of 165, and storing it may change that by 10 either way.
        Assert.InRange(pixels.GetPixelColor(160, 199).Green, 155, 175);
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("changed")]
    [InlineData("empty")]
    public void A_damaged_one_is_painted_anew(string damage)
    {
        var file = Path.Combine(folder, "start-screen");
        var bytes = File.ReadAllBytes(file);
        // The length stays the same, so only a look at the contents can tell.
        if (damage == "changed") bytes[^40]++;
        File.WriteAllBytes(file, damage switch { "cut short" => bytes[..^200], "empty" => [], _ => bytes });

        Assert.Null(StartPicture.Read(folder));
    }
}
