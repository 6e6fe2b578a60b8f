/*
 * Checks on a small settings text how the PlatformBridge getters read a field inside a variation,
 * and how the event is cut out of a campaign's name.
 */
namespace Patio.Game.Tests;

public sealed class UnusedSettingsTests : IDisposable
{
    private readonly Player player = new("""{"topics": {"t": {"v": {"name": "tile", "share": 0.25, "on": "true", "odd": "?"}, "text": "{\"share\": 2}", "plain": "tile"} } }""");

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("v", "share", 0.25)]
    [InlineData("text", "share", 2)]
    [InlineData("v", "odd", 7)]
    [InlineData("v", "missing", 7)]
    [InlineData("plain", "share", 7)]
    [InlineData("missing", "share", 7)]
    public void A_value_inside_a_variation_is_read_or_the_default_holds(string variation, string name, double expected)
    {
        // The 7 is the default. It comes back for "?", which is no number, for a missing field or
        // variation, and for plain text, while JSON inside a string is read like an object.
        Assert.Equal(expected, PlatformBridge.getStructFromDoubleToTestNow("t", variation, name, 7));
        Assert.Equal("tile", PlatformBridge.getStructFromStringToTestNow("t", "v", "name", ""));
        Assert.True(PlatformBridge.getStructFromBoolToTestNow("t", "v", "on", false));
    }

    [Theory]
    [InlineData("spring_E_level10_v2", "E_level10")]
    [InlineData("spring_E_level10", "")]
    [InlineData("spring", "")]
    public void The_event_of_a_campaign_ends_with_the_next_part(string campaign, string expected) =>
        Assert.Equal(expected, HotFixTag.SteerLaneTag.getSplitStr(campaign));
}
