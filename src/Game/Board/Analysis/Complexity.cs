namespace Patio.Game;

/// <summary>
/// One number for how hard a board is to go on with; more is harder. It weighs how broken the lines are against the
/// room for a few large shapes. Settings name thresholds of it, so the arithmetic is fixed down to single precision.
/// </summary>
public sealed class Complexity(ShapeTable shapes)
{
    private readonly Shape square = shapes.At(ShapeTable.LargeSquare - 1);

    /// <summary>Long lines and rectangles, either way round.</summary>
    private readonly Shape line1 = shapes.At(7 - 1), line2 = shapes.At(6 - 1), rectangle1 = shapes.At(91 - 1), rectangle2 = shapes.At(92 - 1);

    /// <param name="hold">None in a mode without a hold slot.</param>
    public float Of(Board board, HoldSlot? hold)
    {
        // A free slot helps, and so does a held piece that can clear: it counts as played.
        var bonus = 0;
        if (hold is { Piece: null }) bonus = 1;
        else if (hold is { Piece: { } held } && !Clears.Places(board, held).IsEmpty) (board, bonus) = (Clears.AfterBest(board, held), 1);

        var empty = board.Empty.Count;
        var room = new Room(this, board, bonus);
        var broken = Brokenness(board);
        var placement = room.Square >= 4 ? room.Square + 35 : room.Thirds(20);
        float beyond = (empty - 60) * (empty - 60);
        if (empty >= 60) return broken - placement - beyond / 12 + 234;
        return room.Square + room.Rectangles >= 8
            ? broken + 45 - 2 * placement + beyond / 12 + 234
            : broken + 425 - 18 * placement + beyond / 6 + 234;
    }

    /// <summary>The earlier formula, for comparison in the developer's panel.</summary>
    public float Old(Board board)
    {
        var empty = board.Empty.Count;
        var room = new Room(this, board, 0);
        var broken = Brokenness(board);
        var placement = room.Square >= 3 ? room.Square + 35 : room.Thirds(20);
        float beyond = (empty - 60) * (empty - 60);
        if (empty >= 60) return broken - placement - beyond / 12 + 240;
        return broken - placement + beyond / (room.Square + room.Rectangles >= 5 ? 12 : 6) + 240;
    }

    /// <summary>For each line its full cells times its changes between full and empty.</summary>
    private static int Brokenness(Board board)
    {
        var (cells, bed) = (board.Filled.Bits, board.Bed);
        var columnChanges = new CellSet(cells ^ cells >> 1) & bed.HasAbove;
        var rowChanges = new CellSet(cells ^ cells >> CellSet.Stride) & bed.HasRight;
        var sum = 0;
        foreach (var column in bed.Columns) sum += (board.Filled & column).Count * (columnChanges & column).Count;
        foreach (var row in bed.Rows) sum += (board.Filled & row).Count * (rowChanges & row).Count;
        return sum;
    }

    /// <summary>The places that each probe has.</summary>
    private readonly struct Room(Complexity probes, Board board, int bonus)
    {
        private readonly int rectangle1 = probes.rectangle1.Fits(board).Count + bonus;
        private readonly int rectangle2 = probes.rectangle2.Fits(board).Count + bonus;
        private readonly int line1 = probes.line1.Fits(board).Count + bonus;
        private readonly int line2 = probes.line2.Fits(board).Count + bonus;

        public int Square { get; } = probes.square.Fits(board).Count + bonus;

        public int Rectangles => rectangle1 + rectangle2;

        /// <summary>Each third is added by itself, in this order: the last digits differ otherwise.</summary>
        public float Thirds(int more) => Square / 3f + rectangle1 / 3f + rectangle2 / 3f + more + line1 / 3f + line2 / 3f;
    }
}
