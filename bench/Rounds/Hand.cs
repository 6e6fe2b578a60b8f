namespace Patio.Game.Benchmarks;

/// <summary>Where a player means to put a piece.</summary>
public readonly record struct Move(TrayPiece Piece, int X, int Y);

/// <summary>
/// A player. What he sees of the board is the same for all: smooth is good, room for large pieces too, and cleared lines
/// are fun. Players differ in how much of it they look at before they drop a piece.
/// </summary>
/// <param name="places">Places that he considers, drawn by chance; 0 for all.</param>
/// <param name="isPatient">He also looks at what the other pieces could do afterwards.</param>
/// <param name="slips">How often the piece comes down on the next best place.</param>
public sealed class Hand(string name, int places, bool isPatient, double slips, Random random)
{
    private const int beam = 10;

    private static readonly Shape square = ShapeTable.Current.At(19 - 1);
    private static readonly Shape column = ShapeTable.Current.At(18 - 1);
    private static readonly Shape row = ShapeTable.Current.At(17 - 1);

    private readonly List<(float Value, Move Move, Board After)> moves = [];

    public string Name => name;

    public static Hand Careless(Random random) => new("careless", 5, false, 0.1, random);

    public static Hand Greedy(Random random) => new("greedy", 0, false, 0.03, random);

    public static Hand LookAhead(Random random) => new("look-ahead", 0, true, 0, random);

    /// <summary>None when nothing fits.</summary>
    public Move? Choose(Board board, IReadOnlyList<TrayPiece> pieces)
    {
        moves.Clear();
        foreach (var piece in pieces)
        {
            foreach (var (x, y) in piece.Shape.Fits(board).Ascending)
            {
                var after = Clears.Sweep(board.With(piece.Shape.At(x, y)));
                moves.Add((Value(after), new(piece, x, y), after));
            }
        }

        if (moves.Count == 0) return null;
        if (places > 0)
        {
            for (var i = 0; i < places && i < moves.Count; i++)
            {
                var other = random.Next(i, moves.Count);
                (moves[i], moves[other]) = (moves[other], moves[i]);
            }

            if (moves.Count > places) moves.RemoveRange(places, moves.Count - places);
        }

        moves.Sort((one, other) => other.Value.CompareTo(one.Value));
        if (isPatient) return moves.Take(beam).MaxBy(move => Future(move.After, pieces, move.Move.Piece)).Move;
        return moves[moves.Count > 1 && random.NextDouble() < slips ? 1 : 0].Move;
    }

    private static float Future(Board board, IReadOnlyList<TrayPiece> pieces, TrayPiece placed)
    {
        var best = float.MinValue;
        foreach (var piece in pieces)
        {
            if (piece == placed) continue;
            foreach (var (x, y) in piece.Shape.Fits(board).Ascending) best = Math.Max(best, Value(Clears.Sweep(board.With(piece.Shape.At(x, y)))));
        }

        // A piece that finds no place is worse than any mess.
        if (best == float.MinValue) best = Value(board) - (pieces.Count > 1 ? 200 : 0);
        return best;
    }

    private static float Value(Board board)
    {
        var room = (square.Fits(board).IsEmpty ? 0 : 12) + (column.Fits(board).IsEmpty ? 0 : 6) + (row.Fits(board).IsEmpty ? 0 : 6);
        return room - Edges.Inner(board) - 0.8f * board.Filled.Count;
    }
}
