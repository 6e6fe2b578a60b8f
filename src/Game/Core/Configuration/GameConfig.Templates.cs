/*
 * Gathers the names by which the game picks its drawings, sounds and effects, so that a style can
 * swap them without a change to the code that uses them. Static fields are the ones that can be
 * swapped, and constants stay as they are. GameConfig notes the built-in values of the fields
 * before anybody can change them, and a reset writes those back.
 */
namespace Patio.Game;

// Names of drawings, sounds and effects. Those without a value come from the style table.
public static partial class GameConfig
{
    /// <summary>
    /// This and the eight after it start as null and are null again after a reset, so whatever
    /// reads them has to come after the style is applied.
    /// </summary>
    public static string BgName = null!;
    public static string TopUIName = null!;
    public static string JourneyTopUIName = null!;
    public static string BottomStageName = null!;
    public static string JourneyBottomStageName = null!;
    public static string ChessName = null!;
    public static string BlockName = null!;
    public static string LastOnceTipsName = null!;
    public static string BlockShadowName = null!;

    /// <summary>
    /// A built-in value holds here as long as nothing replaces it.
    /// </summary>
    public static string UIStyleName = "UI_1";
    public static string ChessboardBlocksName = "UI_2";
    public static string BlockLayerName = "BlockLayer";
    public const string LastOnceTipsParticleName = "VudeHintTips";
    public const string LastOnceTipsImageName = "VudeHintTipsImage";

    public const string OutMoveAudioName = "default";
    public static string EliminateEffectName = "drop_default";

    public const string JourneyCollection = "JourneyCollection";
    public const string JourneyCollectionItem = "JourneyCollectionItem";
    public const string JourneyMapProgress1 = "ProgressItem1";
    public const string JourneyMapProgress2 = "ProgressItem2";
    public const string JourneyMapProgress3 = "ProgressItem3";
    public const string JourneyMapProgress4 = "ProgressItem4";
    public const string JourneyMapProgress5 = "ProgressItem5";
    public const string JourneyMapProgress6 = "ProgressItem6";
    public const string JourneyMapProgress7 = "ProgressItem7";
    public const string JourneyAwardItem = "AwardItem";
    public const string JourneyMedalItem = "MedalItem";

    /// <summary>
    /// These two have no fallback, unlike the constants that end in _2.
    /// </summary>
    public static string BonusTopUIName = null!; // for special levels that aren't a collection's
    public static string BonusBottomStageName = null!;
    public const string BonusTopUIName_2 = "Bonus_top_2";
    public const string BonusBottomStageName_2 = "Bonus_bottom_2";
    public const string EndingTopUIName = "stage-top-bar";
    public const string EndingBottomStageName = "stage-tray";
    /// <summary>
    /// The 3 belongs to the field's name only: this value ends in 1, that of the next in 3.
    /// </summary>
    public static string DailyChallengeTopName_3 = "DailyChallenge_top_1";
    public static string DailyChallengeBottomStageName_3 = "Bonus_bottom_3";
    public const string DailyChallengeCollection = "DailyChallengeCollection";
}
