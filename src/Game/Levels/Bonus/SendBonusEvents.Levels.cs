/*
 * Turns the state of bonus levels, daily tasks and hints into analytics events, one static method
 * for each occasion. The numbers are read from the manager, the saved records and the current
 * round at the moment of the call, so it matters whether a caller changes a counter before or
 * after it. Send adds both variants of the settings to the fields and passes them through Fields
 * to Log, while the other reports call Log or the platform bridge themselves. With no Events
 * writer the events are skipped and their arguments aren't even evaluated, but calls to the
 * platform bridge still go out.
 */
using Patio.Game;

namespace HotFixTag.Bonus;

// What reports say of levels and tasks.
public static partial class SendBonusEvents
{
    private static BonusManager Manager => BonusManager.Instance;

    /// <summary>
    /// The exclamation mark checks nothing: whoever reads this needs a current level, or the access
    /// to its id throws.
    /// </summary>
    private static LevelData Level => Manager.CurrentLevelData!;

    /// <summary>The place of the level in today's list, from 1. One that isn't in it counts as the first.</summary>
    private static int DailyId => Math.Max(Manager.Day.UnderwayItemData.ToList().FindLastIndex(static item => item.ItemData.levelDataId == Manager.CurrentLevelData?.id), 0) + 1;

    /// <summary>
    /// The empty branch for fields that are there only sometimes. Its type also tells the compiler
    /// what the other branch is.
    /// </summary>
    private static (string, object?)[] Nothing => [];

    /// <summary>
    /// A level without an entry gives 0.
    /// </summary>
    private static int PlayTimes => High.BonusIdLevels.GetValueOrDefault(Level.id);

    public static void BonusPopupShow() => LogPopup("bonuspopup_show");

    public static void BonusPopupClick() => LogPopup("bonuspopup_click");

    /// <summary>
    /// The fields of the level, and the report of its time, are added only while the manager is
    /// switched on and has a level. The counts go out either way.
    /// </summary>
    public static void BonusRoundEsData(int openBoxCount, int gainRotateCount)
    {
        var level = Manager.Switch ? Manager.CurrentLevelData : null;
        if (level is not null) PlatformBridge.LogAppEvent("bonusround_time", Manager.RunningTime);
        Events?.Log("BonusRound", Fields(
        [
            ("OpenBoxCount", openBoxCount), ("GainRotateCount", gainRotateCount),
            ("EntranceBonusCount", RecordData.lData.oneDayEntranceBonusCount), ("CurrentScore", High.score),
            .. level is null ? Nothing : [("LevelID", level.id), ("level_degree", level.degree), ("inningtime_bonus", Manager.RunningTime)],
        ]));
        PlatformBridge.LogAppEvent("bonusround", High.entranceEndLevel);
    }

    /// <summary>
    /// The index is a place in today's list, from 0, and must lie within it. The field
    /// "isunlocklevel" carries the name of the item, not a yes or no.
    /// </summary>
    public static void SendBonusUnlockLevel(int index)
    {
        var (item, task) = Manager.Day.UnderwayItemData[index];
        Events?.Log("unlocklevel", new Dictionary<string, object?>
        {
            ["isunlocklevel"] = item.itemName,
            ["unlock_round"] = High.unlockBonusItemRound,
            ["unlock_block"] = High.unlockBonusBlockGroup,
            ["unlock_condition"] = task.id,
            ["unlock_degree"] = task.degree,
        });
    }

    public static void SendBonusPreDayFinishItemCount() => PlatformBridge.LogAppEvent("bonus_game_like_play", Manager.GetBonusFinishCount());

    public static void SendBonusPreDayFinishPorgressCount()
    {
        // One event for each item, numbered from 1: the item at index 0 is reported as
        // "Task_1_progress".
        for (var item = 0; item < Manager.Day.CurrentItemDatas.Count; item++)
            Events?.Send("TaskFinishedProgress", ($"Task_{item + 1}_progress", ProgressOf(Manager.Day.CurrentItemDatas[item])));
    }

    /// <summary>
    /// Besides the action it lists the tasks of today, so the number of fields grows with the list:
    /// two items give "Task_1_Name" and "Task_2_Name".
    /// </summary>
    public static void SendBonusListEvent(string entrance, string action) => Events?.Send(
        "BonusList",
        [("Action", action), ("Entrance", entrance), ("FinishedTask", Manager.GetBonusFinishCount()),
            .. Manager.Day.UnderwayItemData.Select(static (item, slot) => ($"Task_{slot + 1}_Name", (object)NameOf(item._BonusUnlockData)))]);

