using HotFixTag.EventSystem;
using MyNamespace;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The way to the bonus levels from a round. Its ring shows how far the next task is, a mark how many levels wait.</summary>
public sealed class GameSceneBonusEntrance : Component
{
    private const float secondsToRead = 3;

    /// <summary>Of the bubble: for two lines, and above and below more of them.</summary>
    private const float leastHeight = 100;
    private const float rim = 6;

    [FromDrawing] private SceneObject bonusEntranceButton = null!;
    [FromDrawing("bonus-ring")] public Picture circleProgress = null!;
    [FromDrawing("bonus-mark")] public SceneObject redPoint = null!;
    [FromDrawing("bonus-mark-count")] public Label count = null!;
    [FromDrawing("bonus-tips")] public SceneObject tipsNode = null!;
    [FromDrawing("bonus-tips-text")] public Label tips = null!;

    [FromDrawing("bonus-steps")] private OvalProgress ovalProgress = null!;

    private Tween? hiding;

    /// <summary>The task whose way the ring shows, and how far it was then.</summary>
    private (CurrentBonusItemData? Task, int Progress) shown;

    public SceneObject Button => bonusEntranceButton;

    private static BonusManager Manager => BonusManager.Instance;

    /// <summary>The first task that isn't finished.</summary>
    private static CurrentBonusItemData? Next => Manager.Day.UnderwayItemData.FirstOrDefault(static item => item.ItemData.UnlockState == BonusUnlockState.Normal);

    public void OnButtonClick()
    {
        SendBonusEvents.ClickIcon();
        PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.ChangeTopUIBonusButtonProgress, CheckCircleState);
        this.Listen(EventId.SetTopButtonCircleProgressState, CheckCircleState);
        this.Listen(EventId.CheckButtonState, CheckCircleState);
        this.Listen(EventId.PlayBonusButtonAnimation, playBonusButtonAnimation);
        this.Listen(EventId.ReplayGame, ShowIfThere);
        this.Listen<bool>(EventId.PlayReadyAnimation, setReadyAnimation);
        this.Listen(EventId.ShowBonusTips, playTipsAnimation);
        this.Listen(EventId.HidBonusTips, hidTips);
    }

    /// <summary>At the start of the program the levels come a little later, and tell so.</summary>
    protected override void OnStarted()
    {
        ShowIfThere();
        if (CollectionDoor.IsWanted) Drawings.Load("collection-door").Copy(Owner.Parent);
    }

    private void ShowIfThere()
    {
        if (BonusManager.IsThere) CheckCircleState();
    }

    private void CheckCircleState()
    {
        bonusEntranceButton.Active = RoundState.Current is { IsTutorial: false, Mode.Kind: PlayMode.Classic } && Manager.GetBonusEntranceState() == 1;
        var ready = Manager.CheckRedTipsTxt();
        (redPoint.Active, count.Text) = (ready > 0, $"{ready}");
        var next = Next;
        var (progress, target) = next is null ? (1, 1) : Manager.Day.GetItemSchedule(next.ItemData);
        shown = (next, progress);
        circleProgress.Owner.Animate(circleProgress.Fill, progress / (float)target, 0.3f, part => circleProgress.Fill = part);
    }

    /// <summary>One of the tasks has come on, maybe the one that the ring shows. It doesn't know yet, nor that the levels may have opened just now.</summary>
    private void playBonusButtonAnimation()
    {
        if (!bonusEntranceButton.ActiveInTree || shown.Task is null || !EventDataManger.Instance.TellsOfBonusSteps()) return;
        var (progress, target) = Manager.Day.GetItemSchedule(shown.Task.ItemData);
        if (progress > shown.Progress) ovalProgress.Show(progress, target);
    }

    /// <summary>A task was finished, or its level won.</summary>
    private void setReadyAnimation(bool isReady)
    {
        CheckCircleState();
        if (isReady) redPoint.PopIn();
    }

    private void playTipsAnimation()
    {
        if (Manager.CheckRedTipsTxt() > 0) tips.Key = "bonus_level_open";
        else if (Next is { _BonusUnlockData: var task }) tips.Key = new TextKey(task.tips, Tools.StringTools.ScoreToString(task.num));
        else return;
        tipsNode.Size = tipsNode.Size with { Y = Math.Max(leastHeight, tips.TextSize.Y + 2 * rim) };
        tipsNode.Active = true;
        tipsNode.PopIn();
        hiding?.Stop();
        hiding = tipsNode.Timer(secondsToRead).OnDone(hidTips);
    }

    private void hidTips() => tipsNode.Active = false;
}
