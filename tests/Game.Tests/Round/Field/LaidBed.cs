using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>The game screen with a bed as a test wants it, and a hand that lays pieces on it.</summary>
public sealed class LaidBed : IDisposable
{
    /// <param name="cells">Written as levels have them: kind × 100 + column × 10 + row.</param>
    public LaidBed(params int[] cells)
    {
        Game.Run(1);
        RecordData.lData.gameState = 1;
        Array.Clear(Board);
        Lay(cells);
    }

    public PlayedGame Game { get; } = new();

    public ChessManager Views { get; } = ChessManager.Instance;

    public int[,] Board => RoundState.Current.Board;

    /// <summary>All cells that can be seen on the bed.</summary>
    public List<Block> Seen => LayerManager.Instance.chessBoardLayer.GetAll<Block>();

    public static IEnumerable<int> Row(int y, params int[] without) => Enumerable.Range(0, 10).Except(without).Select(x => x * 10 + y);

    public static IEnumerable<int> Column(int x, params int[] without) => Enumerable.Range(0, 10).Except(without).Select(y => x * 10 + y);

    /// <summary>Begins anew with these cells.</summary>
    public void Lay(params IEnumerable<int> cells)
    {
        Views.ClearChessData();
        Array.Clear(Board);
        Views.CreateBlock(cells, Board);
    }

    /// <summary>Lays a piece and lets its move happen.</summary>
    public MoveResult Place(int shape, int x, int y)
    {
        var move = new TrayPiece(ShapeTable.Current.At(shape - 1), 1, 2).At(x, y);
        foreach (var cell in move.Cells) BlockManager.creatOneBlock(cell.Code, cell.X, cell.Y);
        var result = RoundRules.Current.Moves.Resolve(move);
        ChessBlockManager.Instance.DestroyChessBlock(move, result);
        return result;
    }

    public void Dispose() => Game.Dispose();
}
