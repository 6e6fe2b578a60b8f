namespace Patio.Game;

public static partial class GameConfig
{
    public static bool HideBanner = true;
    public static string BannerLocation = "bottom"; // banner position
    public static double BannerRoundEdge = 2; // rounds after which the guide-complete event is sent

    public static bool Google5sEnable = true; // five-second interstitials allowed
    public static float InterstitialIntervalTime; // not read; 0
    public static double InterAdsRoundEdge = 1; // rounds before the score rule of interstitials applies
    public static string InterAdsEvenScoreEdge = "0"; // average round score that an interstitial needs, as number text
    public static double Type3CpmPerSecond = 0.05; // ad value earned per second of play
    public static bool blackListSwitch; // invalid-traffic guard on

    public static float highcpmValue = 0.05f; // revenue threshold of the high-value group
    public static decimal fb24RevenueValue = 0.3m; // first-day revenue threshold
}
