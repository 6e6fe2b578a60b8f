namespace Patio.Game;

// Names of the tables that designers fill in.
public static partial class GameConfig
{
    public const string BlockDataName = "blockData_0";
    public const string AllBlockDataName = "blockData_all";

    public const string DailyChallengeLevelData = "DailyChallenge";
    public const string DailyChallengeLevelReward = "DailyChallengeReward";
    public const string CollectionGameLevel = "CollectionGameLevel";
    public const string UnlockBonusDatas = "BonusUnlockData";
    public const string PuzzleLevelDataName = "puzzleLevelData";
    public const string LevelConfigurationJson = "LevelConfigurationData";

    public const string ReadDataDifficult = "ReadDataDifficult";
    public const string TestConfig = "TestConfig";

    public const string EnterDailyChallenge = "EnterDailyChallenge"; // no table but the message that opens the daily level
}
