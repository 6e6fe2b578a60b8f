using System.Numerics;
using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>
/// The turns for a full star bar. They come out of the bar, and fly to the rotate tool when the player takes them. Now and then a
/// moment in the courtyard multiplies them.
/// </summary>
public sealed class PopupFreeRotate : Component, IShownWithTag
{
    /// <summary>As ads and reports know it.</summary>
    private const string tag = "collect_star";

    private const int rememberedPopups = 20;

    /// <summary>The reward: it lies over the panel, since it comes from outside.</summary>
    [FromDrawing] public SceneObject box = null!;

    [FromDrawing] public Particles boxSparks = null!;

    /// <summary>How many turns there are.</summary>
    [FromDrawing] public Label boxText = null!;

    /// <summary>What is seen when there is nothing to multiply, and what else.</summary>
    [FromDrawing] private SceneObject plainReward = null!;

    [FromDrawing] private SceneObject luckyDraw = null!;
    [FromDrawing] private SceneObject coinPlace = null!;
    [FromDrawing] private ArrowLuckyDraw strip = null!;
    [FromDrawing] private Label drawCount = null!;
    [FromDrawing] private Label takeText = null!;

    private StarRewards rewards = null!;
    private bool isCollected;

    /// <summary>1 once the player has asked for a moment.</summary>
    private int _clickTag;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public void Shown(int popupTag)
    {
        var bar = TopProgress.Instance!;
        rewards = bar.Rewards;
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_entranceview_collectstar");
        PlatformBridge.logESEvent("ShowLuckyDraw");
        RewardEntrance.Show(tag, "collectstar");

        EntrancePlayCollectstar plan = new(RoundState.Current, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, key, builtIn));
        var isDrawn = !rewards.IsWelcome && plan.TurntableSwitch(ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0) && PopupManger.Instance.Gate.TryBringOffer();
        Low.lastTimePlayCollectstar = isDrawn ? 1 : Low.lastTimePlayCollectstar + 1;
        (luckyDraw.Active, plainReward.Active) = (isDrawn, !isDrawn);
        boxText.Text = drawCount.Text = $"×{rewards.Turns}";
        if (isDrawn)
        {
            takeText.Key = new("take_turns_button", rewards.Turns);
            strip.Begin(plan.AwardNum);
        }

        ComeFrom(bar.boxImage);
    }

    /// <summary>The player takes his turns as they are.</summary>
    public void NormalCollectCallBack() => Collect(1);

    /// <summary>The same, where he could have multiplied them.</summary>
    public void NothanksCallBack()
    {
        Collect(1);
        PlatformBridge.logESEvent("LuckyDrawCollect");
    }

    /// <summary>Stops the pointer: a moment pays for what lies below it.</summary>
    public void CollectCallBack()
    {
        if (isCollected || _clickTag == 1) return;
        RewardEntrance.Click(tag, "collectstar");
        if (!PlatformBridge.isRewardVideoReady())
        {
            PopupManger.Instance.show(DudoZuza.PopupNetworkOutage);
            return;
        }

        High.rewardVideo_NoClick = 0;
        DataStorage.setHdata();
        var multiplier = strip.Multiplier;
        strip.StopArrowMoved();
        _clickTag = 1;
        PlatformBridge.logESEvent("LuckyDrawMultiply");
        PlatformBridge.showRewardVideoAd(tag, granted => Collect(granted ? multiplier : 1));
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_click_collectstar");
    }

    private void Collect(int multiplier)
    {
        if (isCollected) return;
        isCollected = true;
        TurnFlight.Show(box, rewards.Collect(multiplier), FlyEffectType.NewRotate);
        ReportResult();
        Get<BasePopup>()!.ClosePopup(DudoZuza.PopupFreeRotate, static () => EventCenter.Broadcast(EventId.BestScoreTargetDialog));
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
        if (luckyDraw.Active) box.Position = coinPlace.Position;
        var (home, size) = (box.Position, box.Scale);
        box.Position = box.Parent!.PlaceOf(start);
        box.Scale = size * start.Size / box.Size;
        var beside = box.Position + new Vector2(-100, 50);
        box.Sequence()
            .Then(box.JumpTo(beside, 10, 0.2f))
            .Then(box.MoveTo(home, 0.4f))
            .With(box.ScaleTo(size, 0.4f))
            .Then(boxSparks.Play)
            .Unscaled();
        AudioManager.Instance.PlayRotateOpenBoxAudio();
    }
}
