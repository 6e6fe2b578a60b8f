namespace Patio.Game;

public static partial class GameConfig
{
    public static int GameModel = 6; // current game model (see the model list)
    public static int UIType; // interface type
    public static int UIPopupStyle; // popup style (0 old style)
    public static int GameTopButtonType; // top-bar button style
    public static bool forTamsel; // edition flag: when set, game end asks for the revive popup after a short delay instead of at once
    public static bool IsBR; // a regional variant flag; always false

    public static int JourneySwitch; // Journey variant
    public static bool JourneyGiftBoxEnabled;
    public static bool FinishJourneyTag;
    public static string? JourneySceneShow; // Journey scene shown, for reports
    public static bool DailyChallengeSwitch; // daily challenge available

    public static int BonusSwitch = 3; // Bonus variant (3 selects the second Bonus top bar)
    public static bool BonusGroupGuidance;
    public static (int, int) BonusGuidanceIndex = (5, 3); // Bonus guidance positions
    public static int BounsShowConfigId = 999999; // Bonus show config id (999999 none)
    public static int BonusRewardsOut; // not used; stays 0
    public static int BonusDiff; // Bonus difficulty; not used
    public static int SuccessLevelNum; // special levels passed
    public static int SpecialintervalTime = 240; // seconds between special levels
    public static string specialType = "static"; // special-level style

    public static bool PuzzleModeSwitch;
    public static int PuzzleUnlockFirstScore = 4000;
    public static int PuzzleUnlockSecondScore = 2000; // score that unlocks it again
    public static int PuzzleUnlockTime = 120; // seconds of the jigsaw unlock pause
    public static int PuzzleTouchHeight = 150; // touch lift in the jigsaw
    public static string[] PuzzleCoinAmount = ["5", "7", "150"];
    public static bool ShowListTag;
    public static bool isMiniGameBack; // returned from the story scene

    public static bool ColdbootTag; // this run started cold
    public static bool FirsetOpenApp; // first start of the day
    public static bool ShowRateUsTag; // rate-us dialog shown this run
    public static bool isShowSecodChance; // the revive offer is showing
    public static bool ShowFreeRotate; // the free-rotation popup is showing
    public static bool ShowFreeRotateJewel; // the jewel free-rotation popup is showing
    public static bool RestartIsShowBonusAlert; // not used; stays false
}
