using System.Globalization;
using System.Text.Json.Serialization;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The levels that are solved by thinking: bonus levels, and those of collections.</summary>
public sealed record BonusAllLevelData
{
    public IReadOnlyList<LevelData> AllLevelDatas { get; set; } = [];

    public static BonusAllLevelData Load() => LevelTable.Read<BonusAllLevelData>(GameConfig.CollectionGameLevel);
}

/// <summary>A board, the pieces that the player gets, and where they belong.</summary>
public sealed record LevelData
{
    private const int size = 10;
    private const int flower = 103;

    public int id { get; set; }

    /// <summary>The board's cells, see <see cref="LevelCells"/>.</summary>
    public IReadOnlyList<int> blockIds { get; set; } = [];

    /// <summary>For each piece from left to right its shape's id, then the cells that it covers in the end, as column × 10 + row.</summary>
    public IReadOnlyList<IReadOnlyList<int>> blockGroupIdPos { get; set; } = [];

    /// <summary>How many flowers there are to gather.</summary>
    public int sumblockCount { get; set; }

    /// <summary>0 if all tiles must go, 1 if the flowers.</summary>
    public int type { get; set; }

    /// <summary>1 for the easiest levels.</summary>
    public int degree { get; set; }

    /// <summary>"shape:column,row;…" in an order that solves it. The row is that of the lowest cell in the shape's first column.</summary>
    public string answer { get; set; } = "";

    /// <summary>The pieces from left to right.</summary>
    [JsonIgnore]
    public IReadOnlyList<Shape> Shapes => [.. blockGroupIdPos.Select(static piece => ShapeTable.Current.At(piece[0] - 1))];

    /// <summary>As it is in the beginning.</summary>
    [JsonIgnore]
    public Puzzle Puzzle
    {
        get
        {
            CellSet tiles = default, flowers = default;
            foreach (var (x, y, code) in LevelCells.Read(blockIds))
            {
                tiles |= CellSet.Of(x, y);
                if (code == flower) flowers |= CellSet.Of(x, y);
            }

            return new(new(Bed.Of(size), tiles), type == 0 ? tiles : flowers, (1 << blockGroupIdPos.Count) - 1);
        }
    }

    /// <summary>Where each piece goes, one after the other.</summary>
    [JsonIgnore]
    public IReadOnlyList<Spot> Solution => [.. answer.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Place)];

    /// <summary>A spot is named by the highest cell of the first column.</summary>
    private static Spot Place(string entry)
    {
        var numbers = entry.Split(':', ',').Select(static number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        var shape = ShapeTable.Current.At(numbers[0] - 1);
        return new(shape, numbers[1], numbers[2] - shape.Offsets.Where(static cell => cell.X == 0).Min(static cell => cell.Y));
    }
}
