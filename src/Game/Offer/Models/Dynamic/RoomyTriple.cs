namespace Patio.Game;

/// <summary>Chooses three numbers of places, so that shapes with so many places make a tray that is as roomy as it should be.</summary>
public static class RoomyTriple
{
    private const float same = 0.0001f;
    private const double bestVariance = 100;

    /// <param name="classes">Shapes by their number of places.</param>
    /// <param name="target">The share of the board's cells at which shapes should fit.</param>
    /// <returns>None when all candidates are too even or too uneven, and the share that came nearest.</returns>
    public static ((int, int, int)? Triple, float Share) Find(IReadOnlyDictionary<int, List<int>> classes, int cells, float target)
    {
        (int A, int B, int C)[] candidates = [.. Candidates(classes)];
        var nearest = float.MaxValue;
        var found = 0;
        foreach (var triple in candidates)
        {
            var distance = Math.Abs(ShareOf(Sum(triple)) - target);
            if (distance > same && distance >= nearest) continue;
            (nearest, found) = (Math.Min(nearest, distance), Sum(triple));
        }

        // A tenth of all sums to either side will do, of these the tighter half.
        int[] sums = [.. candidates.Select(Sum).Distinct().Order()];
        var (place, reach) = (Array.IndexOf(sums, found), sums.Length / 10);
        var near = candidates.Where(triple => Math.Abs(Array.BinarySearch(sums, Sum(triple)) - place) <= reach).OrderBy(Sum).ToArray();
        if (near.Length > 1) near = near[..(near.Length / 2)];
        var best = near.Select(triple => (triple, Off: Math.Abs(Variance(triple) - bestVariance))).Where(choice => choice.Off < bestVariance).ToArray();
        return (best.Length > 0 ? best.MinBy(choice => choice.Off).triple : null, ShareOf(found));

        float ShareOf(int sum) => sum / 3f / cells;
    }

    private static IEnumerable<(int, int, int)> Candidates(IReadOnlyDictionary<int, List<int>> classes)
    {
        int[] keys = [.. classes.Keys];
        foreach (var key in keys.Where(key => classes[key].Count > 1)) yield return (key, key, key);
        for (var a = 0; a < keys.Length; a++)
        {
            for (var b = a + 1; b < keys.Length; b++)
            {
                for (var c = b + 1; c < keys.Length; c++) yield return (keys[a], keys[b], keys[c]);
            }
        }
    }

    private static int Sum((int A, int B, int C) triple) => triple.A + triple.B + triple.C;

    private static double Variance((int A, int B, int C) triple)
    {
        var mean = Sum(triple) / 3d;
        return (Square(triple.A - mean) + Square(triple.B - mean) + Square(triple.C - mean)) / 3;

        static double Square(double value) => value * value;
    }
}
