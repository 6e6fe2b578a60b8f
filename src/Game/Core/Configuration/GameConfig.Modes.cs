namespace Patio.Game;

// Which modes there are, and what is going on in them.
public static partial class GameConfig
{
    public static int GameModel = 6; // below 100 classic, below 200 special and Bonus levels, 201 daily, 301 and 302 Journey
    public static int ClassicModel = UsualModel; // the board of the classic round, also while a level is played
    public static int UIType;
    public static int UIPopupStyle;
    public static bool forTamsel; // the end of a round waits a moment before it offers to go on

    public static int JourneySwitch;
    public static bool JourneyGiftBoxEnabled;
    public static bool FinishJourneyTag;
    public static string? JourneySceneShow;
    public static bool DailyChallengeSwitch;

    public static int BonusSwitch = 3;
    public static int CollectionMinutes = 120; // from when its first level opens
    public static int SpecialintervalTime = 240; // minutes without a collection
    public static string specialType = "static";
    public static string celebrate = "static"; // "fireworks" lets petals fall where a level was won
    public static string congratulation_writing = "old"; // the top bar of a special level says what is cleared, else what is left
    public static bool boxSwitch = true; // who has won may open further jars

    public static int GameTopButtonType; // other than 0: the top bar leads from the classic round to the jigsaw and back, past the home screen
    public static bool PuzzleModeSwitch;
    public static int PuzzleUnlockFirstScore = 4000; // points that open its first level, and those for each further one
    public static int PuzzleUnlockSecondScore = 2000;
    public static int PuzzleTouchHeight = 150;
    public static string[] PuzzleCoinAmount = ["5", "7", "150"];
    public static bool ShowListTag;
    public static bool isMiniGameBack; // the player comes from the story

    public static bool ColdbootTag; // the game was started, not resumed
    public static bool FirsetOpenApp; // for the first time today
    public static bool isShowSecodChance;
}
