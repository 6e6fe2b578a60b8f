using HotFixTag.Bonus;

namespace Patio.Game;

// The home screen, which leads into every mode. Entrances of modes below it report here, too.
public static partial class EventDataManager
{
    public static void SendHomeActionEvent(string value)
    {
        var (high, bonusIsOpen, journey) = (RecordData.hData, OpenBonusEntrance(), JourneyManager.Instance.Strategy);
        PlatformBridge.Events?.Log("HomePage", new Dictionary<string, object?>
        {
            ["Action"] = value,
            ["if_journey_clickable"] = journey.IsNeedShowJourneyButton && (high.isJourneyOpen || high.journeyCurrentMap != -1),
            ["if_bonusgame_clickable"] = bonusIsOpen,
            ["Game_UI_Case"] = $"{GameConfig.GAME_UI}_{ZaroRivi.TopUi.GameUITopicData.GetCase()}",
        });
    }

    /// <summary>Whether the way to the bonus levels shows. From then on it counts as opened, and keeps the mode on.</summary>
    internal static bool OpenBonusEntrance() =>
        BonusManager.IsThere && BonusManager.Instance is { Switch: true } bonus && bonus.GetBonusEntranceState() == 1;
}
