using System.Numerics;

namespace Patio.Engine;

/// <summary>The way through some points, for <c>MoveAlong</c>. It begins where the object is then.</summary>
public sealed class Route
{
    private const int SamplesPerSegment = 10;

    private readonly Vector2[] points;
    private readonly Func<List<Vector2>, int, float, Vector2> curve;
    private readonly int pointsPerSegment;

    private Route(Vector2[] points, int pointsPerSegment, Func<List<Vector2>, int, float, Vector2> curve)
    {
        if (points.Length == 0 || points.Length % pointsPerSegment != 0)
            throw new ArgumentException($"A route of this kind needs {pointsPerSegment} points for each segment", nameof(points));
        this.points = points;
        this.pointsPerSegment = pointsPerSegment;
        this.curve = curve;
    }

    /// <summary>Straight from point to point.</summary>
    public static Route Straight(params Vector2[] points) =>
        new(points, 1, static (all, from, t) => Vector2.Lerp(all[from], all[from + 1], t));

    /// <summary>A smooth curve through all the points.</summary>
    public static Route CatmullRom(params Vector2[] points) => new(points, 1, static (all, from, t) =>
    {
        var (a, b) = (all[from], all[from + 1]);

        // Both ends go on as if the neighbouring segment were mirrored there.
        var before = from > 0 ? all[from - 1] : 2 * a - b;
        var after = from + 2 < all.Count ? all[from + 2] : 2 * b - a;
        return 0.5f * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * t * t + (3 * a - before - 3 * b + after) * t * t * t);
    });

    /// <summary>Cubic curves: for each the two handles and the point where it ends.</summary>
    public static Route Bezier(params Vector2[] points) => new(points, 3, static (all, from, t) =>
    {
        var left = 1 - t;
        return left * left * left * all[from] + 3 * left * left * t * all[from + 1] + 3 * left * t * t * all[from + 2] + t * t * t * all[from + 3];
    });

    internal Func<float, Vector2> From(Vector2 start)
    {
        var all = new List<Vector2>(points.Length + 1) { start };
        all.AddRange(points);
        var places = new Vector2[points.Length / pointsPerSegment * SamplesPerSegment + 1];
        places[0] = start;
        for (var i = 1; i < places.Length; i++)
        {
            var (segment, sample) = Math.DivRem(i - 1, SamplesPerSegment);
            places[i] = curve(all, segment * pointsPerSegment, (sample + 1f) / SamplesPerSegment);
        }

        return new Track(places).At;
    }

    /// <summary>Many short pieces, measured, so that a movement keeps its speed whatever the distance of the points.</summary>
    private sealed class Track
    {
        private readonly Vector2[] places;
        private readonly float[] distances;

        public Track(Vector2[] places)
        {
            this.places = places;
            distances = new float[places.Length];
            for (var i = 1; i < places.Length; i++) distances[i] = distances[i - 1] + Vector2.Distance(places[i - 1], places[i]);
        }

        /// <summary>The place at that part of the whole way; a little before the start or past the end it goes straight on.</summary>
        public Vector2 At(float part)
        {
            var distance = part * distances[^1];
            var next = 1;
            while (next < places.Length - 1 && distances[next] < distance) next++;
            var length = distances[next] - distances[next - 1];
            return length > 0 ? Vector2.Lerp(places[next - 1], places[next], (distance - distances[next - 1]) / length) : places[next];
        }
    }
}
