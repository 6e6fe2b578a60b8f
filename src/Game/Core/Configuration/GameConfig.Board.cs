using System.Numerics;

namespace Patio.Game;

// Sizes of the board, its cells and the pieces, in units of the 1080 × 1920 canvas.
public static partial class GameConfig
{
    public static int chessRank = 10; // cells in a row and in a column
    public static int ChallengeChessRank = 10;
    public static int minChessRank = 1; // rows at the edge that the clearing of inner lines leaves out

    public static int blockLength = 120;
    public static int blockImageHeight = 120;
    public static int chessBlockWidth = 92;
    public static int chessBlockHeight = 92;
    public static float blockWidth = 122f;
    public static float blockHeight = 122f;
    public static float BlockGap = 1f;
    public static int BottomWidth = 934; // of the tray
    public static bool BlockShadow;

    public static Vector2 GroupClickSize = new(650, 650); // of the area that takes the touch
    public static Vector3 GroupInitScale = new(0.5f); // of a piece in the tray
    public static float[] destroyDelayTime1 = [0, 0.06f, 0.12f, 0.18f, 0.24f, 0.3f, 0.36f, 0.42f, 0.48f, 0.54f]; // seconds until each cell of a full line goes

    public static int propsBombIsUser;
    public static int propsRocketIsUser;
    public static string? EndGameBlockState;
}
