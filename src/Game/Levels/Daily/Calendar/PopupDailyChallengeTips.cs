/*
 * Shows or hides, on a press, the tip with the number of days that are missing for the month's
 * crown, and hides it by itself after three seconds. A full month shows none.
 */
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>The month's crown tells how many days it still wants.</summary>
public sealed class PopupDailyChallengeTips : Component
{
    private const float seconds = 3;

    private SceneObject? tipsNode;

    public void OnPointDown()
    {
        if (PopupManger.Instance.IsExistDialog(DudoZuza.DailyChallengePopup) is not { } popup) return;
        var month = popup.Get<PopupDailyChallengle>()!.Day;
        var (won, days) = DailyChallengeManager.Instance.Days.GetMonthSuccessDays(month.Year, month.Month);
        if (won == days) return;
        tipsNode ??= popup.Find("tips-node")!;
        // Otherwise the timer of an earlier press could hide a tip that has just been opened
        // again.
        CancelCalls();
        tipsNode.Active = !tipsNode.Active;
        if (!tipsNode.Active) return;
        tipsNode.GetAll<Label>()[0].Key = new("daily_crown_tip", days - won);
        tipsNode.PopIn();
        After(seconds, () => tipsNode.Active = false);
    }
}
