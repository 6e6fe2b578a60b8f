using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// The bed on the screen: a view for each filled cell, and what fits where. The record holds the board; here it is only
/// shown.
/// </summary>
public sealed partial class ChessManager : MonoSingleton<ChessManager>
{
    /// <summary>A piece is in the player's hand. There is only one hand.</summary>
    public bool isDownTarget { get; set; }

    /// <summary>The view of each filled cell, by column and row.</summary>
    public Block?[,] chessObject { get; private set; } = new Block?[0, 0];

    public BoardGrid Grid => new(GameConfig.chessRank, new(GameConfig.blockWidth, GameConfig.blockHeight));

    private static RoundState Round => RoundState.Current;

    private static SceneObject Layer => LayerManager.Instance.chessBoardLayer;

    public override void OnSingletonInit() =>
        AssetManager.NameOfBlock = static code => BlockManager.Instance.BlockTypeDatas.GetValueOrDefault(code)?.AssetName;

    public bool ifCanPlaceInPoint(TrayPiece piece, int x, int y) => Fits.At(Round.Board, piece.Shape, x, y);

    public bool ifCanPlace(TrayPiece piece) => Fits.Anywhere(Round.Board, piece.Shape);

    /// <summary>Whether a turn could make it fit, or none is needed.</summary>
    public bool ifBlockGroupCanPlace(TrayPiece piece) => ShapeTable.Current.Family(piece.Shape).Any(turned => Fits.Anywhere(Round.Board, turned));

    /// <summary>Where the views of a row belong: lower rows lie over higher ones.</summary>
    public SceneObject RowLayer(int y) => Layer.Children[Math.Clamp(GameConfig.chessRank - 1 - y, 0, Layer.Children.Count - 1)];

    /// <summary>A cell lies there from now on. The rules hear how many clears it takes.</summary>
    public void Put(Block cell, int x, int y)
    {
        chessObject[x, y] = cell;
        RoundRules.Current.Clearing.SetCount(x, y, (cell as CountBlock)?.EliminateNumber ?? 1);
    }

    /// <summary>Gives away the view of a cell that is free now. Who takes it lets it go.</summary>
    public Block? Take(int x, int y)
    {
        var cell = chessObject[x, y];
        chessObject[x, y] = null;
        return cell;
    }

    /// <summary>Prepares an empty bed of the current size.</summary>
    public void initChessStatus()
    {
        var size = GameConfig.chessRank;
        chessObject = new Block?[size, size];
        Layer.Size = Grid.Pitch * size;
        DropPrints();
        while (Layer.Children.Count < size) _ = new SceneObject(GameConfig.BlockLayerName, Layer);
    }

    /// <summary>
    /// Lays the board of the record. One of another size, from another version of the game, gives way to an empty one.
    /// </summary>
    public void readChessRecord()
    {
        Round.FitBoard(GameConfig.chessRank);
        var board = Round.Board;
        for (var x = board.GetLength(0) - 1; x >= 0; x--)
        {
            for (var y = board.GetLength(1) - 1; y >= 0; y--)
            {
                if (board[x, y] != 0) BlockManager.creatOneBlock(board[x, y], x, y);
            }
        }
    }

    /// <summary>Puts a level's starting cells into a board and shows them.</summary>
    public void CreateBlock(IEnumerable<int> levelCodes, int[,] board)
    {
        foreach (var (x, y, code) in LevelCells.Read(levelCodes))
        {
            board[x, y] = code;
            BlockManager.creatOneBlock(code, x, y);
        }
    }

    /// <summary>Takes everything off the bed, what is just going too. The record stays.</summary>
    public void ClearChessData()
    {
        hideBlockPo();
        BlockManager.Instance.removeHintTips();
        Array.Clear(chessObject);
        RoundRules.Current.Clearing.ForgetCounts();
        foreach (var row in Layer.Children)
        {
            for (var i = row.Children.Count - 1; i >= 0; i--)
            {
                if (!row.Children[i].Active) continue;
                if (row.Children[i].Get<Block>() is { } cell) cell.DestroySelf();
                else ObjectPool.recycleObj(row.Children[i]);
            }
        }
    }
}
