/*
 * Passes events of the bonus levels on to PlatformBridge or EventDataManger under fixed or given
 * names, and keeps two lists in the record. Popup events go through LogPopup, which drops them
 * unless the popup is planned; the other events are sent unconditionally. UnlockingLevel and
 * CompleteRoundLevel send nothing: they only change lists in RecordData.hData, and saving is left
 * to others.
 */
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>What the player does with the bonus levels.</summary>
public static class SendBonusEvents
{
    /// <summary>
    /// Read anew at each use, so a record that has been replaced in the meantime is not changed by
    /// mistake.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    public static void ClickIcon() => PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_POPUP_TOPIC_ID, "bonusicon_click");

    public static void BonusPopupShow() => LogPopup("bonuspopup_show");

    public static void BonusPopupClick() => LogPopup("bonuspopup_click");

    public static void SendBonusOpenEvent() => PlatformBridge.logESEvent("bonusopen");

    public static void SendInterstitialBonusround() => PlatformBridge.LogAppEvent("interstitial_bonusround");

    public static void SendRewardVideoBonus() => PlatformBridge.LogAppEvent("rewardvideo_bonus");

    public static void SendBonusEvent(string ActionName, IReadOnlyDictionary<string, object?> data) => PlatformBridge.logESEvent(ActionName, data);

    /// <summary>
    /// Both counts travel as one tuple, opened boxes first; swapping them would still compile.
    /// </summary>
    public static void BonusRoundEsData(int openBoxCount, int gainRotateCount) =>
        EventDataManger.SendLong("BonusRound", (openBoxCount, gainRotateCount));

    public static void SendBonusUnlockLevel(int index) => EventDataManger.SendLong("unlocklevel", index);

    public static void SendBonusPreDayFinishItemCount() => EventDataManger.SendLong("bonus_game_like_play");

    public static void SendBonusPreDayFinishPorgressCount() => EventDataManger.SendLong("TaskFinishedProgress");

    public static void SendBonusListEvent(string entrance, string action) => EventDataManger.SendLong("BonusList", (entrance, action));

    public static void SendBonusTaskCompleteAlertEvent(string actionName, int index) =>
        EventDataManger.SendLong("TaskCompleteAlert", (actionName, index));

    public static void SendBonusLevelStart() => EventDataManger.SendLong("BonusLevelStart");

    public static void SendBonusLevelWin() => EventDataManger.SendLong("BonusLevelWin");

    /// <summary>"BonusLevelLose" or "BonusLevelRestart".</summary>
    public static void SendBonusLevelLose(string eventName) => EventDataManger.SendLong(eventName);

    public static void SendBonusHintUsed(string result) => EventDataManger.SendLong("HintUsed", result);

    public static void SendBonusReward(string action) => EventDataManger.SendLong("BonusReward", action);

    /// <summary>Notes a level as told, once.</summary>
    public static void UnlockingLevel(int index)
    {
        // The check keeps the list free of duplicates: calling twice with 3 leaves a single 3.
        if (!High.SendUnlockingIds.Contains(index)) High.SendUnlockingIds.Add(index);
    }

    /// <summary>
    /// Empties the list in place, so whoever holds the same list sees it empty, too.
    /// </summary>
    public static void CompleteRoundLevel() => High.CurrentRoundFinishIds.Clear();

    private static void LogPopup(string name)
    {
        // Asked at each call, before either topic hears of it: both get the event or neither does.
        // ClickIcon doesn't pass here.
        if (!GameFacts.BonusPopupIsPlanned()) return;
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, name);
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_POPUP_TOPIC_ID, name);
    }
}
