namespace Patio.Game;

// What points, chests and packs of pieces are worth.
public static partial class GameConfig
{
    public static int ScoreBase; // for each line

    // What raises the score, as text for the board's reader.
    public static string BuffCombo = null!;
    public static string BuffContinuous = null!;
    public static string BuffLtRound = null!;
    public static string BuffLtSet = null!;
    public static string BuffRoundSet = null!;
    public static string BuffStars = null!;

    public static string ChestType = "small+big";
    public static int ChestBigRequirePoints = 2000;
    public static int ChestSmallRequirePoints = 2000;
    public static int ChestBigItemNumber = 1;
    public static int ChestSmallItemNumber = 1;
    public static string ChestItem = "rotate";
    public static bool ChestAutoOpen = true;

    public static string showBlockPackage = "none";
    public static string packageContent = "";
    public static int coldTime = 5;
}
