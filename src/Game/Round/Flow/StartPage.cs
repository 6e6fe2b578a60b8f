using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>On which page a returning player goes on. The settings say it by where he was when he left.</summary>
public static class StartPage
{
    private const string BuiltIn =
        """{"app_open":{"first_open":"journey","default":"home_page","leave_from_classic":"home_page","leave_from_journey":"home_page"}}""";

    public static string Rule => PlatformBridge.GetStringToTestNow(GameConfig.HOMEPAGE_EXPERIENCE, "startup_show_condition", BuiltIn);

    /// <summary>A newcomer begins with Journey, as soon as he has had his lessons.</summary>
    public static bool IsJourneyFirst(string rule) => rule.Length > 0 && RemoteText.Read(nameof(StartPage), rule, "null", static pages => PageAfter("first_open", pages) == "journey");

    /// <summary>The popup to open, or none to stay on the board, as also for a rule that can't be read.</summary>
    /// <param name="left">One of the <see cref="Whereabouts"/>.</param>
    /// <param name="rule">A page for each way to leave, as JSON.</param>
    /// <param name="isBackFromStory">The program ran on meanwhile: who left a classic round for a story finds it again.</param>
    /// <param name="journeyIsOn">Without it nobody is sent to its map.</param>
    /// <param name="mapIsOpen">There are levels to play: who waits for the next map is at home.</param>
    public static DudoZuza? Choose(int left, string rule, bool isBackFromStory, bool journeyIsOn, bool mapIsOpen)
    {
        if (rule.Length == 0 || left is < Whereabouts.None or > Whereabouts.BetweenRounds) return null;
        if (isBackFromStory && left != Whereabouts.None) return left == Whereabouts.ClassicRound ? null : DudoZuza.JourneyPopupHome;
        var way = left switch
        {
            Whereabouts.None => "first_open",
            Whereabouts.ClassicRound => "leave_from_classic",
            Whereabouts.JourneyLevel => "leave_from_journey",
            _ => "default",
        };
        return RemoteText.Read<DudoZuza?>(nameof(StartPage), rule, "null", pages => pages is null
            ? null
            : PageOf(PageAfter(way, pages), journeyIsOn, mapIsOpen));
    }

    private static string PageAfter(string way, JsonNode? pages) => LitJsonTool.GetStringValue(LitJsonTool.GetJsonDataValue(pages, "app_open"), way);

    private static DudoZuza? PageOf(string name, bool journeyIsOn, bool mapIsOpen) => name switch
    {
        "classic" => null,
        "journey" when journeyIsOn => DudoZuza.JourneyPopupMain,
        "journey_map" when journeyIsOn && mapIsOpen => DudoZuza.JourneyPopupMain,
        _ => DudoZuza.JourneyPopupHome,
    };
}
