/*
 * Checks that the bundled font file lies beside the running program.
 */
namespace Patio.Engine.Tests;

public class SmokeTests
{
    [Fact]
    public void Fonts_travel_with_the_program() =>
        Assert.True(File.Exists(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-ExtraBold.ttf")));
}
