using System.Globalization;
using System.Text.Json.Serialization;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The levels that are solved by thinking: bonus levels, and those of collections.</summary>
public sealed record BonusAllLevelData(IReadOnlyList<LevelData> AllLevelDatas)
{
    public static BonusAllLevelData Load() => LevelTable.Read(GameConfig.CollectionGameLevel, static (BonusAllLevelData all) =>
    {
        foreach (var level in all.AllLevelDatas) level.Check();
        return all;
    });
}

/// <summary>A board, the pieces that the player gets, and where they belong.</summary>
public sealed record LevelData
{
    private const int size = 10;

    [JsonRequired]
    public int id { get; init; }

    /// <summary>The board's cells, see <see cref="LevelCells"/>.</summary>
    [JsonRequired]
    public IReadOnlyList<int> blockIds { get; init; } = [];

    /// <summary>For each piece from left to right its shape's id, then the cells that it covers in the end, as column × 10 + row.</summary>
    [JsonRequired]
    public IReadOnlyList<IReadOnlyList<int>> blockGroupIdPos { get; init; } = [];

    /// <summary>How many flowers there are to gather.</summary>
    [JsonRequired]
    public int sumblockCount { get; init; }

    /// <summary>0 if all tiles must go, 1 if the flowers.</summary>
    [JsonRequired]
    public int type { get; init; }

    /// <summary>1 for the easiest levels.</summary>
    [JsonRequired]
    public int degree { get; init; }

    /// <summary>"shape:column,row;…" in an order that solves it. The row is that of the lowest cell in the shape's first column.</summary>
    [JsonRequired]
    public string answer { get; init; } = "";

    /// <summary>The pieces from left to right.</summary>
    [JsonIgnore]
    public IReadOnlyList<Shape> Shapes => [.. blockGroupIdPos.Select(static piece => ShapeTable.Current.At(piece[0] - 1))];

    /// <summary>As it is in the beginning.</summary>
    [JsonIgnore]
    public Puzzle Puzzle
    {
        get
        {
            CellSet tiles = default, goal = default, covered = default, staying = default;
            foreach (var (x, y, code) in LevelCells.Read(blockIds))
            {
                tiles |= CellSet.Of(x, y);
                if (LevelGoal.IsMeant(this, code)) goal |= CellSet.Of(x, y);
                if (LineClearing.HasCover(code)) covered |= CellSet.Of(x, y);
                if (LineClearing.Stays(code)) staying |= CellSet.Of(x, y);
            }

            return new(new(Bed.Of(size), tiles), goal, (1 << blockGroupIdPos.Count) - 1, covered, staying);
        }
    }

    /// <summary>Where each piece goes, one after the other.</summary>
    [JsonIgnore]
    public IReadOnlyList<Spot> Solution => [.. answer.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Place)];

    /// <summary>Fails if nobody could play it.</summary>
    internal void Check()
    {
        var cells = blockIds.Concat(blockGroupIdPos.SelectMany(static piece => piece.Skip(1)));
        if (cells.Any(static code => code < 0) || Puzzle.Goal.IsEmpty || Shapes.Count == 0 || Solution.Count == 0) throw new FormatException($"level {id} can't be played");
    }

    /// <summary>A spot is named by the highest cell of the first column.</summary>
    private static Spot Place(string entry)
    {
        var numbers = entry.Split(':', ',').Select(static number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        var shape = ShapeTable.Current.At(numbers[0] - 1);
        return new(shape, numbers[1], numbers[2] - shape.Offsets.Where(static cell => cell.X == 0).Min(static cell => cell.Y));
    }
}
