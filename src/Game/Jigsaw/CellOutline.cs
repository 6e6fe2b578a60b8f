using System.Globalization;
using System.Numerics;
using System.Text;

namespace PuzzleGame;

/// <summary>
/// The edge of a set of cells as the path of a drawing, y downwards from the upper left corner of cell (0, 0). Corners are
/// round; cells that only touch at a corner have edges of their own.
/// </summary>
public sealed class CellOutline(IEnumerable<(int Row, int Column)> cells)
{
    private const int Size = PuzzleChessManager.BlockSize;

    /// <summary>How far a joint stays away from the corners of its cells.</summary>
    private const int Gap = 3;

    private readonly HashSet<(int Row, int Column)> cells = [.. cells];

    /// <param name="inset">How far inside of the cells it runs. Less than nothing is outside.</param>
    /// <param name="radius">Of its corners.</param>
    public string Path(float inset, float radius)
    {
        var path = new StringBuilder();
        var edges = Edges();
        while (edges.Count > 0)
        {
            var corners = Loop(edges);
            for (var i = 0; i < corners.Count; i++)
            {
                var (corner, way) = corners[i];
                var before = corners[(i + corners.Count - 1) % corners.Count].Way;
                var point = corner * Size + inset * (Inwards(before) + Inwards(way));
                var (from, to) = (point - radius * before, point + radius * way);
                path.Append(CultureInfo.InvariantCulture, $"{(i == 0 ? 'M' : 'L')}{from.X} {from.Y}Q{point.X} {point.Y} {to.X} {to.Y}");
            }

            path.Append('Z');
        }

        return path.ToString();
    }

    /// <summary>The lines between neighbours.</summary>
    public string Joints()
    {
        var path = new StringBuilder();
        foreach (var (row, column) in cells)
        {
            if (cells.Contains((row, column + 1))) path.Append(CultureInfo.InvariantCulture, $"M{(column + 1) * Size} {row * Size + Gap}v{Size - 2 * Gap}");
            if (cells.Contains((row + 1, column))) path.Append(CultureInfo.InvariantCulture, $"M{column * Size + Gap} {(row + 1) * Size}h{Size - 2 * Gap}");
        }

        return path.ToString();
    }

    private static Vector2 Inwards(Vector2 way) => new(-way.Y, way.X);

    /// <summary>With the clock around the cells: the way on from each corner where one begins.</summary>
    private Dictionary<Vector2, List<Vector2>> Edges()
    {
        var edges = new Dictionary<Vector2, List<Vector2>>();
        foreach (var (row, column) in cells)
        {
            if (!cells.Contains((row - 1, column))) Add(new(column, row), new(1, 0));
            if (!cells.Contains((row, column + 1))) Add(new(column + 1, row), new(0, 1));
            if (!cells.Contains((row + 1, column))) Add(new(column + 1, row + 1), new(-1, 0));
            if (!cells.Contains((row, column - 1))) Add(new(column, row + 1), new(0, -1));
        }

        return edges;

        void Add(Vector2 from, Vector2 way)
        {
            if (!edges.TryGetValue(from, out var ways)) edges.Add(from, ways = []);
            ways.Add(way);
        }
    }

    /// <summary>Takes one closed line out of the edges: its corners, each with the way on.</summary>
    private static List<(Vector2 Corner, Vector2 Way)> Loop(Dictionary<Vector2, List<Vector2>> edges)
    {
        var corners = new List<(Vector2 Corner, Vector2 Way)>();
        var start = edges.First().Key;
        var (at, last) = (start, Vector2.Zero);
        do
        {
            // Where two cells touch at a corner, the turn inwards stays with the same one.
            var ways = edges[at];
            var way = ways.Count > 1 && ways.Contains(Inwards(last)) ? Inwards(last) : ways[0];
            ways.Remove(way);
            if (ways.Count == 0) edges.Remove(at);
            if (way != last) corners.Add((at, way));
            at += way;
            last = way;
        }
        while (at != start || (edges.TryGetValue(at, out var open) && open.Contains(Inwards(last))));

        // It may have begun in the middle of a straight line.
        if (corners[0].Way == last) corners.RemoveAt(0);
        return corners;
    }
}
