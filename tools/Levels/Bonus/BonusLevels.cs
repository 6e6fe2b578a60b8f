using System.Text.Json.Nodes;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>
/// The bonus levels. In the first degree whoever takes what looks best gets through; in the second he does as a rule. From the
/// third on he loses, and from the fourth on even who thinks of the next piece does: the level wants its idea.
/// </summary>
internal static class BonusLevels
{
    private const int ofAKind = 7;

    /// <summary>
    /// Pieces of a level, how often the greedy player and the one who looks ahead lose it, and how many first moves may be right.
    /// The greedy one errs at one move in thirty, so an easy level must forgive that.
    /// </summary>
    private static readonly (int Degree, int Pieces, (double Least, double Most) Greedy, (double Least, double Most) LookAhead, double WaysIn)[] kinds =
    [
        (1, 3, (0, 0.04), (0, 0.04), 0.9), (2, 4, (0, 0.25), (0, 0.04), 0.1), (3, 4, (0.95, 1), (0, 0.04), 0.25),
        (4, 4, (0.95, 1), (0.95, 1), 0.15), (5, 5, (0.95, 1), (0.95, 1), 0.06),
    ];

    public static JsonArray Make()
    {
        var shapes = ShapeTable.Current.All.Where(static shape => shape.Count is >= 2 and <= 6).ToArray();
        Random random = new(20);
        List<BonusLevel> levels = [];
        JsonArray all = [];
        foreach (var kind in kinds)
        {
            // Tiles and flowers take turns, so that neighbours in the file differ.
            for (var number = 0; number < 2 * ofAKind; number++)
            {
                BonusLevel? level;
                do level = BonusLevel.Make(random, shapes, kind.Pieces, hasFlowers: number % 2 == 1);
                while (level is null || levels.Exists(other => IsLike(other, level)) || !IsOf(kind, level));
                levels.Add(level);
                all.Add(Write(random, levels.Count, kind.Degree, level));
            }
        }

        return all;
    }

    private static bool IsOf((int Degree, int Pieces, (double, double) Greedy, (double, double) LookAhead, double WaysIn) kind, BonusLevel level) =>
        IsWithin(Tester.Losses(level, Hand.Greedy), kind.Greedy) && IsWithin(Tester.Losses(level, Hand.LookAhead), kind.LookAhead) && Tester.WaysIn(level) <= kind.WaysIn;

    private static bool IsWithin(double losses, (double Least, double Most) range) => range.Least <= losses && losses <= range.Most;

    /// <summary>The same pieces, or nearly the same picture once they lie where they belong.</summary>
    private static bool IsLike(BonusLevel one, BonusLevel other) =>
        (one.Whole & other.Whole).Count > 0.85 * Math.Max(one.Whole.Count, other.Whole.Count) || one.Shapes.ToHashSet().SetEquals(other.Shapes);

    private static JsonObject Write(Random random, int id, int degree, BonusLevel level)
    {
        // The tray mustn't tell the order.
        var tray = level.Answer.ToArray();
        random.Shuffle(tray);
        return new()
        {
            ["id"] = id,
            ["degree"] = degree,
            ["type"] = level.Flowers.IsEmpty ? 0 : 1,
            ["sumblockCount"] = level.Flowers.Count,
            ["blockIds"] = new JsonArray([.. level.Tiles.Ascending.Select(cell => (JsonNode)(Position(cell) + (level.Flowers[cell.X, cell.Y] ? 300 : 0)))]),
            ["blockGroupIdPos"] = new JsonArray([.. tray.Select(static spot => new JsonArray([spot.Shape.Id, .. spot.Places.Select(static cell => (JsonNode)Position(cell))]))]),
            ["answer"] = Write(level.Answer),
        };
    }

    /// <summary>As <see cref="HotFixTag.Bonus.LevelData.answer"/> has it.</summary>
    public static string Write(IEnumerable<Spot> answer) =>
        string.Join(';', answer.Select(static spot => $"{spot.Shape.Id}:{spot.X},{spot.Y + spot.Shape.Offsets.Where(static cell => cell.X == 0).Min(static cell => cell.Y)}"));

    private static int Position((int X, int Y) cell) => cell.X * 10 + cell.Y;
}
