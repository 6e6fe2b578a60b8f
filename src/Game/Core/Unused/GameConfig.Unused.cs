/*
 * Holds settings as static members, with hardly any logic: two addresses are joined from parts,
 * and one method sets a rank. Constants are copied into the code that uses them when it is
 * compiled, so another assembly keeps the old value until it is rebuilt. The static fields are
 * read at run time and can change while the game runs; one without a value of its own starts as 0,
 * false or null.
 */
using System.Numerics;

namespace Patio.Game;

// What nothing reads. Changing it changes nothing.
public static partial class GameConfig
{
    // Ads.
    public static float InterstitialIntervalTime;

    // The board.
    public const int GroupClickYAdd = 280; // the setting of that name says how far a piece rises
    public static int ChallengeBlockHeight = 98;
    /// <summary>
    /// One argument fills all three axes, so this is (0.4, 0.4, 0.4).
    /// </summary>
    public static Vector3 GroupInitScaleProps = new(0.4f);
    public static int BlockGroupUPCount;

    // Difficulty.
    public static bool hintSwitch = true;
    public static int JourneyMaxRandomBlockId = 90;
    public static bool difficultEasyEnable;
    public static int difficultEasyMeanScore = 2000;
    public static bool difficultHardEnable;
    public static int difficultHardMeanScore = 4000;

    // Modes.
    public static bool BonusGroupGuidance;
    public static (int, int) BonusGuidanceIndex = (5, 3);
    public static int BounsShowConfigId = 999999;
    public static int BonusRewardsOut;
    public static int BonusDiff;
    public static int SuccessLevelNum;
    public static bool RestartIsShowBonusAlert;

    // Popups.
    public const string GameOverName = "oldplay";
    /// <summary>
    /// The text differs from the constant's name, so a search for one doesn't find the other.
    /// </summary>
    public const string PopupSaildLayerName = "PopupShieldLayer";

    // Reports: what topics said when they were read.
    public static string? EasyModeDiffTopic;
    public static string? TheNewScoreTopic;
    public static string? JigsawImportTopic;
    public static string? UIDesignTopic;
    public static string? UIModeTopic;
    public static string? UIAccountTopic;
    public static string? InterAdsTopic;
    public static string? LevelTopic;

    // Levels to try out.
    public static string TestJourneyLevelUrl => S3Url + "JourneyLevel.json";
    /// <summary>
    /// Joined anew at each read, so it follows a change of S3Url, which has to bring its own
    /// separator at the end. The file name is a literal: a change of JourneyMapData doesn't reach
    /// it.
    /// </summary>
    public static string TestJourneyParaUrl => S3Url + "JourneyPara.json";

    // Rewards.
    public static int ScorePlan;
    public static int Inflation = 1;
    public static bool pointEnable;
    /// <summary>
    /// Seven numbers in one text, from 30 to 210 in steps of 30; who wants them as numbers has to
    /// split at the commas and parse.
    /// </summary>
    public static string pointGroup = "30,60,90,120,150,180,210";
    public static string packagePic = "Package_pic_1";
    public static string alertPic = "popup_pic1";

    // Tables.
    public const string BonusBlockDataName = "blockData_1";
    public const string JourneyLevelData = "JourneyLevel";
    public const string JourneyMapData = "JourneyPara";
    public const string DailyChallengeLevel = "DailyChallengeLevel";
    public const string RandomBlockDifficult = "RandomBlockData";
    public const string JourneyRandomBlockDifficult = "JourneyRandomBlockData";
    public const string BaseDifficultBlankSwitch = "BaseDifficultBlankSwitch";
    public const string HotFixLua = "hotfixlua";

    // Drawings.
    public const string JewelBlockName = "JewelBlock";
    public const string LetterBoxBlockName = "LetterBoxBlock";
    public const string TreeBlockName = "TreeBlock";
    public const string LabelFontType = "Techna";
    public const string ComboWordName = "RewardWord_1";
    public static int ComboWordType;
    public const string DailyCollectionItem = "DailyCollectionItem";
    public const string PuzzleBlockName = "puzzleBlock";
    public const string PuzzleBlockGroupName = "puzzleBlockGroup";
    public const string PuzzleBlockGrouAnimalName = "puzzleBlockGroupAnimal";
    public const string PuzzleBlockShadowName = "puzzleBlockGroupShadow";

    // Topics.
    public const string INTERADSCHANCE_TOPIC_ID = "topic-interadschance";
    public const string BONUS_ACCOUNT = "topic-bonus-account";
    public const string PROP_NEW_XIAOLIANG_TOPIC_ID = "topic-prop-new-xiaoliang";
    public const string FONT_TOPIC_ID = "topic-font";
    public const string PLAY_TAG_TOPIC_ID = "topic-play-tag";
    public const string PRAISE_WORD_ID = "topic-praise-word";
    public const string NEW_USER_TUTORIAL_STRATEGY_ID = "topic-new-user-tutorial-strategy";

    // These are filled when the game loads.
    public static decimal fb24RevenueValue = 0.3m;
    public static int Diff5Group;
    /// <summary>
    /// Starts at 90 like JourneyMaxRandomBlockId but is a field of its own, so a change to one
    /// leaves the other.
    /// </summary>
    public static int MaxRandomBlockId = 90;
    public static bool IsBR;
    public static int PuzzleUnlockTime = 120; // seconds
    /// <summary>
    /// The null! only quiets the compiler: until they are assigned, this and the other UI names
    /// below are null in spite of their type.
    /// </summary>
    public static string UIPopupGameover = null!;
    public static string UIPopupMenu = null!;
    public static string UIPopupBonus = null!;
    public static string UIPuzzlePopupGameover = null!;
    public static string UIPuzzlePopupMenu = null!;
    public static string UIPuzzlePopupUpdate = null!;
    public static int PollingSaveDataTime = 60; // seconds
    public static string ClearAudioName = "Eliminate_sound_1";
    public static string GameOverWordName = "NoSpace_1";

    /// <summary>
    /// Takes any rank as it comes, zero and negative ones included, so limits are up to the caller.
    /// </summary>
    public static void ChangeChessRank(int rank) => chessRank = rank;
}
