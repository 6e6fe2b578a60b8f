using HotFixTag.EventSystem;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Gives the player a moment to see that nothing fits. What comes then depends on whether the level can still be saved.</summary>
public sealed class JourneyPopupNoSpaceLeft : JourneyDialog, IShownWithTag
{
    /// <summary>The tag of a level that isn't lost yet.</summary>
    public const int HasChance = 1;

    /// <summary>For who doesn't click it away.</summary>
    public float Seconds = 2.4f;

    private bool hasChance;

    public void Shown(int tag)
    {
        hasChance = tag == HasChance;
        GameScene.curGameState = Whereabouts.BetweenRounds;
        EventCenter.Broadcast(EventId.RemoveShieldingLayer);
        EventCenter.Broadcast(EventId.JourneyGameOver);
        After(Seconds, Skip);
    }

    /// <summary>Nothing lies in front of the cat.</summary>
    protected override void OnCreated() { }

    public void Skip() => Leave(() =>
    {
        if (!hasChance) Journey.OfferAd(eJourneyInterstitial.JourneyFail, "journey_fail");
        PopupManger.Instance.ShowUnasked(hasChance ? DudoZuza.JourneyPopupFailRevive : DudoZuza.JourneyPopupFail);
    });
}
