/*
 * Feeds argument lists to ProgramOptions.Parse and checks the values it returns or the message of
 * the FormatException it throws.
 */
namespace Patio.Game.Tests;

public sealed class ProgramOptionsTests
{
    [Fact]
    public void Options_are_read_in_any_order()
    {
        // The -7 begins with a dash as options do, yet it has to be taken as the value of --seed.
        var options = ProgramOptions.Parse(["--size", "540x960", "--seed", "-7", "--shot", "classic", "out.png", "--data", "records"]);

        Assert.Equal((540, 960), options.Size);
        Assert.Equal(-7, options.Seed);
        Assert.Equal(("classic", Path.GetFullPath("out.png")), options.Shot);
        Assert.Equal(Path.GetFullPath("records"), options.Data);
        Assert.False(options.WantsHelp);
    }

    /// <summary>
    /// In the fourth case there are words after "classic", but --seed is an option and must not be
    /// swallowed as the file's name.
    /// </summary>
    [Theory]
    [InlineData("There is no option \"--sound\"; --help lists them all", "--sound", "off")]
    [InlineData("--data needs a folder", "--data")]
    [InlineData("--shot needs a name and a file", "--shot", "classic")]
    [InlineData("--shot needs a name and a file", "--shot", "classic", "--seed", "4")]
    [InlineData("--seed: \"x\" is no whole number", "--seed", "x")]
    [InlineData("--size: \"540x0\" is no size such as 540x960", "--size", "540x0")]
    [InlineData("--settings: there is no file \"nowhere.json\"", "--settings", "nowhere.json")]
    public void A_wrong_option_is_explained_in_one_line(string line, params string[] arguments) =>
        Assert.Equal(line, Assert.Throws<FormatException>(() => ProgramOptions.Parse(arguments)).Message);
}
