using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>The turns for a full star bar. Now and then a moment in the courtyard multiplies them.</summary>
public sealed class PopupFreeRotate : BarRewardPopup
{
    /// <summary>As ads and reports know it.</summary>
    private const string tag = "collect_star";

    /// <summary>What is seen when there is nothing to multiply, and what else.</summary>
    [FromDrawing] private SceneObject plainReward = null!;

    [FromDrawing] private SceneObject luckyDraw = null!;
    [FromDrawing] private SceneObject coinPlace = null!;
    [FromDrawing] private ArrowLuckyDraw strip = null!;
    [FromDrawing] private Label drawCount = null!;
    [FromDrawing] private Label takeText = null!;

    protected override DudoZuza Id => DudoZuza.PopupFreeRotate;

    protected override RewardBar Bar => TopProgress.Instance!;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The player takes his turns, where he could have multiplied them.</summary>
    public void NothanksCallBack()
    {
        Collect(1);
        PlatformBridge.logESEvent("LuckyDrawCollect");
    }

    /// <summary>Stops the pointer: a moment pays for what lies below it.</summary>
    public void CollectCallBack()
    {
        if (IsCollected || _clickTag == 1) return;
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

    protected override void Open()
    {
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_entranceview_collectstar");
        PlatformBridge.logESEvent("ShowLuckyDraw");
        RewardEntrance.Show(tag, "collectstar");

        EntrancePlayCollectstar plan = new(RoundState.Current, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, key, builtIn));
        var isDrawn = Rewards is not StarRewards { IsWelcome: true } && plan.TurntableSwitch(ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0) && PopupManger.Instance.Gate.TryBringOffer();
        Low.lastTimePlayCollectstar = isDrawn ? 1 : Low.lastTimePlayCollectstar + 1;
        (luckyDraw.Active, plainReward.Active) = (isDrawn, !isDrawn);
        if (!isDrawn) return;
        drawCount.Text = $"×{Rewards.Turns}";
        takeText.Key = new("take_turns_button", Rewards.Turns);
        strip.Begin(plan.AwardNum);
        box.Position = coinPlace.Position;
    }
}
