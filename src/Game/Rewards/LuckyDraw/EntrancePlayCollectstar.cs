using Patio.Game;

namespace HotFixTag;

/// <summary>When a full star bar lets the player multiply his turns with a moment.</summary>
public sealed class EntrancePlayCollectstar
{
    private const string builtIn = """{"frequency":0}""";

    private readonly RoundState round;
    private readonly string _startUnit;
    private readonly int _startNum;

    /// <param name="settings">Gives the text of a setting, or the built-in one that it is handed.</param>
    public EntrancePlayCollectstar(RoundState round, Func<string, string, string> settings)
    {
        this.round = round;
        (Frequency, AwardNum, _startUnit, _startNum) = RemoteText.Read(nameof(EntrancePlayCollectstar), settings("entrance_plan_collectstar", builtIn), builtIn, static data => (
            LitJsonTool.GetIntValue(data, "frequency"),
            ArrowLuckyDraw.Multipliers(data, "award_num"),
            LitJsonTool.GetStringValue(data, "start_unit", "session"),
            LitJsonTool.GetIntValue(data, "start_num")));
    }

    /// <summary>With every how many rewards it comes; 0 for never.</summary>
    public int Frequency { get; }

    /// <summary>By how much turns may be multiplied, in the order of the fields from the edge to the middle.</summary>
    public IReadOnlyList<int> AwardNum { get; }

    /// <summary>The plan as the settings have it now.</summary>
    public static EntrancePlayCollectstar Load() =>
        new(RoundState.Current, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, key, builtIn));

    /// <summary>Whether this reward can be multiplied.</summary>
    /// <param name="fitting">Pieces of the tray that fit.</param>
    public bool TurntableSwitch(int fitting) =>
        Frequency > 0 && AwardNum.Count > 0 && Tool.JudgeUnitTimeSwitch(_startUnit, _startNum) && round.Low.lastTimePlayCollectstar >= Frequency
        && round.Low.GameRotateGuide && fitting > 0;
}
