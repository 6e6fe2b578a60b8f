using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag.Journey;

/// <summary>What the settings say about Journey: whether it exists, when it opens, and when a level may be saved.</summary>
public sealed class JourneyStrategyManager
{
    private const string builtInGuide = """{"open_way":"round","open_value":2}""";
    private const string builtInForm = """{"form":"main_line"}""";

    private const string builtInRevive =
        """
        {"revive_switch":"on","countdown_duration":5,"revive_free_num":1,"revive_times_per_round":2,"show_condition":{"level_progress":0.1,"level_place_block":3}}
        """;

    private readonly RecordData.HighFrequencyData high;
    private readonly RecordData.LowFrequencyData low;
    private readonly bool journeySwitch;
    private readonly List<(string Name, int Value)> unlock_condition;

    public JourneyStrategyManager(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low)
    {
        (this.high, this.low) = (high, low);
        const string topic = GameConfig.JOURNEY_STRATEGY;

        journeySwitch = IsOn(high);
        JourneyCase = (int)Math.Round(PlatformBridge.GetDoubleToTestNow(topic, "case", 1));
        unlock_condition = Read(topic, "journey_open_guide", builtInGuide, ReadConditions);
        BestScore = unlock_condition.LastOrDefault(static condition => condition.Name == "best_score").Value;
        ForceGuide = PlatformBridge.GetStringToTestNow(topic, "journey_guide_type", "optional") == "forced";
        IsJourneyMainLine = Read(GameConfig.JOURNEY_LEVEL_DESIGN, "journey_form", builtInForm, static form => LitJsonTool.GetStringValue(form, "form", "main_line") == "main_line");
        Revive = Read(topic, "revive_strategy", builtInRevive, JourneyRevive.Read);

        // A first guide that was left unfinished isn't shown again.
        if (high.JourneyGuideIndex > 0) high.JourneyGuideIndex = -1;
        if (high.journeyReviveFreeNum == -1) high.journeyReviveFreeNum = Revive.ReviveFreeNum;
    }

    /// <summary>Journey exists. Who has been there once may go back, whatever the settings say now.</summary>
    public static bool IsOn(RecordData.HighFrequencyData high) =>
        PlatformBridge.GetBoolToTestNow(GameConfig.JOURNEY_STRATEGY, "journey_switch", false) || high.journeyCurrentMap != -1;

    /// <summary>A number that reports carry.</summary>
    public int JourneyCase { get; }

    /// <summary>The best score that opens Journey, 0 if none is needed.</summary>
    public int BestScore { get; }

    /// <summary>The first guide leaves nothing else to press.</summary>
    public bool ForceGuide { get; }

    /// <summary>One long path over all maps, none of which ever closes.</summary>
    public bool IsJourneyMainLine { get; }

    public JourneyRevive Revive { get; }

    /// <summary>Rounds that are still to play, 0 if something else opens it, too.</summary>
    public int RoundsLeft => unlock_condition is [("round", var rounds)] ? Math.Max(0, rounds - high.sumCount) : 0;

    /// <summary>A newcomer is led home as soon as it is open, before his next round. Else he hears of it when he comes there.</summary>
    public bool InterruptsRounds { get; } = EventDataManger.Instance.JourneyInterruptsRounds();

    public bool IsNeedShowJourneyButton => journeySwitch;

    public bool IsJourneyOpen => journeySwitch && isJourneyOpenByCondition;

    public bool isJourneyOpenByCondition => unlock_condition.TrueForAll(condition => Holds(condition, roundsAhead: 0));

    /// <summary>Nothing but a better score opens it.</summary>
    public bool isJourneyOpenOnlyByScoreCondition => unlock_condition.TrueForAll(condition => condition.Name switch
    {
        "round" or "session" or "day" => condition.Value == 0,
        _ => true,
    });

    /// <summary>Journey will be open when the next round begins.</summary>
    public bool isJourneyOpenByConditionEmptyOneRound => unlock_condition.TrueForAll(condition => Holds(condition, roundsAhead: 1));

    /// <summary>The player is to hear of Journey for the first time.</summary>
    public bool IsNeedShowJourney => IsNew && isJourneyOpenByCondition;

