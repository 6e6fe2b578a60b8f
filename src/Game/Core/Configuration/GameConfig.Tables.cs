namespace Patio.Game;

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
    public const string CollectionGameLevel = "CollectionGameLevel"; // collection level table name
    public const string UnlockBonusDatas = "BonusUnlockData"; // Bonus unlock table name
    public const string PuzzleLevelDataName = "puzzleLevelData";
    public const string LevelConfigurationJson = "LevelConfigurationData"; // player-level table name

    public const string RandomBlockDifficult = "RandomBlockData"; // random-piece table name
    public const string JourneyRandomBlockDifficult = "JourneyRandomBlockData";
    public const string ReadDataDifficult = "ReadDataDifficult"; // preset-sequence table name
    public const string BaseDifficultBlankSwitch = "BaseDifficultBlankSwitch"; // base-model blank switch name
    public const string HotFixLua = "hotfixlua"; // hot-fix script asset name
    public const string TestConfig = "TestConfig"; // test switch file name
}
