namespace Patio.Game;

public static partial class GameConfig
{
    public static bool HideBanner = true;
    public static string BannerLocation = "bottom";
    public static double BannerRoundEdge = 2;

    public static bool Google5sEnable = true; // short interstitials
    public static double InterAdsRoundEdge = 1; // rounds before the average score counts
    public static string InterAdsEvenScoreEdge = "0"; // and the average that an interstitial needs
    public static double Type3CpmPerSecond = 0.05; // what a second of play is worth
    public static bool blackListSwitch; // watch for taps that no player makes

    public static float highcpmValue = 0.05f;
}
