/*
 * Turns the window of a lost level into an offer to save it, so the base class plays no sound of
 * loss and shows another note. A free revive is taken after leaving; a watched one is decided in
 * ReviveSuccess; giving up goes through BeginAnew. The last two can both end in the loss of the
 * level and a new try.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Nothing fits, but the level can still be saved. It waits for as long as the player wants to think.</summary>
public sealed class JourneyDialogFailRevive : JourneyDialogFail
{
    [FromDrawing("watch-button")] private SceneObject adReviveBtn = null!;
    [FromDrawing("free-button")] private SceneObject freeReviveBtn = null!;
    [FromDrawing("revive-count")] private Label reviveCountTxt = null!;

    private readonly ReviveOffer revive = new("journey_revive_endgame", "lose_alert");

    protected override bool IsLost => false;

    protected override TextKey? Note => "journey_new_pieces";

    public void ClickFreeReviveBtn() => Leave(() =>
    {
        TellClick();
        TellAnswer();
        revive.Tell("success");
        revive.TakeFree();
    });

    /// <summary>
    /// Only the click is told here. The answer follows in ReviveSuccess, and until then the window
    /// stays open.
    /// </summary>
    public void ClickAdReviveBtn()
    {
        TellClick();
        revive.Watch(ReviveSuccess);
    }

    /// <summary>The player gives this try up.</summary>
    public override void EntranceJourneyGame() => Leave(static () =>
    {
        // 0 stands for giving up, where TellAnswer sends 1.
        PlatformBridge.LogAppEvent("journey_revive_like_click", 0);
        BeginAnew();
        Journey.OfferAd(eJourneyInterstitial.JourneyFail, "journey_fail");
    });

    protected override void OnStarted()
    {
        base.OnStarted();
        EventCenter.Broadcast(EventId.RemoveShieldingLayer);
        PlatformBridge.LogTopicEvent(GameConfig.JOURNEY_STRATEGY, "journey_level_fail_alert_countdown_btn_show");
        revive.Offer(freeReviveBtn, reviveCountTxt, adReviveBtn);
    }

    private static void TellClick() => PlatformBridge.LogTopicEvent(GameConfig.JOURNEY_STRATEGY, "journey_level_fail_alert_countdown_btn_click");

    /// <summary>Here a click alone says little: there may be no moment to see.</summary>
    private static void TellAnswer() => PlatformBridge.LogAppEvent("journey_revive_like_click", 1);

    /// <summary>
    /// The loss is taken first, and holds even when PlayLevel then leads to the map because the
    /// time is up or the level can't be entered.
    /// </summary>
    private static void BeginAnew()
    {
        Journey.LoseLevel();
        PlayLevel();
    }

    /// <summary>
    /// A refusal is told as an answer too, then costs the level like giving up, but without
    /// offering an ad.
    /// </summary>
    private void ReviveSuccess(bool granted)
    {
        TellAnswer();
        Leave(granted ? static () => { } : BeginAnew);
    }
}
