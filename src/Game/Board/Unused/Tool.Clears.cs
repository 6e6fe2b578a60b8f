using HotFixTag;
using HotFixTag.BaseDifficult;
using ZaroRivi.Block;

namespace Patio.Game;

public static partial class Tool
{
    /// <summary>The lines that a piece would complete there; −1 when it doesn't fit.</summary>
    public static int GetBlockGroupPutClearCount(Shape shape, int x, int y, Board board) =>
        Fits.At(board, shape, x, y) ? Clears.Count(board, shape.At(x, y)) : -1;

    /// <summary>
    /// The lines that a piece would complete there, −1 when it doesn't fit, and the cells that hold more than a plain tile on all
    /// lines that it touches, completed or not. A cell where two of them cross counts twice.
    /// </summary>
    public static (int Count, int Goal) GetBlockGroupPutClearCountAndGoalCount(Shape shape, int x, int y, Board board)
    {
        if (!Fits.At(board, shape, x, y)) return (-1, 0);
        var cells = shape.At(x, y);
        var touched = board.Bed.Columns.Concat(board.Bed.Rows).Where(line => !(line & cells).IsEmpty);
        return (Clears.Count(board, cells), touched.Sum(line => (line & board.Special).Count));
    }

    /// <summary>The most lines that a piece can complete on the current board; −1 when it fits nowhere.</summary>
    public static int numOfCanDestroy(Shape shape) =>
        Clears.Best(Current, shape)?.Lines ?? (numOfCanPlace(shape) ? 0 : -1);

    /// <summary>Whether a piece can complete so many lines with its anchor in one of these columns or rows.</summary>
    /// <param name="board">The current one if none is given.</param>
    public static bool numOfCanDestroy(Shape shape, int clearCount, Board? board, IReadOnlyCollection<int> xs, IReadOnlyCollection<int> ys)
    {
        var on = board ?? Current;
        return Fits.Places(on, shape).Any(place => (xs.Contains(place.X) || ys.Contains(place.Y)) && Clears.Count(on, shape.At(place.X, place.Y)) >= clearCount);
    }

    /// <summary>The most lines that a piece can complete on the current board, with its place; the lines stand in for the id. (0, −1, −1) when it completes none.</summary>
    public static HintData numOfCanDestroyPosition(Shape shape) =>
        Clears.Best(Current, shape) is var (lines, x, y) ? new(lines, x, y) : new(0, -1, -1);

    public static bool CheckForCompleteLines(int id, Board board) => !Clears.Places(board, ById(id)).IsEmpty;

    /// <summary>The shape fits somewhere, but completes no line wherever it goes.</summary>
    public static bool IsValidPlacementWithoutRemoval(int id, Board board) => QuietPair.IsQuiet(board, ById(id));

    /// <summary>Allowed shapes that can complete a line now; see <see cref="ClearingShapes"/>.</summary>
    public static List<int> GetContinuousClearData() => Ids(ClearingShapes.Find(Current, Allowed));

    /// <summary>All shapes that can complete a line now.</summary>
    public static List<int> GetDestroyBlockGroupId()
    {
        Board board = Current;
        return Ids(Shapes.All.Where(shape => !Clears.Places(board, shape).IsEmpty));
    }

    /// <summary>Each place where an allowed shape would complete a line.</summary>
    public static List<ThreeData<int, int, int>> GetClearIds()
    {
        Board board = Current;
        return [.. Allowed.SelectMany(shape => Clears.Places(board, shape).Descending, static (shape, place) => new ThreeData<int, int, int>(shape.Id, place.X, place.Y))];
    }

    /// <summary>
    /// One of the shapes that complete so many lines, by chance; −1 when there is none, or when a shape that fits nowhere
    /// comes up before it.
    /// </summary>
    public static int getCanDestroyId(int destroyCount, IReadOnlyCollection<int>? filter = null)
    {
        foreach (var shape in Shuffled(Shapes.All.Where(shape => filter?.Contains(shape.Id) != true)))
        {
            var lines = numOfCanDestroy(shape);
            if (lines == -1) return -1;
            if (lines >= destroyCount) return shape.Id;
        }

        return -1;
    }

    /// <summary>The allowed shapes that can complete lines, each with its best place, by the number of lines.</summary>
    public static Dictionary<int, List<ThreeData<int, int, int>>> getDestroyMaxCountId(IReadOnlyCollection<int>? filter = null) =>
        BestClears(Current, filter).GroupBy(best => best.Lines, best => new ThreeData<int, int, int>(best.Id, best.X, best.Y))
            .ToDictionary(group => group.Key, group => group.ToList());

    /// <summary>The allowed shape that can complete the most lines; 1 when none can complete any.</summary>
    public static int getChessDestroyMaxCountId(Board board, IReadOnlyCollection<int>? filter = null) =>
        BestClears(board, filter).DefaultIfEmpty((Lines: 0, Id: 1, X: 0, Y: 0)).MaxBy(best => best.Lines).Id;

    /// <summary>The allowed shapes that fit but complete no line anywhere, the highest id first.</summary>
    public static int[] getCanPlaceNotClearBlockList()
    {
        Board board = Current;
        return [.. Ids(Allowed.Distinct().Reverse().Where(shape => QuietPair.IsQuiet(board, shape)))];
    }

    /// <inheritdoc cref="QuietPair.Find"/>
    public static List<int> GetTwoBlockCombNotClear() => Ids(QuietPair.Find(Current, [.. Allowed.Reverse()], Surroundings.Random));

    /// <summary>Empties all full lines, whatever they hold. False when there was none.</summary>
    public static bool CheckElimination(int[,] board) => Eliminate(board, static (_, _) => 0);

    /// <summary>Empties all full lines, but a cover takes one line to lift: what lies under it goes only where two full lines cross.</summary>
    public static bool CheckLockElimination(int[,] board) =>
        Eliminate(board, static (code, isCrossing) => code == (int)BlockType.SecondClear && !isCrossing ? (int)BlockType.Normal : 0);

    private static bool Eliminate(int[,] codes, Func<int, bool, int> after)
    {
        var (columns, rows) = Clears.Full(codes);
        var full = columns | rows;
        foreach (var (x, y) in full.Ascending) codes[x, y] = after(codes[x, y], (columns & rows)[x, y]);
        return !full.IsEmpty;
    }

    private static IEnumerable<(int Lines, int Id, int X, int Y)> BestClears(Board board, IReadOnlyCollection<int>? filter)
    {
        foreach (var shape in Allowed)
        {
            if (filter?.Contains(shape.Id) != true && Clears.Best(board, shape) is var (lines, x, y)) yield return (lines, shape.Id, x, y);
        }
    }
}
