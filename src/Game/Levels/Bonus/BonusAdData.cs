using System.Text.Json.Nodes;
using static HotFixTag.Bonus.eBonusInterstitial;

namespace HotFixTag.Bonus;

/// <summary>A place where an interstitial may come in a bonus level.</summary>
public enum eBonusInterstitial
{
    BonusStart = 1,
    BonusEnd,
    BonusRestart,
    BonusWin,
    BonusLose,
}

/// <summary>Where bonus levels may show an interstitial, and how far apart.</summary>
/// <param name="first_show_level">Levels that must have been entered before the first.</param>
/// <param name="cooldown_time">Seconds of play between two.</param>
public sealed record BonusAdData(int first_show_level, int cooldown_time, IReadOnlySet<eBonusInterstitial> BonusInterstitials)
{
    private static readonly (string Key, eBonusInterstitial[] Places)[] keys =
    [
        ("level_start", [BonusStart]), ("level_restart", [BonusRestart]), ("level_end", [BonusWin, BonusLose]), ("level_win", [BonusWin]), ("level_lose", [BonusLose]),
    ];

    public static BonusAdData Read(JsonNode? data)
    {
        var plan = LitJsonTool.GetJsonDataValue(data, "interstitial");
        var places = LitJsonTool.GetJsonDataValue(plan, "show_place");
        return new(LitJsonTool.GetIntValue(plan, "first_show_level", 2), LitJsonTool.GetIntValue(plan, "cooldown_time", 30),
            keys.Where(key => LitJsonTool.GetStringValue(places, key.Key, "off") == "on").SelectMany(static key => key.Places).ToHashSet());
    }
}
