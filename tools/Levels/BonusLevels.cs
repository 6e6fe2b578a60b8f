/*
 * Collects bonus levels by drawing candidates and keeping the few that suit. Make draws a degree
 * and a kind, has BonusLevel.Make build a puzzle, lets IsOf judge it by play and IsLike compare it
 * with those kept, and Write turns the kept ones into JSON. One seeded random feeds all the
 * building, so an added, dropped or moved draw changes the levels that follow.
 */
using System.Text.Json.Nodes;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>
/// The bonus levels. In the first degree whoever takes what looks best gets through; from the third on he loses, and the harder a
/// degree, the fewer first moves leave a way.
/// </summary>
internal static class BonusLevels
{
    private const int degrees = 5;
    private const int inDegree = 14;

    /// <summary>So many flower levels in each degree, the others want all tiles gone.</summary>
    private const int flowersInDegree = 6;

    public static JsonArray Make()
    {
        var shapes = ShapeTable.Current.All.Where(static shape => shape.Count is >= 2 and <= 6).ToArray();
        Random random = new(20);
        List<(int Degree, BonusLevel Level)> levels = [];
        // Rejected candidates don't count, so this runs until each degree has its 6 flower levels
        // and 8 others.
        while (levels.Count < degrees * inDegree)
        {
            var degree = random.Next(1, degrees + 1);
            var isFlowers = random.Next(2) == 0;
            var same = levels.Where(other => other.Degree == degree && !other.Level.Flowers.IsEmpty == isFlowers);
            if (same.Count() >= (isFlowers ? flowersInDegree : inDegree - flowersInDegree)) continue;
            var pieces = degree switch { 1 => 3, 2 => random.Next(3, 5), 3 => 4, 4 => random.Next(4, 6), _ => 5 };
            // Upper bounds are exclusive: degree 1 clears 2 or 3 lines, degree 2 up to 4, the
            // others up to 5, the most that Pattern.Ladder has room for.
            if (BonusLevel.Make(random, shapes, random.Next(2, Math.Min(degree + 3, 6)), pieces, isFlowers ? random.Next(4, 8 + 2 * degree) : 0) is not { } level) continue;
            if (!IsOf(degree, level) || levels.Exists(other => IsLike(other.Level, level))) continue;
            levels.Add((degree, level));
            Console.WriteLine($"{levels.Count}: degree {degree}, {level.Answer.Count} pieces");
        }

        JsonArray all = [];
        // The sort is stable: within a degree, levels keep the order in which they were found.
        foreach (var (degree, level) in levels.OrderBy(static entry => entry.Degree)) all.Add(Write(all.Count + 1, degree, level));
        return all;
    }

    /// <summary>
    /// The ranges overlap, so this confirms the degree drawn rather than finding one: losses of 0.9
    /// with 0.05 ways in suit degrees 3, 4 and 5.
    /// </summary>
    private static bool IsOf(int degree, BonusLevel level)
    {
        var losses = Tester.Losses(level, Hand.Greedy);
        var careful = Tester.WaysIn(level);
        return degree switch
        {
            1 => losses <= 0.05 && careful >= 0.25,
            2 => losses <= 0.5 && careful is > 0.08 and < 0.4,
            3 => losses >= 0.9 && careful is > 0.04 and < 0.25,
            4 => losses >= 0.9 && careful is > 0.015 and < 0.12,
            _ => losses >= 0.9 && careful is > 0 and < 0.06,
        };
    }

    /// <summary>
    /// Compares with the larger board: of 24 and 30 tiles, 22 shared are too many, since the limit
    /// is 21. The same set of shapes in another order is also alike.
    /// </summary>
    private static bool IsLike(BonusLevel one, BonusLevel other)
    {
        var both = (one.Tiles & other.Tiles).Count;
        var sameShapes = one.Shapes.Intersect(other.Shapes).Count();
        return both > 0.7 * Math.Max(one.Tiles.Count, other.Tiles.Count) || (sameShapes == one.Shapes.Count && sameShapes == other.Shapes.Count);
    }

    /// <summary>
    /// A flower at (3, 7) is written as 337. The answer's y is that of the lowest cell in the
    /// shape's column 0, which must exist or Min throws: a spot at (4, 2) whose column starts one
    /// higher gives "4,3".
    /// </summary>
    private static JsonObject Write(int id, int degree, BonusLevel level) => new()
    {
        ["id"] = id,
        ["blockIds"] = new JsonArray([.. level.Tiles.Ascending.Select(cell => (JsonNode)(Position(cell) + (level.Flowers[cell.X, cell.Y] ? 300 : 0)))]),
        ["blockGroupIdPos"] = new JsonArray([.. level.Answer.Select(static spot => new JsonArray([spot.Shape.Id, .. spot.Places.Select(static cell => (JsonNode)Position(cell))]))]),
        ["sumblockCount"] = level.Flowers.Count,
        ["type"] = level.Flowers.IsEmpty ? 0 : 1,
        ["degree"] = degree,
        ["answer"] = string.Join(';', level.Answer.Select(static spot => $"{spot.Shape.Id}:{spot.X},{spot.Y + spot.Shape.Offsets.Where(static cell => cell.X == 0).Min(static cell => cell.Y)}")),
    };

    private static int Position((int X, int Y) cell) => cell.X * 10 + cell.Y;
}
