namespace Patio.Jigsaw;

/// <summary>
/// Searches for a second way to fill a board with its pieces. A jigsaw is done when all of them lie, so it would end with a muddled
/// picture.
/// </summary>
internal sealed class Fillings
{
    /// <summary>Proving that there is no second way can take ages. What needs longer is cut anew.</summary>
    private const int MostSteps = 300_000;

    private readonly UInt128[] pieces;
    private readonly UInt128[] now;
    private int steps;

    private Fillings(UInt128[] pieces) => (this.pieces, now) = (pieces, [.. pieces]);

    /// <summary>
    /// The pieces that lie elsewhere in a second filling: none if there is no other, all if that can't be told.
    /// </summary>
    public static UInt128[] Elsewhere(UInt128 board, UInt128[] pieces)
    {
        var search = new Fillings(pieces);

        // The way they were cut comes first. The search then goes back from its end, and soon meets two or three that fit otherwise.
        var ways = pieces.Index().SelectMany(piece => Places(board, piece.Item).Select(cells => new Laid(piece.Index, cells))).OrderBy(way => way.Cells == pieces[way.Piece] ? 0 : 1);
        if (!search.FindOther(board, [.. ways])) return [];
        return search.steps > MostSteps ? pieces : [.. pieces.Where((piece, index) => search.now[index] != piece)];
    }

    private static IEnumerable<UInt128> Places(UInt128 board, UInt128 piece)
    {
        var (top, left, height, width) = Panel.Box(piece);
        var corner = piece >> (top * Panel.Columns + left);
        for (var row = 0; row <= Panel.Rows - height; row++)
        {
            for (var column = 0; column <= Panel.Columns - width; column++)
            {
                var cells = corner << (row * Panel.Columns + column);
                if ((cells & ~board) == 0) yield return cells;
            }
        }
    }

    /// <summary>Goes on with the cell that the fewest pieces can reach: a wrong way soon leaves one that none can.</summary>
    private bool FindOther(UInt128 free, Laid[] ways)
    {
        if (free == 0) return !now.SequenceEqual(pieces);
        if (++steps > MostSteps) return true;
        var hardest = Hardest(free, ways);
        foreach (var way in ways)
        {
            if ((way.Cells & hardest) == 0) continue;
            now[way.Piece] = way.Cells;
            if (FindOther(free & ~way.Cells, Array.FindAll(ways, other => other.Piece != way.Piece && (other.Cells & way.Cells) == 0))) return true;
        }

        return false;
    }

    /// <summary>Counts the ways to cover each cell, for all cells at once: three digits of a binary number, and whether there are more.</summary>
    private static UInt128 Hardest(UInt128 free, Laid[] ways)
    {
        UInt128 ones = 0, twos = 0, fours = 0, more = 0;
        foreach (var (_, cells) in ways)
        {
            var two = ones & cells;
            var four = twos & two;
            more |= fours & four;
            ones ^= cells;
            twos ^= two;
            fours ^= four;
        }

        for (var count = 0; count < 8; count++)
        {
            var such = free & ~more & ((count & 1) == 0 ? ~ones : ones) & ((count & 2) == 0 ? ~twos : twos) & ((count & 4) == 0 ? ~fours : fours);
            if (such != 0) return such & (~such + 1);
        }

        return free & (~free + 1);
    }

    private readonly record struct Laid(int Piece, UInt128 Cells);
}
