using HotFixTag.EventSystem;
using Patio.Game;
using static HotFixTag.Bonus.BonusPopupData;

namespace HotFixTag.Bonus;

// When the game speaks of tasks, as the settings plan it.
public sealed partial class BonusManager
{
    /// <summary>The round is seen before anything lies over it.</summary>
    private const float secondsToBegin = 0.5f;

    private int TipsStep;

    /// <summary>The program has begun, or the player is back from another scene: then only what he hasn't seen yet comes once more.</summary>
    public void SessionOpenShowPopup()
    {
        if (!High.sessionEntrancePopup) High.sessionEntrancePopup = !Ask(Settings.Popups.sessionopen);
    }

    /// <summary>The player begins another round. Nothing lies over it while the first level of the day is still closed.</summary>
    public void RoundstartShowPopup() => Ask(Settings.Popups.roundstart, secondsToBegin, onlyFirst: true);

    /// <summary>A task has come on.</summary>
    public void UnlockadvanceShowPopup() => Ask(Settings.Popups.unlockadvance);

    /// <summary>A task is finished. From now on the player keeps the way to the levels.</summary>
    public void unlockcompleteShowPopup()
    {
        High.firstShowBonus = true;
        DataStorage.setHdata();
        EventCenter.Broadcast(EventId.CheckButtonState);
        if (Settings.Popups.unlockcomplete.Contains(PopupTips)) EventCenter.Broadcast(EventId.ShowBonusTips);
    }

    /// <summary>A piece was placed: after some of them the bubble reminds of the next task.</summary>
    public void StepShowTips()
    {
        if (!Switch || Settings.Popups.stepTips <= 0 || TipsStep++ < Settings.Popups.stepTips) return;
        TipsStep = 0;
        EventCenter.Broadcast(EventId.ShowBonusTips);
    }

    /// <summary>Is there a level to speak of? If a new day has begun since the last task was finished, or the program anew, it is another one.</summary>
    public bool FindReady()
    {
        if (Finished is null) bonusTaskIndex = Day.UnderwayItemData.ToList().FindLastIndex(static item => item.ItemData.UnlockState == BonusUnlockState.Ready);
        return Finished is not null;
    }

    /// <summary>Asks for what a plan wants to show for levels that wait.</summary>
    /// <returns>Whether a popup is to come.</returns>
    private bool Ask(IReadOnlyList<string> plan, float delay = 0, bool onlyFirst = false)
    {
        if (!Switch) return false;
        if (plan.Contains(PopupTips)) EventCenter.Broadcast(EventId.ShowBonusTips);
        if (!FindReady() || (onlyFirst && Day.UnderwayItemData[0].ItemData.UnlockState != BonusUnlockState.Ready)) return false;
        if (plan.Contains(PopupBonus)) EventCenter.Broadcast(EventId.ShowBonusEntrancDialog, delay);
        else if (plan.Contains(PopupBonusList)) EventCenter.Broadcast(EventId.ShowPopupBonus, delay);
        else return false;
        return true;
    }
}
