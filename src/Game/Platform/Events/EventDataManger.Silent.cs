namespace Patio.Game;

/// <summary>Moments that the game marks and that nobody counts at present. None of them has any effect.</summary>
public sealed partial class EventDataManger
{
    public void AutoRotateUse() { }

    public void InterstitialAdsShouldShowAdsLowscore() { }

    public void OnGuideComplete() { }

    public void unlockinterface_show() { }

    public void unlockinterface_click() { }
}
