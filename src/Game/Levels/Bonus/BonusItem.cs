/*
 * Fills one row of the day's list and starts its level. Show keeps the item and derives the row's
 * look from the day's tables, and BtnClick works on that kept item, so Show has to come first.
 * Nothing here listens for changes: a new state is seen only after another Show.
 */
using HotFixTag.MyUI;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>One of the day's levels in their list: to be played, still closed, or won.</summary>
public sealed class BonusItem : Component
{
    [FromDrawing] private SceneObject ready = null!;
    [FromDrawing] private SceneObject readyFlowers = null!;
    [FromDrawing] private SceneObject readyTiles = null!;
    [FromDrawing] private Label readyTitle = null!;
    [FromDrawing] private SceneObject running = null!;
    [FromDrawing] private Label runningTask = null!;
    [FromDrawing("running-progress")] private MyProgress _MyProgress = null!;
    [FromDrawing] private SceneObject won = null!;
    [FromDrawing] private Label wonTask = null!;

    public BonusItemData ItemData { get; private set; } = null!;

    private static BonusManager Manager => BonusManager.Instance;

    /// <summary>What opens a level. One that is open from the start says what it wants itself.</summary>
    public static TextKey TaskOf(LevelData level, BonusUnlockData task) =>
        task.type == BonusUnlockType.None ? GoalOf(level) : new(task.uiText, Tools.StringTools.ScoreToString(task.num));

    public void Show(BonusItemData item)
    {
        ItemData = item;
        var level = Manager.Day.DicLevelDatas[item.levelDataId];
        var task = Manager.Day.DicUnlockDatas[item.unlockDataId];
        (ready.Active, won.Active) = (item.UnlockState == BonusUnlockState.Ready, item.UnlockState == BonusUnlockState.Finish);
        // Whatever is neither Ready nor Finish counts as still closed, so exactly one of the three
        // is on.
        running.Active = !ready.Active && !won.Active;
        (readyFlowers.Active, readyTiles.Active) = (level.type != 0, level.type == 0);
        readyTitle.Key = GoalOf(level);
        runningTask.Key = wonTask.Key = TaskOf(level, task);
        if (!running.Active) return;
        var (progress, target) = Manager.Day.GetItemSchedule(item);
        _MyProgress.SetProgress(progress, target);
    }

    /// <summary>Plays the level. Afterwards the player comes back to where he is now.</summary>
    public void BtnClick()
    {
        RoundState.Current.Hooks.ClearHint();
        SendBonusEvents.BonusPopupClick();
        // The index counts from 1: level 3 clears entry 2, and only if the list has at least three
        // entries.
        if (ItemData.index <= RecordData.hData.bonusListPopShow.Count) RecordData.hData.bonusListPopShow[ItemData.index - 1] = false;
        // EntranceBonusGame does nothing while this is null.
        Manager.CurrentLevelData = Manager.Day.DicLevelDatas[ItemData.levelDataId];
        // ChooseReturn does more than name the place: it notes whether the list is open and where
        // to return, so it must run before EntranceBonusGame broadcasts that bonus popups close.
        SendBonusEvents.SendBonusListEvent(Manager.ChooseReturn(), $"ClickPlayLevel{ItemData.index}");
        // Null for a player who isn't led. Otherwise it ends the guide, but marks the way finished
        // only from its last step.
        Manager.FirstWay?.Finish();
        Manager.EntranceBonusGame();
    }

    private static TextKey GoalOf(LevelData level) => new(level.type == 0 ? "level_goal_tiles" : "level_goal_flowers");
}
