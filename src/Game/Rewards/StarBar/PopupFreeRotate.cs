/*
 * Opens the reward of the star bar, decides whether its turns may be multiplied by a draw, and
 * logs how the player answers.
 */
using Patio.Game;

namespace HotFixTag;

/// <summary>The turns for a full star bar.</summary>
public sealed class PopupFreeRotate : BarRewardPopup
{
    protected override RewardBar? Bar => TopProgress.Instance;

    protected override string Tag => "collect_star";

    protected override string OldTag => "collectstar";

    public override void NothanksCallBack()
    {
        base.NothanksCallBack();
        PlatformBridge.logESEvent("LuckyDrawCollect");
    }

    protected override IReadOnlyList<int>? Open()
    {
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_entranceview_collectstar");
        PlatformBridge.logESEvent("ShowLuckyDraw");
        var plan = EntrancePlayCollectstar.Load();
        var stars = (StarRewards)Rewards;
        // The order matters: the gate is asked only when no welcome is due and the plan agrees.
        // The result is kept because StarRewards.Paid sets lastTimePlayCollectstar to 1 after a
        // draw and otherwise adds 1.
        stars.IsDrawn = !stars.IsWelcome && plan.TurntableSwitch(ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0) && PopupManger.Instance.Gate.TryBringOffer();
        return stars.IsDrawn ? plan.AwardNum : null;
    }

    protected override void TellMultiplied()
    {
        PlatformBridge.logESEvent("LuckyDrawMultiply");
        PlatformBridge.LogTopicEvent(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "rewardvideo_click_collectstar");
    }
}
