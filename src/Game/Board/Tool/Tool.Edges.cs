using HotFixTag;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

public static partial class Tool
{
    private static readonly Complexity complexity = new(Shapes);

    /// <summary>How hard a board is to go on with, the hold slot considered.</summary>
    public static float getWeightValue(Board board) => complexity.Of(board, BoardFacts.Current.Hold());

    /// <inheritdoc cref="Complexity.Old"/>
    public static float getOldWeightValue(Board board) => complexity.Old(board);

    /// <inheritdoc cref="Edges.Inner"/>
    public static int GetChessEdge(Board board) => Edges.Inner(board);

    /// <inheritdoc cref="Edges.Outer"/>
    public static int GetChessOutEdge(Board board) => Edges.Outer(board);

    /// <inheritdoc cref="Edges.Change"/>
    public static int GetChangeChessEdge(Board board, int id, SecondData<int, int> position) =>
        Edges.Change(board, ById(id), position.Value1, position.Value2);

    /// <summary>The allowed shape and place that lower the edge the most; an edge of −1 when none lowers it.</summary>
    public static FitTwoBlockData getReduceNotClearData(Board board) => EdgeSearch.Smoothest(board, Allowed.Reverse()) ?? new();

    /// <summary>
    /// The smoothest move of these shapes that completes two lines, else the one that lowers the edge the most; an edge of
    /// −1 when none does. Without ids it may be any allowed shape.
    /// </summary>
    public static FitTwoBlockData getTargetData(Board board, IReadOnlyCollection<int> ids) =>
        EdgeSearch.Clearing(board, Shuffled(Allowed.Where(shape => ids.Count == 0 || ids.Contains(shape.Id))), 2) ?? new();

    /// <summary>The tray of a revive: so many shapes that go well together on the current board, or fewer.</summary>
    public static int[] GetFit2List(int block_num)
    {
        var moves = EdgeSearch.Several(Current, Shuffled(Allowed), 2, block_num);
        RecordData.hData.Fit2GroupDatas.AddRange(moves);
        return [.. moves.Select(move => move.BlockID)];
    }

    /// <inheritdoc cref="ModestTray"/>
    public static int[] GetModestList(int block_num) => [.. Ids(ModestTray.Find(Current, Shuffled(Allowed), block_num))];

    public static int GetEmptyNum(Board board) => board.Empty.Count;

    public static int getEmptyBlockNumber() => GetEmptyNum(Current);

    public static int GetResidueBlockCount() => GetEmptyNum(Current);

    /// <inheritdoc cref="Edges.Looseness"/>
    public static int GetFitData(Shape shape, int x, int y) => Edges.Looseness(Current, shape.At(x, y));

    /// <summary>The share of places that shapes have lost against an empty board, on average over the table.</summary>
    public static float NewcanBlockPlaceNumDifficult(Board board)
    {
        var empty = new Board(board.Bed, default);
        return Shapes.All.Average(shape => 1 - (float)numOfBoardCanPlace(shape, board) / numOfBoardCanPlace(shape, empty));
    }
}