    /// <summary>The player is to hear of Journey after one more round: the last page of that one leads home then.</summary>
    public bool IsNeedShowJourneyHomeBtn => IsNew && isJourneyOpenByConditionEmptyOneRound;

    /// <summary>The conditions as reports know them: "round:2;".</summary>
    public string GetOpenWayAndValue => string.Concat(unlock_condition.Select(static condition => $"{condition.Name}:{condition.Value};"));

    /// <summary>Its first map may be open already: it opens before the player hears of it.</summary>
    private bool IsNew => journeySwitch && high is { journeyCurrentMap: <= 0, journeyLevel: 0, isShowedFirstGuideDialog: false, hasOpenJourneyGuide: false } && high.clickJourneyTime == default;

    /// <summary>A level in which nothing fits may be saved, if the player is far enough and had not too many chances.</summary>
    /// <param name="progress">Of its goal, in percent.</param>
    public bool CheckIsShowRevivePop(int progress) =>
        Revive.ReviveSwitch && progress / 100f >= Revive.ReviveLevelProgress &&
        high.journeyPlaceCount >= Revive.ReviveLevelPlaceBlock && high.reviveCountRound < Revive.ReviveTimesPerRound;

    private static T Read<T>(string topic, string key, string builtIn, Func<JsonNode?, T> read) =>
        RemoteText.Read(nameof(JourneyStrategyManager), PlatformBridge.GetStringToTestNow(topic, key, builtIn), builtIn, read);

    private static List<(string, int)> ReadConditions(JsonNode? guide)
    {
        if (guide?["open_way"] is not null) return [(LitJsonTool.GetStringValue(guide, "open_way", "round"), LitJsonTool.GetIntValue(guide, "open_value", 2))];
        var conditions = guide?["unlock_condition"] as JsonObject ?? [];
        return [.. conditions.Select(condition => (condition.Key, LitJsonTool.GetIntValue(conditions, condition.Key)))];
    }

    private bool Holds((string Name, int Value) condition, int roundsAhead) => condition.Name switch
    {
        "round" => high.sumCount + roundsAhead >= condition.Value,
        "session" => low.sessionCount >= condition.Value,
        "day" => TimeTools.GetActivateDay() + 1 >= condition.Value,

        // What the usual board has opened stays open on others.
        "best_original_score" => Math.Max(high.oldBestScore, RecordData.Board == 0 ? 0 : high.normalBestScore) >= condition.Value,
        "best_score" => Math.Max(high.bestScore, high.normalBestScore) >= condition.Value,
        _ => true,
    };
}

/// <summary>When a level in which nothing fits may be saved.</summary>
/// <param name="ReviveCountDownDuration">Seconds to decide; 0 leaves the player all the time.</param>
/// <param name="ReviveFreeNum">Chances that cost nothing, once for each player.</param>
/// <param name="ReviveTimesPerRound">In one try at a level.</param>
/// <param name="ReviveLevelProgress">How much of the goal must be reached, 0 to 1.</param>
/// <param name="ReviveLevelPlaceBlock">How many pieces must have been placed.</param>
/// <param name="HasModestPieces">The new pieces complete a line each at most, so that the level is saved and not won.</param>
public sealed record JourneyRevive(
    bool ReviveSwitch, int ReviveCountDownDuration, int ReviveFreeNum, int ReviveTimesPerRound, float ReviveLevelProgress, int ReviveLevelPlaceBlock,
    bool HasModestPieces)
{
    public static JourneyRevive Read(JsonNode? data)
    {
        var when = LitJsonTool.GetJsonDataValue(data, "show_condition");
        return new(
            LitJsonTool.GetStringValue(data, "revive_switch", "on") == "on",
            LitJsonTool.GetIntValue(data, "countdown_duration", 10),
            LitJsonTool.GetIntValue(data, "revive_free_num", 1),
            LitJsonTool.GetIntValue(data, "revive_times_per_round", 1),
            LitJsonTool.GetFloatValue(when, "level_progress", 0.1f),
            LitJsonTool.GetIntValue(when, "level_place_block", 3),
            LitJsonTool.GetStringValue(data, "modest_pieces", "off") == "on");
    }
}
