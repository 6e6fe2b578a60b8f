/*
 * Checks StartPage.Choose, which picks the first page from how the player left, the settings text
 * and three flags; null means that it names no page.
 */
namespace Patio.Game.Tests;

public sealed class StartPageTests
{
    private const DudoZuza Home = DudoZuza.JourneyPopupHome, Map = DudoZuza.JourneyPopupMain;
    private const string Rule = """{"app_open":{"first_open":"journey","default":"journey_map","leave_from_classic":"classic"}}""";

    /// <summary>
    /// A closed map turns Map into Home for a left of 3, but not for 0. Settings that break off
    /// give no page, whereas an empty object leads to Home for the same left of 1.
    /// </summary>
    [Theory]
    [InlineData(0, Rule, false, true, Map)]
    [InlineData(0, Rule, false, false, Home)]
    [InlineData(1, Rule, false, true, null)]
    [InlineData(2, Rule, false, true, Home)]
    [InlineData(3, Rule, false, true, Map)]
    [InlineData(3, Rule, false, true, Home, false)]
    [InlineData(0, Rule, false, true, Map, false)]
    [InlineData(3, Rule, true, true, Home)]
    [InlineData(1, "{}", true, true, null)]
    [InlineData(1, "{}", false, true, Home)]
    [InlineData(1, "{\"app_open\":", false, true, null)]
    [InlineData(1, "", false, true, null)]
    [InlineData(4, Rule, false, true, null)]
    public void The_settings_say_where_a_player_goes_on(int left, string rule, bool isBackFromStory, bool journeyIsOn, DudoZuza? page, bool mapIsOpen = true) =>
        Assert.Equal(page, StartPage.Choose(left, rule, isBackFromStory, journeyIsOn, mapIsOpen));
}
