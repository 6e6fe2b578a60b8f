namespace Patio.Game;

// Saving, events and addresses.
public static partial class GameConfig
{
    public static bool PollingSaveDataSwitch = true; // the records are saved from time to time and not at each change

    public static bool OldEsSwitch; // events go to the native side and not into the pipeline
    public static int SegmentID = -1;
    public static bool ComplexityEnable = true;
    public static float ComplexityRatio = 0.5f; // share of the moves that are reported
    public static long TSLoadingSceneTime; // in milliseconds; so is the next
    public static long TSStartGameTime;

    // Addresses come from the settings. As shipped those name none, so nothing leaves this computer.
    public static string pellithUrl = ""; // the privacy page
    public static string BundleRemotUrl = "";
    public static string S3Url = ""; // a folder with levels and switches to try out
    public static string TestConfigUrl => S3Url.Length > 0 ? S3Url + "TestConfig.json" : "";
    public static bool TQToastSwitch = true;
    public static bool TQJourneyToastSwitch = true;
}
