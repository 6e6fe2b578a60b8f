using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag;

/// <summary>When turns are offered for a moment: by itself after a great clear, or at the rotate tool whenever the player wants some.</summary>
public sealed class ComboRotateManager
{
    private const string builtInCombo =
        """{"show_type": "time_interval", "frequency": 10, "combo_num": 3, "award_type": "rotate", "award_num": 2, "duration_sec": 20, "start_unit": "session", "start_num": 1}""";

    private const string builtInAdd = """{"switch": "on", "daily_limit": 3, "award_num": 1}""";

    private const int longest = 86400;
    private const int mostTurns = 1000;

    private readonly RoundState round;
    private readonly bool goesByTime;
    private readonly string startUnit;
    private readonly int startNumber;

    /// <param name="settings">Gives the text of a setting, or the built-in one that it is handed.</param>
    public ComboRotateManager(RoundState round, Func<string, string, string> settings)
    {
        this.round = round;
        // Better no offer than one that nobody has planned.
        var combo = Read(settings("entrance_plan_combo", builtInCombo), "{}");
        Frequency = Number(combo, "frequency", 0, 0, longest);
        goesByTime = LitJsonTool.GetStringValue(combo, "show_type", "num_interval") == "time_interval";
        ComboNumber = Number(combo, "combo_num", 3, 1, 20);
        AwardNum = Number(combo, "award_num", 2, 1, mostTurns);
        DurationSec = Number(combo, "duration_sec", 20, 1, longest);
        startUnit = LitJsonTool.GetStringValue(combo, "start_unit", "session");
        startNumber = LitJsonTool.GetIntValue(combo, "start_num", 1);

        var add = Read(settings("entrance_plan_proactively_add", builtInAdd), builtInAdd);
        Switch = LitJsonTool.GetStringValue(add, "switch") == "on";
        DailyLimitCount = Number(add, "daily_limit", 3, -1, mostTurns);
        AwardCount = Number(add, "award_num", 1, 1, mostTurns);
    }

    /// <summary>Seconds or great clears from one offer to the next; 0 for none at all.</summary>
    public int Frequency { get; }

    /// <summary>Lines that a move must clear.</summary>
    public int ComboNumber { get; }

    /// <summary>Turns for the moment.</summary>
    public int AwardNum { get; }

    /// <summary>Seconds to decide.</summary>
    public int DurationSec { get; }

    /// <summary>The rotate tool has a button for more turns.</summary>
    public bool Switch { get; }

    /// <summary>Moments a day that pay at the rotate tool; −1 for any number.</summary>
    public int DailyLimitCount { get; }

    /// <summary>Turns for each of them.</summary>
    public int AwardCount { get; }

    /// <summary>The plans as the settings have them now.</summary>
    public static ComboRotateManager Load() =>
        new(RoundState.Current, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, key, builtIn));

    /// <summary>
    /// The last move cleared enough lines for the offer, long enough after the last one. It wasn't praised for a streak: that is enough
    /// at once.
    /// </summary>
    public bool IsGreatClear => round.High.stepClearCount >= ComboNumber && IntervalIsOver(isCounted: round.Mode.HasEffects && round.High.stepClearCount >= ClearCounts.LinesOfCombo);

    /// <summary>Whether the offer may come after a great clear, and there is a moment to pay for it.</summary>
    /// <param name="fitting">Pieces of the tray that fit.</param>
    public bool GetComboRotateSwitch(int fitting) => IntervalIsOver() && IsOfUse(fitting) && PlatformBridge.isRewardVideoReady();

    /// <summary>Nobody gets turns offered who has no use for them: the lesson about them is still to come, or nothing fits anyway.</summary>
    /// <inheritdoc cref="GetComboRotateSwitch"/>
    public bool IsOfUse(int fitting) => Frequency > 0 && Tool.JudgeUnitTimeSwitch(startUnit, startNumber) && round.Low.GameRotateGuide && fitting > 0;

    /// <summary>The offer is shown now.</summary>
    public void NoteOffer()
    {
        round.Low.lastComboRotate = 0;
        round.Low.lastComboRotateTime = round.Now.ToUnixTimeMilliseconds();
        DataStorage.setLdata();
    }

    /// <param name="isCounted">The clear that asks for the offer is in the count already, and isn't one of those that must lie between.</param>
    private bool IntervalIsOver(bool isCounted = false)
    {
        if (!goesByTime) return round.Low.lastComboRotate - (isCounted ? 1 : 0) >= Frequency;

        // A clock that was ahead then, and is right now, must not keep the offer away for years.
        var passed = round.Now.ToUnixTimeMilliseconds() - round.Low.lastComboRotateTime;
        return passed < 0 || passed >= Frequency * 1000L;
    }

    /// <summary>What makes no sense gives way to the usual number.</summary>
    private static int Number(JsonNode? plan, string key, int usual, int least, int most) =>
        LitJsonTool.GetIntValue(plan, key, usual) is var number && number >= least && number <= most ? number : usual;

    private static JsonNode? Read(string text, string inPlace) => RemoteText.Read(nameof(ComboRotateManager), text, inPlace, static data => data);
}
