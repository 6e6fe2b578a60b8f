using FlyEffect;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>The daily gift: a row of the shop.</summary>
public sealed class ShopFreeItem : Component
{
    /// <summary>As ads know it.</summary>
    private const string tag = "freeprop";

    /// <summary>Seconds after a gift in which a click is the second half of a double one. The button for a moment lies there by then.</summary>
    private const double doubleClick = 0.6;

    /// <summary>The row: raised while there is something in it, then sunk into the stone.</summary>
    [FromDrawing] private SceneObject giftRow = null!;

    [FromDrawing] private SceneObject giftNone = null!;
    [FromDrawing] private SceneObject freeButton = null!;
    [FromDrawing] private SceneObject giftWatchButton = null!;
    [FromDrawing] private SceneObject giftJar = null!;
    [FromDrawing] private Label giftLeft = null!;
    [FromDrawing] private CountDown nextGift = null!;
    [FromDrawing] private CountDown newGifts = null!;

    private FreeTurns gifts = null!;
    private double taken = double.NegativeInfinity;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void ShowRewardViedo()
    {
        if (gifts.Left <= 0 || Time.Seconds - taken < doubleClick) return;
        High.rewardVideo_NoClick = 0;
        if (!gifts.NeedsMoment)
        {
            rewardRotate();
            EventDataManger.Instance.ClickFreeRotate();
        }
        else
        {
            Moments.Ask(tag, ShowRewardViedoSuccess, begins: EventDataManger.Instance.ClickRewardVideoFree);
        }
    }

    protected override void OnStarted()
    {
        gifts = new(High, ShopManager.Instance);
        Show();
        RewardEntrance.Count("unspecified");
    }

    protected override void OnStep()
    {
        // The next gift is free from the very second on, whatever the label still counts.
        if (giftWatchButton.ActiveInTree != (gifts.Left > 0 && gifts.NeedsMoment)) Show();
    }

    private void ShowRewardViedoSuccess(bool granted)
    {
        if (!granted) return;
        High.watchAdsRotateCount = High.rotateBlockGroupCount;
        rewardRotate();
        EventDataManger.Instance.SuccessFreeRotate();
        EventDataManger.Instance.reward_video_succeed(1);
    }

    /// <summary>The turn is the player's before he sees it fly.</summary>
    private void rewardRotate()
    {
        gifts.Take();
        taken = Time.Seconds;
        if (!High.AFFreeRotateClick)
        {
            High.AFFreeRotateClick = true;
            EventDataManger.Instance.AFFreeRotateClick();
        }

        DataStorage.setHdata();
        TurnFlight.Show(giftJar, FreeTurns.Turns, FlyEffectType.ShopRotate);
        Show();
    }

    private void Show()
    {
        var hasGift = gifts.Left > 0;
        (giftRow.Active, giftNone.Active) = (hasGift, !hasGift);
        if (!hasGift)
        {
            // Where the settings give none a day, no time brings any.
            newGifts.Owner.Active = ShopManager.Instance.FreeRotatePerRound > 0;
            newGifts.StartCounDown(Surroundings.Now.Date.AddDays(1), BeginDay);
            return;
        }

        (freeButton.Active, giftWatchButton.Active) = (!gifts.NeedsMoment, gifts.NeedsMoment);
        var waits = gifts.NeedsMoment && gifts.NextFreeTime > Surroundings.Now;
        (nextGift.Owner.Active, giftLeft.Owner.Active) = (waits, !waits);
        giftLeft.Key = new("left_today", gifts.Left);
        if (waits) nextGift.StartCounDown(gifts.NextFreeTime);
    }

    private void BeginDay()
    {
        TimeTools.CheckIsToday();
        Show();
    }
}
