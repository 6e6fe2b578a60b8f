namespace PuzzleGame;

/// <summary>The shape of a piece and where it belongs. Its cells need not touch each other.</summary>
public sealed class BlockGroupData
{
    public const int LargestId = 100;

    private BlockGroupData(int id, List<(int Row, int Column)> cells)
    {
        this.id = id;
        chessIndex = cells[0];
        (minX, maxX) = (cells.Min(static cell => cell.Column), cells.Max(static cell => cell.Column));
        (minY, maxY) = (cells[0].Row, cells[^1].Row);
        blockData = new int[maxY - minY + 1, maxX - minX + 1];
        foreach (var (row, column) in cells) blockData[row - minY, column - minX] = 1;
        Offsets = [.. cells.Select(cell => (cell.Row - chessIndex.Row, cell.Column - chessIndex.Column))];
    }

    public int id { get; }

    public int minX { get; }

    public int maxX { get; }

    public int minY { get; }

    public int maxY { get; }

    /// <summary>Its box, row by row: 1 where the piece has a cell.</summary>
    public int[,] blockData { get; }

    /// <summary>Where its anchor belongs: the leftmost cell of its top row.</summary>
    public (int Row, int Column) chessIndex { get; }

    /// <summary>All cells, counted from the anchor, which comes first.</summary>
    public IReadOnlyList<(int Row, int Column)> Offsets { get; }

    /// <summary>The pieces of a jigsaw by their ids, the lowest first.</summary>
    public static SortedDictionary<int, BlockGroupData> Of(int[][] levelData)
    {
        var cells = new SortedDictionary<int, List<(int, int)>>();
        for (var row = 0; row < levelData.Length; row++)
        {
            for (var column = 0; column < levelData[row].Length; column++)
            {
                var id = levelData[row][column];
                if (id is < 1 or > LargestId) continue;
                if (!cells.TryGetValue(id, out var own)) cells.Add(id, own = []);
                own.Add((row, column));
            }
        }

        return new(cells.ToDictionary(static piece => piece.Key, static piece => new BlockGroupData(piece.Key, piece.Value)));
    }
}
