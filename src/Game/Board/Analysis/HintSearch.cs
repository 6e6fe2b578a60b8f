using ZaroRivi;

namespace Patio.Game;

/// <summary>Finds what the player could be shown of the tray's pieces.</summary>
public static class HintSearch
{
    /// <summary>On an emptier board everything fits and nothing clears.</summary>
    private const int fewestFull = 18;

    /// <summary>
    /// A move that completes so many lines, one that prepares such a move for a later piece, and a piece that has only one
    /// place left. A combo ends the search. The number is the piece's place in the tray.
    /// </summary>
    public static Dictionary<VudeHintType, (int Piece, Spot Spot)> Find(Board board, IReadOnlyList<Shape> tray, int lines)
    {
        Dictionary<VudeHintType, (int, Spot)> hints = [];
        if (board.Filled.Count < fewestFull) return hints;
        for (var piece = 0; piece < tray.Count; piece++)
        {
            var shape = tray[piece];
            var fits = shape.Fits(board);
            foreach (var (x, y) in fits.Ascending)
            {
                var (spot, cleared) = (new Spot(shape, x, y), Clears.Count(board, shape.At(x, y)));
                if (cleared >= lines)
                {
                    hints[VudeHintType.Combo] = (piece, spot);
                    return hints;
                }

                if (cleared == 0 && !hints.ContainsKey(VudeHintType.ComboChance) && tray.Skip(piece + 1).Any(later => Prepares(board, spot, later, lines)))
                    hints[VudeHintType.ComboChance] = (piece, spot);
            }

            if (fits.Count == 1) hints.TryAdd(VudeHintType.OnlyPut, (piece, new(shape, fits.Ascending.First().X, fits.Ascending.First().Y)));
        }

        return hints;
    }

    /// <summary>The later piece's first combo after this move must be the move's doing.</summary>
    private static bool Prepares(Board board, Spot move, Shape later, int lines)
    {
        var after = board.With(move.Cells);
        foreach (var (x, y) in Clears.Places(after, later).Descending)
        {
            if (Clears.Count(after, later.At(x, y)) >= lines) return Clears.Count(board, later.At(x, y)) < lines;
        }

        return false;
    }
}
