using System.Numerics;

namespace Patio.Game;

public static partial class GameConfig
{
    public static int minChessRank = 1; // margin of the inner-line clearing
    public static int ChallengeChessRank = 10; // side of the small challenge board
    public static int chessRank = 10; // board side in cells

    public static int blockLength = 120; // piece cell size
    public static int blockImageHeight = 120; // piece cell image height
    public static int chessBlockWidth = 92; // board cell width
    public static int chessBlockHeight = 92; // board cell height
    public static int ChallengeBlockHeight = 98; // cell height on the challenge board
    public static float blockWidth = 122f; // piece cell width
    public static float blockHeight = 122f; // piece cell height
    public static float BlockGap = 1f; // gap between board cells
    public static int BottomWidth = 934; // tray width
    public static bool BlockShadow; // board shadows on

    public const int GroupClickYAdd = 280; // lift of a touched piece, in interface units
    public static Vector2 GroupClickSize = new(650, 650); // touch area of a tray piece
    public static Vector3 GroupInitScale = new(0.5f); // scale of a piece in the tray
    public static Vector3 GroupInitScaleProps = new(0.4f); // scale of a piece in the tray in prop modes
    public static float[] destroyDelayTime1 = [0, 0.06f, 0.12f, 0.18f, 0.24f, 0.3f, 0.36f, 0.42f, 0.48f, 0.54f]; // clear delays of the cells of a line, by position

    public static int BlockGroupUPCount; // pieces lifted
    public static int propsBombIsUser;
    public static int propsRocketIsUser;
    public static string? EndGameBlockState; // end-level piece state text
}
