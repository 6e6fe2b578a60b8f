/*
 * Sends reports about bonus levels through PlatformBridge, each on the channel its method picks,
 * and updates two lists of ids in the high-frequency record.
 */
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>What the player does with the bonus levels.</summary>
public static partial class SendBonusEvents
{
    /// <summary>
    /// Looked up at each use, so a record that was replaced in RecordData is the one that gets
    /// written.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static EventWriter? Events => PlatformBridge.Events;

    public static void ClickIcon() => PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_POPUP_TOPIC_ID, "bonusicon_click");

    public static void SendBonusOpenEvent() => PlatformBridge.logESEvent("bonusopen");

    public static void SendInterstitialBonusround() => PlatformBridge.LogAppEvent("interstitial_bonusround");

    public static void SendRewardVideoBonus() => PlatformBridge.LogAppEvent("rewardvideo_bonus");

    public static void SendBonusEvent(string ActionName, IReadOnlyDictionary<string, object?> data) => PlatformBridge.logESEvent(ActionName, data);

    /// <summary>Notes a level as told, once.</summary>
    public static void UnlockingLevel(int index)
    {
        // Sends nothing itself; calling it twice with 7 leaves a single 7 in the list.
        if (!High.SendUnlockingIds.Contains(index)) High.SendUnlockingIds.Add(index);
    }

    public static void CompleteRoundLevel() => High.CurrentRoundFinishIds.Clear();
}
