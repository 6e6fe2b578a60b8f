using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>What the settings say about bonus levels, as it was when it was read.</summary>
public sealed class BonusSettings
{
    private const string topic = GameConfig.BONUSGAME_DESIGN_TOPIC_ID;
    private const string popupTopic = GameConfig.BONUSGAME_POPUP_TOPIC_ID;
    private const string builtInHints = """{"hint_switch":"on","hint_free_num":2,"rv_add_hint_num":1}""";
    private const string builtInConditions = """{"unlock_condition": {"round": 0, "session": 0, "best_original_score": 0}}""";
    private const string builtInPopups = """{"unlockcomplete":["task_complete_float_alert"],"tipsstep":10}""";

    private const string builtInDesign =
        """{"unlockdegree":[[501,501],[501,501],[501,501],[501,501],[501,501]],"leveldegree":[[1,1],[2,2],[3,3],[4,4],[5,5]]}""";

    /// <summary>For who found no tasks by the first one.</summary>
    private const string builtInSecondDesign = """{"leveldegree":[[1,2],[2,3],[3,4],[3,4],[3,4]],"unlockdegree":[[1,1],[2,2],[3,3],[3,4],[3,4]]}""";

    private const string builtInRewards =
        """[{"leveldegree":[1,1],"reward_num":[1,2,3]},{"leveldegree":[2,3],"reward_num":[2,3,5]},{"leveldegree":[4,5],"reward_num":[3,5,8]}]""";

    private const string builtInAds =
        """
        {"interstitial": {"first_show_level": 2, "cooldown_time": 30, "show_place": {"level_start": "off", "level_end": "on", "level_restart": "on"}}}
        """;

    /// <param name="before">Those that were read at the start, if others have come meanwhile. What they gave or asked for stays until the next start.</param>
    public BonusSettings(BonusSettings? before = null)
    {
        var hints = Read(topic, "hint_strategy", builtInHints, static data => data);
        hintSwitch = LitJsonTool.GetStringValue(hints, "hint_switch", "false") == "on" || before?.hintSwitch == true;
        HintFreeNum = Math.Max(0, LitJsonTool.GetIntValue(hints, "hint_free_num", 1));

        // Nobody watches a moment for nothing.
        HintRvAddNum = Math.Max(1, LitJsonTool.GetIntValue(hints, "rv_add_hint_num", 2));

        // One that makes no sense gives a day without levels: better none than those that somebody wanted to replace.
        var design = PlatformBridge.GetStringToTestNow(topic, "bonuslevel_design", before is null ? builtInDesign : builtInSecondDesign);
        Design = RemoteText.Read(nameof(BonusSettings), design, "{}", BonusTopicData.Read);
        unlock_condition = [.. before?.unlock_condition ?? [], .. Read(topic, "unlock_strategy", builtInConditions, ReadConditions)];
        Rewards = Read(topic, "reward_strategy", builtInRewards, data => ReadRewards(data, before?.Rewards));
        Ads = Read(topic, "interstitial_strategy", builtInAds, BonusAdData.Read);
        Popups = Read(popupTopic, "popup", builtInPopups, BonusPopupData.Read);
    }

    /// <summary>There are bonus levels at all.</summary>
    public bool TotalSwitch { get; } = PlatformBridge.GetBoolToTestNow(topic, "total_switch", true);

    /// <summary>Who wins may choose a jar.</summary>
    public bool RewardSwitch { get; } = PlatformBridge.GetBoolToTestNow(topic, "reward_switch", true);

    public bool IntersitialSwitch { get; } = PlatformBridge.GetBoolToTestNow(topic, "bonusgameinterstitial_switch", true);

    public bool hintSwitch { get; }

    /// <summary>Hints that every player has to begin with.</summary>
    public int HintFreeNum { get; }

    /// <summary>Hints that a video brings.</summary>
    public int HintRvAddNum { get; }

    public BonusTopicData Design { get; }

    /// <summary>What must have happened before the player hears of bonus levels.</summary>
    public IReadOnlyList<(string Name, int Value)> unlock_condition { get; }

    /// <summary>By a level's degree, what its jars hold.</summary>
    public IReadOnlyDictionary<int, IReadOnlyList<int>> Rewards { get; }

    public BonusAdData Ads { get; }

    public BonusPopupData Popups { get; }

    // Numbers that reports carry.
    public int JourneyLevelDesignCase { get; } = Case(topic);

    public int JourneyPopupCase { get; } = Case(popupTopic);

    private static int Case(string topic) => (int)Math.Round(PlatformBridge.GetDoubleToTestNow(topic, "case", 1));

    private static T Read<T>(string topic, string key, string builtIn, Func<JsonNode?, T> read) =>
        RemoteText.Read(nameof(BonusSettings), PlatformBridge.GetStringToTestNow(topic, key, builtIn), builtIn, read);

    private static List<(string, int)> ReadConditions(JsonNode? data)
    {
        var conditions = data?["unlock_condition"] as JsonObject ?? [];
        return [.. conditions.Select(condition => (condition.Key, LitJsonTool.GetIntValue(conditions, condition.Key)))];
    }

    /// <summary>The first entry with a degree holds.</summary>
    private static Dictionary<int, IReadOnlyList<int>> ReadRewards(JsonNode? data, IReadOnlyDictionary<int, IReadOnlyList<int>>? before)
    {
        Dictionary<int, IReadOnlyList<int>> rewards = before is null ? [] : new(before);
        foreach (var entry in data!.AsArray())
        {
            // No jar takes turns away.
            int[] turns = entry?["reward_num"] is null ? [1, 2, 3] : [.. LitJsonTool.GetIntArrayValue(entry, "reward_num").Select(static count => Math.Max(0, count))];
            int[] degrees = entry?["leveldegree"] is null ? [1, 2] : [.. LitJsonTool.GetIntArrayValue(entry, "leveldegree")];
            foreach (var degree in degrees) rewards.TryAdd(degree, turns);
        }

        return rewards;
    }
}
