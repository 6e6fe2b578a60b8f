namespace Patio.Game;

public static partial class GameConfig
{
    public static int ScoreBase; // base score per cleared line
    public static int ScorePlan;
    public static int Inflation = 1; // score inflation factor
    public static bool pointEnable; // score-point markers on
    public static string pointGroup = "30,60,90,120,150,180,210"; // score-point marker values

    public static string BuffCombo = null!; // combo score buff config
    public static string BuffContinuous = null!; // streak score buff config
    public static string BuffLtRound = null!; // lifetime-round score buff config
    public static string BuffLtSet = null!; // lifetime-set score buff config
    public static string BuffRoundSet = null!; // round-set score buff config
    public static string BuffStars = null!; // star score buff config

    public static bool boxSwitch = true; // chests on
    public static string ChestType = "small+big"; // chest plan of the score bar
    public static int ChestBigRequirePoints = 2000;
    public static int ChestSmallRequirePoints = 2000;
    public static int ChestBigItemNumber = 1;
    public static int ChestSmallItemNumber = 1;
    public static string ChestItem = "rotate"; // chest reward kind
    public static bool ChestAutoOpen = true; // chests open by themselves

    public static string showBlockPackage = "none"; // piece-pack placement
    public static string packageContent = "";
    public static string packagePic = "Package_pic_1"; // piece-pack picture
    public static string alertPic = "popup_pic1"; // alert picture
    public static int coldTime = 5; // piece-pack cool-down
}
