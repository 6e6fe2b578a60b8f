namespace Patio.Game;

/// <summary>
/// What reports, conditions and the tray of a revive ask about the running game's board. The answers come from plain classes
/// beside it, which take all they need. Whether a piece fits says <see cref="Fits"/>, what it clears <see cref="Clears"/>.
/// </summary>
public static partial class Tool
{
    private static readonly Complexity complexity = new(Shapes);

    private static ShapeTable Shapes => ShapeTable.Current;

    private static int[,] Current => RecordData.ChessData;

    /// <summary>The shapes that the offer may deal, in the order of the table.</summary>
    private static IEnumerable<Shape> Allowed
    {
        get
        {
            var ids = BoardFacts.Current.AllowedIds();
            return ids.Count == 0 ? Shapes.All : Shapes.All.Where(shape => ids.Contains(shape.Id));
        }
    }

    /// <summary>How hard a board is to go on with, the hold slot considered.</summary>
    public static float getWeightValue(Board board) => complexity.Of(board, BoardFacts.Current.Hold());

    /// <inheritdoc cref="Complexity.Old"/>
    public static float getOldWeightValue(Board board) => complexity.Old(board);

    /// <inheritdoc cref="Edges.Inner"/>
    public static int GetChessEdge(Board board) => Edges.Inner(board);

    /// <inheritdoc cref="Edges.Outer"/>
    public static int GetChessOutEdge(Board board) => Edges.Outer(board);

    /// <summary>The share of places that shapes have lost against an empty board, on average over the table.</summary>
    public static float NewcanBlockPlaceNumDifficult(Board board)
    {
        var empty = new Board(board.Bed, default);
        return Shapes.All.Average(shape => 1 - (float)shape.Fits(board).Count / shape.Fits(empty).Count);
    }

    /// <summary>The empty cells of the current board.</summary>
    public static int GetResidueBlockCount() => ((Board)Current).Empty.Count;

    /// <summary>The allowed shapes that fit nowhere, shuffled.</summary>
    public static List<int> GetCanNotPlaceGroupId()
    {
        Board board = Current;
        return Ids(Shuffled(Allowed).Where(shape => !Fits.Anywhere(board, shape)));
    }

    /// <summary>The tray of a revive: so many shapes that go well together on the current board, or fewer.</summary>
    public static int[] GetFit2List(int block_num)
    {
        var moves = EdgeSearch.Several(Current, Shuffled(Allowed), 2, block_num);
        RecordData.hData.Fit2GroupDatas.AddRange(moves);
        return [.. moves.Select(move => move.BlockID)];
    }

    /// <inheritdoc cref="ModestTray"/>
    public static int[] GetModestList(int block_num) => [.. Ids(ModestTray.Find(Current, Shuffled(Allowed), block_num))];

    /// <summary>Whether the player has come so far, counted in rounds, sessions or days. Any other unit is no condition.</summary>
    public static bool JudgeUnitTimeSwitch(string unit, int num) => RecordData.lData is { } record && unit switch
    {
        "round" => record.surverGameOverCout >= num,
        "session" => record.sessionCount >= num,
        "day" => record.loginNumberDay >= num,
        _ => true,
    };

    /// <summary>Cuts off what comes after so many decimals.</summary>
    public static float FloatRetainN(float value, int count)
    {
        // As floats: a double would see that 2.3 is a little less, and make it 2.29.
        var power = MathF.Pow(10, count);
        return MathF.Truncate(value * power) / power;
    }

    /// <summary>Of the whole population; 0 without numbers.</summary>
    public static double CalculateStdDev(IReadOnlyCollection<int> values)
    {
        if (values.Count == 0) return 0;
        var mean = values.Average();
        return Math.Sqrt(values.Average(value => (value - mean) * (value - mean)));
    }

    private static Shape[] Shuffled(IEnumerable<Shape> shapes)
    {
        var order = shapes.ToArray();
        Surroundings.Random.Shuffle(order);
        return order;
    }

    private static List<int> Ids(IEnumerable<Shape> shapes) => [.. shapes.Select(shape => shape.Id)];
}
