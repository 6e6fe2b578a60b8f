using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The turns for a full <see cref="RewardBar"/>. They come out of the bar, and fly to the rotate tool when the player takes them.</summary>
public abstract class BarRewardPopup : Component, IShownWithTag
{
    private const int rememberedPopups = 20;

    /// <summary>The reward: it lies over the panel, since it comes from outside.</summary>
    [FromDrawing] public SceneObject box = null!;

    [FromDrawing] public Particles boxSparks = null!;

    /// <summary>How many turns there are.</summary>
    [FromDrawing] public Label boxText = null!;

    protected static RecordData.HighFrequencyData High => RecordData.hData;

    protected abstract DudoZuza Id { get; }

    /// <summary>The bar that is full. It may leave the screen before the popup does.</summary>
    protected abstract RewardBar Bar { get; }

    protected BarRewards Rewards { get; private set; } = null!;

    protected bool IsCollected { get; private set; }

    /// <summary>1 once the player has asked for a moment.</summary>
    protected int _clickTag { get; set; }

    public void Shown(int popupTag)
    {
        Rewards = Bar.Rewards;
        boxText.Text = $"×{Rewards.Turns}";
        Open();
        ComeFrom(Bar.boxImage);
    }

    /// <summary>The player takes his turns as they are.</summary>
    public void NormalCollectCallBack() => Collect(1);

    /// <summary>Tells reports, and shows what else this popup has.</summary>
    protected abstract void Open();

    protected void Collect(int multiplier)
    {
        if (IsCollected) return;
        IsCollected = true;
        TurnFlight.Show(box, Rewards.Collect(multiplier), FlyEffectType.NewRotate);
        ReportResult();
        Get<BasePopup>()!.ClosePopup(Id, static () => EventCenter.Broadcast(EventId.BestScoreTargetDialog));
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

    /// <summary>The reward hops out of the bar and grows on its way to its place in the popup.</summary>
    private void ComeFrom(SceneObject start)
    {
        var (home, size) = (box.Position, box.Scale);
        box.Position = box.Parent!.PlaceOf(start);
        box.Scale = size * start.Size / box.Size;
        var beside = box.Position + new System.Numerics.Vector2(-100, 50);
        box.Sequence()
            .Then(box.JumpTo(beside, 10, 0.2f))
            .Then(box.MoveTo(home, 0.4f))
            .With(box.ScaleTo(size, 0.4f))
            .Then(boxSparks.Play)
            .Unscaled();
        AudioManager.Instance.PlayRotateOpenBoxAudio();
    }
}
