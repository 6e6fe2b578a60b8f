namespace Patio.Game;

/// <summary>Moments of Journey that may bring an interstitial. The name of each is also that of its placement.</summary>
public enum eJourneyInterstitial
{
    None = 0,
    JourneyWellDone = 1,
    JourneyFail = 2,
    JourneyRestart = 3,
    JourneyEntry = 4,
    JourneyQuit = 5,
}
