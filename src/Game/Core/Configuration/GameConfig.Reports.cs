namespace Patio.Game;

public static partial class GameConfig
{
    public static bool OldEsSwitch; // send events through the native side instead of the event pipeline
    public static int SegmentID = -1; // user segment from the native side
    public static bool ComplexityEnable = true; // board-complexity sampling on
    public static float ComplexityRatio = 0.5f; // share of moves whose complexity is reported
    public static long TSLoadingSceneTime; // time the loading scene started, in milliseconds
    public static long TSStartGameTime; // time the game started, in milliseconds

    public static string? EasyModeDiffTopic; // snapshot of the easy-mode topic for reports
    public static string? TheNewScoreTopic; // snapshot of the new-score topic
    public static string? JigsawImportTopic; // snapshot of the jigsaw promotion topic
    public static string? UIDesignTopic; // snapshot of the interface design topic
    public static string? UIModeTopic; // snapshot of the interface mode topic
    public static string? UIAccountTopic; // snapshot of the interface account topic
    public static string? InterAdsTopic; // snapshot of the interstitial topic
    public static string? LevelTopic; // snapshot of the level topic (never filled)

    public static bool PollingSaveDataSwitch = true; // periodic saving on
    public static int PollingSaveDataTime = 60; // seconds between periodic saves

    public static string pellithUrl = ""; // privacy-policy page address (value left to the implementer)
    public static string BundleRemotUrl = ""; // asset-bundle base address
    public static string S3Url = ""; // test-file folder address (value left to the implementer)
    public static string TestJourneyLevelUrl = S3Url + "JourneyLevel.json"; // test Journey level file: S3Url + "JourneyLevel.json"
    public static string TestJourneyParaUrl = S3Url + "JourneyPara.json"; // test Journey map file: S3Url + "JourneyPara.json"
    public static string TestConfigUrl = S3Url + "TestConfig.json"; // test switch file: S3Url + "TestConfig.json"
    public static bool TQToastSwitch = true; // test toasts on
    public static bool TQJourneyToastSwitch = true; // Journey test toasts on
}
