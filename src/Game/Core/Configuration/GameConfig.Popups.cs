/*
 * Keeps popup names in two kinds: constants, which nothing can change while the game runs, and a
 * static field that waits for the configuration. The reset in the static constructor of GameConfig
 * skips the constants and puts the field back to null.
 */
namespace Patio.Game;

// Names of the popups' drawings. Those without a value get one when the configuration is loaded.
public static partial class GameConfig
{
    public const string UIPopupMenu_1 = "UIPopupMenu_1";
    public const string UIPopupPuzzleHome = "LevelPopupMain";

    /// <summary>
    /// Null until it is set, and null again after a reset; the "null!" only quiets the compiler, so
    /// read it no earlier.
    /// </summary>
    public static string UIPuzzlePopupMain = null!;

    public const string PuzzlePopupLevelListName = "PuzzlePopupLevelList";
    public const string PuzzleLevelPopupLevelListName = "PuzzleLevelPopupLevelList"; // with player levels
    public const string PuzzlePopupMenuName = "PuzzlePopupMenu";
    public const string PuzzleGameOverName = "PuzzleGameOver";
    public const string PuzzlePopupMainName = "PuzzlePopupMain";
    public const string PuzzleUpdatePopupName = "PuzzleUpdatePopup";
    public const string PuzzleNewGameOverName = "PuzzleNewGameOver";
    public const string PuzzleNewPopupMenuName = "PuzzleNewPopupMenu";
    public const string PuzzleNewUpdatePopupName = "PuzzleNewUpdatePopup";
    /// <summary>
    /// Look for the drawing by the value: it is PopupLevelUp, not PuzzleUnlockPopup as the
    /// constant's name suggests.
    /// </summary>
    public const string PuzzleUnlockPopupName = "PopupLevelUp";

    public const string DailyChallengePopupName = "PopupDailyChallengle";
    public const string DailyChallengePopupHitName = "PopupDailyChallengeHit";
    public const string PopupRotateRewardName = "PopupRotateReward";
    public const string PopupFreeRotateName = "PopupFreeRotate";
    public const string PopupFreeRotateJewelName = "PopupFreeRotateJewel";
    public const string PopupFreeRotateAdName = "PopupFreeRotateAd";
    public const string PopupFreeHintAdName = "PopupFreeHintAd";
}
