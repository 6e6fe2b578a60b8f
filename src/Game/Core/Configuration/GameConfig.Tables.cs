namespace Patio.Game;

// Names of the tables that designers fill in.
public static partial class GameConfig
{
    public const string BlockDataName = "blockData_0";
    public const string AllBlockDataName = "blockData_all";
    public const string BonusBlockDataName = "blockData_1";

    public const string JourneyLevelData = "JourneyLevel";
    public const string JourneyMapData = "JourneyPara";
    public const string DailyChallengeLevelData = "DailyChallenge";
    public const string DailyChallengeLevelReward = "DailyChallengeReward";
    public const string DailyChallengeLevel = "DailyChallengeLevel";
    public const string CollectionGameLevel = "CollectionGameLevel";
    public const string UnlockBonusDatas = "BonusUnlockData";
    public const string PuzzleLevelDataName = "puzzleLevelData";
    public const string LevelConfigurationJson = "LevelConfigurationData";

    public const string RandomBlockDifficult = "RandomBlockData";
    public const string JourneyRandomBlockDifficult = "JourneyRandomBlockData";
    public const string ReadDataDifficult = "ReadDataDifficult";
    public const string BaseDifficultBlankSwitch = "BaseDifficultBlankSwitch";
    public const string HotFixLua = "hotfixlua";
    public const string TestConfig = "TestConfig";

    public const string EnterDailyChallenge = "EnterDailyChallenge"; // no table but the message that opens the daily level
}
