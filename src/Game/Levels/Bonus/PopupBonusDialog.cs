/*
 * Shows the task in Manager.Finished and leads into its level. That item is read anew at the
 * start, on a click and on a skip, and each time it may be null: then texts stay as drawn, a click
 * only closes, and a skip isn't reported as one.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>Tells of a task that was just finished, and offers its level.</summary>
public sealed class PopupBonusDialog : Component
{
    [FromDrawing] public SceneObject RewardTarget = null!;
    [FromDrawing("reward-text")] public Label RewardTxt = null!;
    [FromDrawing("task-text")] public Label TaskTxt = null!;
    [FromDrawing("level-picture")] private Picture icon = null!;
    [FromDrawing] private Label title = null!;

    /// <summary>
    /// Kept until the popup is destroyed, which reports it as 1 or 0.
    /// </summary>
    private bool isClick;

    private static BonusManager Manager => BonusManager.Instance;

    public void EntranceBonusGame()
    {
        // Set before the check, so a click counts even if no level can be entered.
        isClick = true;
        SendBonusEvents.BonusPopupClick();
        if (Manager.Finished is not { } item)
        {
            ClosePopup();
            return;
        }

        SendBonusEvents.SendBonusTaskCompleteAlertEvent("Click", Manager.bonusTaskIndex);
        // Must come before entering, since BonusScreen takes its level from here.
        Manager.CurrentLevelData = Manager.Day.DicLevelDatas[item.ItemData.levelDataId];
        Manager.ChooseReturn();
        Manager.EntranceBonusGame();
    }

    public void CloseClickPopup()
    {
        if (Manager.Finished is not null) SendBonusEvents.SendBonusTaskCompleteAlertEvent("Skip", Manager.bonusTaskIndex);
        ClosePopup();
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CloseBonusPopup, ClosePopup);
        SendBonusEvents.BonusPopupShow();
    }

    protected override void OnStarted()
    {
        EventCenter.Broadcast(EventId.BonusEntranceDialogATEnd);
        if (Manager.Finished is not { } item) return;
        var level = Manager.Day.DicLevelDatas[item.ItemData.levelDataId];
        TaskTxt.Key = BonusItem.TaskOf(level, item._BonusUnlockData);

        // Harder levels have fuller jars.
        var degree = level.degree;
        // Degree 1 hides the reward, 2 and 3 show ×2, from 4 on it is ×3.
        RewardTarget.Active = degree >= 2;
        RewardTxt.Text = degree >= 4 ? "×3" : "×2";
        if (!EventDataManger.Instance.HasBonusLooks()) return;
        // Degree 1 changes only the picture, 2 and 3 only the title, from 4 on both change.
        if (degree < 2) icon.Show("easy-picture");
        else title.Key = new(degree < 4 ? "bonus_level_open_medium" : "bonus_level_open_hard");
        if (degree >= 4) icon.Show("hard-picture");
    }

    protected override void OnDestroyed() => PlatformBridge.LogAppEvent("bonus_game_alert_like_click", isClick ? 1 : 0);

    private void ClosePopup()
    {
        // Both ways of closing pass here, so the manager's tag is always cleared with the popup.
        Manager.UnlockPopupTag = false;
        Get<BasePopup>()!.ClosePopup();
    }
}
