namespace HotFixTag.Journey;

/// <summary>
/// Where the levels of a way lie: one above the other in six bends that repeat, over the first one, and below the goal. Heights
/// count upwards from the beginning of the way.
/// </summary>
/// <param name="rows">Each level in its order, and the end of the way.</param>
public sealed class JourneyPath(IReadOnlyList<LevelParaData> rows)
{
    /// <summary>Six bends lie on one ground, and take turns in what grows there.</summary>
    public const int BendsOnGround = 6;

    public const float GoalHeight = 1100;

    private static readonly float[] heights = [500, 158, 340, 112, 158, 340, 112];

    public int Levels => rows.Count - 1;

    public float Height => FootOf(Levels) + GoalHeight;

    /// <summary>A next map is seen from the goal.</summary>
    public bool LeadsOn => rows[^1].level_id == -2;

    /// <summary>The maps of the way, from the first on.</summary>
    public IEnumerable<int> Maps => rows.Take(Levels).Select(static row => row.map_id).Distinct();

    public LevelParaData this[int row] => rows[row];

    /// <summary>The first level has a bend of its own, 0. Those after it have 1 to 6.</summary>
    public static int BendOf(int row) => row == 0 ? 0 : (row - 1) % BendsOnGround + 1;

    /// <summary>Where a level begins; with the number of levels or a larger one, where the goal does.</summary>
    public float FootOf(int row) => Enumerable.Range(0, Math.Min(row, Levels)).Sum(static below => heights[BendOf(below)]);

    /// <summary>The height at which a map begins, and at which the next one or the goal does.</summary>
    public (float Foot, float Top) PlaceOf(int map)
    {
        var levels = Enumerable.Range(0, Levels).Where(row => rows[row].map_id == map).ToArray();
        return (FootOf(levels[0]), FootOf(levels[^1] + 1));
    }
}
