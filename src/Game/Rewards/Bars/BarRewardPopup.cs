using System.Numerics;
using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The turns for a full <see cref="RewardBar"/>. They come out of the bar, and fly to the rotate tool when the player takes them.
/// Now and then a moment in the courtyard multiplies them.
/// </summary>
public abstract class BarRewardPopup : Component, IShownWithTag
{
    private const int rememberedPopups = 20;

    /// <summary>The reward: it lies over the panel, since it comes from outside.</summary>
    [FromDrawing] public SceneObject box = null!;

    [FromDrawing] public Particles boxSparks = null!;

    /// <summary>How many turns there are.</summary>
    [FromDrawing] public Label boxText = null!;

    /// <summary>What is seen when there is nothing to multiply, and what else.</summary>
    [FromDrawing] private SceneObject plainReward = null!;

    [FromDrawing] private LuckyDraw luckyDraw = null!;
    [FromDrawing] private SceneObject coinPlace = null!;

    private bool isCollected;

    /// <summary>1 once the player has asked for a moment.</summary>
    private int _clickTag;

    protected static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>The bar that is full, while the mode on screen has it. It may leave before the popup does.</summary>
    protected abstract RewardBar? Bar { get; }

    protected BarRewards Rewards { get; private set; } = null!;

    /// <summary>As ads and reports know it.</summary>
    protected abstract string Tag { get; }

    /// <summary>As the older events know it.</summary>
    protected virtual string OldTag => Tag;

    public void Shown(int popupTag)
    {
        if (Bar is not { } bar)
        {
            // Another mode has come meanwhile. What the player has earned is still owed to him.
            PopupManger.Instance.recyclePopLayer(Get<BasePopup>()!.Id);
            return;
        }

        Rewards = bar.Rewards;
        boxText.Text = $"×{Rewards.Turns}";
        var multipliers = Open();
        RewardEntrance.Show(Tag, OldTag);
        (luckyDraw.Owner.Active, plainReward.Active) = (multipliers is not null, multipliers is null);
        if (multipliers is not null)
        {
            luckyDraw.Begin(Rewards.Turns, multipliers);
            luckyDraw.Watched += CollectCallBack;
            luckyDraw.Taken += NothanksCallBack;
            box.Position = coinPlace.Position;
        }

        ComeFrom(bar.boxImage);
    }

    /// <summary>The player takes his turns as they are.</summary>
    public void NormalCollectCallBack() => Collect(1);

    /// <summary>The player takes his turns, where he could have multiplied them.</summary>
    public virtual void NothanksCallBack() => Collect(1);

    /// <summary>Stops the pointer: a moment pays for what lies below it.</summary>
    public void CollectCallBack()
    {
        if (isCollected || _clickTag == 1) return;
        RewardEntrance.Click(Tag, OldTag);
        var multiplier = 1;
        Moments.Ask(Tag, granted => Collect(granted ? multiplier : 1), begins: () =>
        {
            High.rewardVideo_NoClick = 0;
            DataStorage.setHdata();
            multiplier = luckyDraw.Stop();
            _clickTag = 1;
            TellMultiplied();
        });
    }

    /// <summary>By how much a moment may multiply the turns, from the edge of the row to its middle; none if it may not.</summary>
    protected abstract IReadOnlyList<int>? Open();

    /// <summary>Reports hear that the player has stopped the pointer.</summary>
    protected virtual void TellMultiplied() { }

    private void Collect(int multiplier)
    {
        if (isCollected) return;
        isCollected = true;
        TurnFlight.Show(box, Rewards.Collect(multiplier), FlyEffectType.NewRotate, isOfMove: true);
        ReportResult();
        Get<BasePopup>()?.ClosePopup(static () => EventCenter.Broadcast(EventId.BestScoreTargetDialog));
    }

    /// <summary>How often a moment is asked for, of the latest popups.</summary>
    private void ReportResult()
    {
        var clicks = High.FreeRotateCtr;
        clicks.Add(_clickTag);
        if (clicks.Count > rememberedPopups) clicks.RemoveAt(0);
        if (clicks.Count > 1) PlatformBridge.SetCustomUserPropertyApply("like_ad_rv_ctr", clicks.Average());
        PlatformBridge.LogAppEvent("reward_entrance_show", _clickTag);
    }

    /// <summary>How the reward goes from the bar to its place in the popup: with a hop at first.</summary>
    protected virtual Sequence Way(Vector2 home, Vector2 size) => box.Sequence()
        .Then(box.JumpTo(box.Position + new Vector2(-100, 50), 10, 0.2f))
        .Then(box.MoveTo(home, 0.4f))
        .With(box.ScaleTo(size, 0.4f));

    /// <summary>The reward comes out of the bar and grows on its way.</summary>
    private void ComeFrom(SceneObject start)
    {
        var (home, size) = (box.Position, box.Scale);
        box.WorldPosition = start.WorldPosition;
        box.Scale = size * start.Size / box.Size;
        Way(home, size).Then(boxSparks.Play).Unscaled();
        AudioManager.Instance.PlayRotateOpenBoxAudio();
    }
}
