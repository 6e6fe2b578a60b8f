/*
 * Reads the plan for interstitials in Journey once, when the object is made, from a remote text
 * with a built-in one beside it. The switches in that text are turned into a list of places
 * through the table of keys.
 */
using Patio.Game;
using static Patio.Game.eJourneyInterstitial;

namespace HotFixTag.Journey;

/// <summary>Where Journey may show an interstitial, and how far apart.</summary>
public sealed class JourneyAdData
{
    /// <summary>
    /// Read by the code below, this gives JourneyRestart, JourneyWellDone and JourneyFail, in the
    /// order of the table.
    /// </summary>
    private const string builtIn =
        """
        {"interstitial": {"first_show_level": 2, "cooldown_time": 30, "show_place": {"enter": "off", "quit": "off", "level_end": "on", "level_restart": "on"}}}
        """;

    /// <summary>
    /// One key may open several places: level_end covers both outcomes, level_win and level_lose
    /// one each.
    /// </summary>
    private static readonly (string Key, eJourneyInterstitial[] Places)[] keys =
    [
        ("enter", [JourneyEntry]), ("quit", [JourneyQuit]), ("level_restart", [JourneyRestart]),
        ("level_end", [JourneyWellDone, JourneyFail]), ("level_win", [JourneyWellDone]), ("level_lose", [JourneyFail]),
    ];

    public JourneyAdData()
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_STRATEGY, "journey_ad_strategy", builtIn);
        (first_show_level, cooldown_time, JourneyInterstitials) = RemoteText.Read(nameof(JourneyAdData), text, builtIn, static data =>
        {
            // Without this part there is no plan to read, so the reader throws instead of
            // returning defaults.
            var plan = LitJsonTool.GetJsonDataValue(data, "interstitial") ?? throw new FormatException("there is no \"interstitial\"");
            var places = LitJsonTool.GetJsonDataValue(plan, "show_place");
            // Only the exact word "on" opens a place; a missing key counts as "off".
            return (LitJsonTool.GetIntValue(plan, "first_show_level", 2), LitJsonTool.GetIntValue(plan, "cooldown_time", 30),
                keys.Where(key => LitJsonTool.GetStringValue(places, key.Key, "off") == "on").SelectMany(static key => key.Places).ToList());
        });
    }

    /// <summary>Seconds between two.</summary>
    public int cooldown_time { get; }

    /// <summary>Levels to be won before the first.</summary>
    public int first_show_level { get; }

    /// <summary>A place that two keys name is there twice.</summary>
    public IReadOnlyList<eJourneyInterstitial> JourneyInterstitials { get; }
}