    public static void SendBonusTaskCompleteAlertEvent(string actionName, int index)
    {
        // Either sign is enough: the journey's popup is there, or the game is in a journey level.
        // Anything else is reported as classic.
        var isJourney = PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupWellDone) is not null || GameScene.curGameState == Whereabouts.JourneyLevel;
        Events?.Send("TaskCompleteAlert",
            ("Action", actionName), ("Entrance", isJourney ? "journey_endgame" : "classic_endgame"),
            ("TaskName", NameOf(Manager.Day.UnderwayItemData[index]._BonusUnlockData)), ("DailyId", index + 1),
            ("SumDailyRoundCount", High.oneDayShowGameOverCount), ("sumdailyjourneylevelcount", High.oneDayJourneyLevelCount));
    }

    /// <summary>
    /// The index counts from 0 and the reported DailyId from 1, as in DailyId above.
    /// </summary>
    public static void LogDailyTaskCompleteEs(int index) => Events?.Send("DailyTaskComplete",
        ("DailyId", index + 1), ("SumCompleteTasks", High.bonusGameTaskCounts), ("TaskName", NameOf(Manager.Day.UnderwayItemData[index]._BonusUnlockData)));

    public static void SendBonusLevelStart() => Events?.Send("BonusLevelStart", ("BonusGameLevelID", Level.id), ("DailyId", DailyId), ("PlayTimes", PlayTimes));

    /// <summary>
    /// WinTimes is the stored count plus one, so the stored count is taken as not yet holding this
    /// win. A level without an entry reports 1.
    /// </summary>
    public static void SendBonusLevelWin() => Events?.Send(
        "BonusLevelWin",
        [("BonusGameLevelID", Level.id), ("DailyId", DailyId), ("LevelTime", Manager.RunningTime),
            ("WinTimes", High.BonusIdSuccessLevels.GetValueOrDefault(Level.id) + 1), ("PlayTimes", PlayTimes), ("degree", Level.degree), .. Hints()]);

    /// <summary>"BonusLevelLose" or "BonusLevelRestart".</summary>
    public static void SendBonusLevelLose(string eventName)
    {
        // Outside a bonus level there is no goal to measure, and nothing is sent.
        if (RoundState.Current.Mode is not BonusMode mode) return;
        // The share of the goal that is still left, so it falls as the player gets on: 2 left of 8
        // give 0.25. A goal of 0 is divided by 1 instead.
        var open = MathF.Round(mode.Goal.Left / (float)Math.Max(mode.Goal.Count, 1), 2);
        Events?.Send(eventName,
            [("BonusGameLevelID", Level.id), ("DailyId", DailyId), ("LevelTime", Manager.RunningTime), ("Progress", open),
                ("PlacedBlocks", mode.Placed), ("PlayTimes", PlayTimes), ("degree", Level.degree), .. Hints()]);
    }

    /// <summary>
    /// This one goes straight to Log, so it names the design case itself and leaves out the popup
    /// case. PlaceBlock is null when the round isn't a bonus level, but a current level is needed
    /// all the same.
    /// </summary>
    public static void SendBonusHintUsed(string result) => Events?.Log("HintUsed", new Dictionary<string, object?>
    {
        ["Result"] = result,
        ["SumHintUseCount"] = High.SumHintUseCount,
        ["PlaceBlock"] = (RoundState.Current.Mode as BonusMode)?.Placed,
        ["BonusGameLevelID"] = Level.id,
        ["PlayTimes"] = PlayTimes,
        ["bonusgame_design_case"] = Manager.Settings.JourneyLevelDesignCase,
        ["degree"] = Level.degree,
    });

    public static void SendBonusReward(string action) => Events?.Send("BonusReward", ("Action", action), ("DailyId", DailyId));

    /// <summary>The player is led: what of it he has seen.</summary>
    public static void SendGuide(string name, string action) => Events?.Send(name, ("Action", action));

    private static string NameOf(BonusUnlockData task) => $"{task.type}_{task.num}";

    /// <summary>
    /// Finished items give 2 and ready ones 1. The others give their fraction to two places, so 1
    /// of 4 becomes 0.25. The cast makes it a division of floats.
    /// </summary>
    private static object ProgressOf(BonusItemData item)
    {
        if (item.UnlockState == BonusUnlockState.Finish) return 2;
        if (item.UnlockState == BonusUnlockState.Ready) return 1;
        var (progress, target) = Manager.Day.GetItemSchedule(item);
        return MathF.Round(progress / (float)target, 2);
    }

    /// <summary>
    /// With hints switched off both fields are absent, which reports can tell from a count of 0.
    /// </summary>
    private static (string, object?)[] Hints() =>
        Manager.Settings.hintSwitch ? [("HintUseCount", High.BonusUseHintCount), ("HintLeftCount", High.bonushintCount)] : Nothing;

    /// <summary>
    /// A key that comes twice makes ToDictionary throw, so a new field must not repeat a name of
    /// its event, nor one of the two that Send appends.
    /// </summary>
    private static Dictionary<string, object?> Fields(IEnumerable<(string Key, object? Value)> fields) =>
        fields.ToDictionary(static field => field.Key, static field => field.Value);

    /// <summary>With the variants of the settings, which most of these events name.</summary>
    private static void Send(this EventWriter events, string name, params IEnumerable<(string Key, object? Value)> fields) => events.Log(name, Fields(
        [.. fields, ("bonusgame_design_case", Manager.Settings.JourneyLevelDesignCase), ("bonusgame_popup_case", Manager.Settings.JourneyPopupCase)]));

    private static void LogPopup(string name)
    {
        // IsThere is asked first, because the second test already goes through the instance.
        if (!BonusManager.IsThere || !Manager.UnlockPopupTag) return;
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, name);
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_POPUP_TOPIC_ID, name);
    }
}
