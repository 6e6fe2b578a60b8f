/*
 * Gives a Player different home page topics and compares the journey card and main button that
 * GameUITopicData reads from them.
 */
using ZaroRivi.TopUi;

namespace Patio.Game.Tests;

public sealed class GameUITopicDataTests
{
    /// <summary>
    /// An empty object gives small_icon, but a missing one, or a value that is no object, gives
    /// big_card.
    /// </summary>
    [Theory]
    [InlineData("", "big_card classic")]
    [InlineData(""" "homepage_ui": {} """, "small_icon classic")]
    [InlineData(""" "homepage_ui": {"journey": "big_card", "main_button": "journey"} """, "big_card journey")]
    [InlineData(""" "homepage_ui": "no object" """, "big_card classic")]
    public void The_home_page_looks_as_the_settings_say(string settings, string expected)
    {
        using var player = new Player("""{"topics": {"topic-homepage-experience": {""" + settings + "}}}");

        Assert.Equal(expected, $"{GameUITopicData.GetHomePageUIJourney()} {GameUITopicData.GetHomePageUIMainButton()}");
    }
}
