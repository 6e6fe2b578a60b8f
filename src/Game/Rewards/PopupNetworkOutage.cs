using Patio.Engine;
using static Patio.Game.DudoZuza;

namespace Patio.Game;

/// <summary>Tells that there is no video to earn a reward with. Other popups open it.</summary>
public sealed class PopupNetworkOutage : Component
{
    public void ClosePopup()
    {
        Report("ESBoard");
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnStarted() => Report("Show");

    private static void Report(string action) =>
        PlatformBridge.logESEvent("Connection_Lost_Board", new Dictionary<string, object?> { ["Action"] = action, ["Entrance"] = Entrance() });

    /// <summary>For which reward, as far as the popup below tells.</summary>
    private static string Entrance()
    {
        if (IsOpen(MiniSceneFinishPopup)) return "story_multiply_rotate";
        if (IsOpen(PopupFreeRotate)) return "collect_star";
        if (IsOpen(PopupFreeRotateJewel)) return "journey_gift_box";
        if (IsOpen(PopupFreeRotateAd)) return GameScene.Instance.IsJourney ? "journey_proactively_add" : "classic_proactively_add";
        return IsOpen(SpecialLevelGameReward) && GameScene.Instance.IsBonus ? "bonus_game" : "undefined";
    }

    private static bool IsOpen(DudoZuza id) => PopupManger.Instance.IsExistDialog(id) is not null;
}
