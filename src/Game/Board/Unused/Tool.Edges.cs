using System.Globalization;
using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

public static partial class Tool
{
    /// <inheritdoc cref="Edges.Change"/>
    public static int GetChangeChessEdge(Board board, int id, SecondData<int, int> position) =>
        Edges.Change(board, ById(id), position.Value1, position.Value2);

    /// <summary>As <see cref="GetChangeChessEdge"/>, with the sides along the border.</summary>
    public static int GetChangeOutChessEdge(Board board, int id, SecondData<int, int> position)
    {
        var cells = ById(id).At(position.Value1, position.Value2) & board.Bed.Cells;
        return cells.Count == ById(id).Offsets.Count ? Edges.Outer(board.With(cells)) - Edges.Outer(board) : 0;
    }

    /// <summary>The allowed shape and place that lower the edge the most; an edge of −1 when none lowers it.</summary>
    public static FitTwoBlockData getReduceNotClearData(Board board) => EdgeSearch.Smoothest(board, Allowed.Reverse()) ?? new();

    /// <summary>
    /// The smoothest move of these shapes that completes two lines, else the one that lowers the edge the most; an edge of
    /// −1 when none does. Without ids it may be any allowed shape.
    /// </summary>
    public static FitTwoBlockData getTargetData(Board board, IReadOnlyCollection<int> ids) =>
        EdgeSearch.Clearing(board, Shuffled(Allowed.Where(shape => ids.Count == 0 || ids.Contains(shape.Id))), 2) ?? new();

    public static int GetEmptyNum(Board board) => board.Empty.Count;

    /// <summary>The empty cells of a column.</summary>
    public static int GetRowEmoptyBlock(Board board, int x) => (board.Empty & board.Bed.Columns[x]).Count;

    /// <summary>Empty cells with no empty one beside them.</summary>
    public static int GetDeadNums(Board board) =>
        board.Empty.Ascending.Count(cell => !board.Empty[cell.X - 1, cell.Y] && !board.Empty[cell.X + 1, cell.Y] && !board.Empty[cell.X, cell.Y - 1] && !board.Empty[cell.X, cell.Y + 1]);

    public static int getEmptyBlockNumber() => GetEmptyNum(Current);

    /// <inheritdoc cref="Edges.Looseness"/>
    public static int GetFitData(Shape shape, int x, int y) => Edges.Looseness(Current, shape.At(x, y));

    /// <summary>As <see cref="NewcanBlockPlaceNumDifficult"/>, for the current board and with two decimals, noted for reports.</summary>
    public static float NewcanPlaceNumDifficult()
    {
        var lost = FloatRetainN(NewcanBlockPlaceNumDifficult(Current), 2);
        var noted = RecordData.hData.dynamicDiffStepEsValue;
        RecordData.hData.dynamicDiffStepEsValue = (noted is null ? "" : noted + ":") + lost.ToString("F", CultureInfo.InvariantCulture);
        return lost;
    }
}
