/*
 * Pins what RotateStrategyManager falls back to when its topic is missing parts, has empty ones or
 * has unreadable ones.
 */
namespace Patio.Game.Tests;

public sealed class RotateStrategyTests
{
    /// <summary>
    /// An absent strategy gives clockwise_90 and select, an empty one first_get and click, a broken
    /// one random. The case 2.5 is cut to 2.
    /// </summary>
    [Theory]
    [InlineData("{}", "on first_rotatable_grey_block clockwise_90 select 1")]
    [InlineData("""{"rotate_guide": {"switch": "no"}, "rotate_strategy": {}, "case": 2.5}""", "off first_get clockwise_90 click 2")]
    [InlineData("""{"rotate_guide": "{", "rotate_strategy": "{"}""", "on first_rotatable_grey_block random select 1")]
    public void What_the_settings_leave_open_depends_on_how_much_they_say(string topic, string expected)
    {
        // Must exist before the manager, which takes its settings from the surroundings and not
        // from an argument.
        using var player = new Player($$$"""{"topics": {"topic-rotate": {{{topic}}}}}""");

        RotateStrategyManager settings = new();

        Assert.Equal(expected, string.Join(' ', settings.RotateSwitch ? "on" : "off", settings.RotateTiming, settings.RotateMode, settings.RotateUseMode, settings.RotateCase));
    }
}
