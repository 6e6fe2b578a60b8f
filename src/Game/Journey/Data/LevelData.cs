using System.Globalization;
using Patio.Game;
using ZaroRivi.Block;

namespace HotFixTag.Journey;

/// <summary>A level: what it asks for, and how its board and tray begin.</summary>
/// <param name="level_id">Its place in the map.</param>
/// <param name="level_type">"score", or anything else for jewels.</param>
/// <param name="level_goal">"0,75" for a score, "10,6;12,6" for six jewels each of kinds 10 and 12.</param>
/// <param name="level_init">The board's cells: column × 10 + row, and the kind of a jewel × 100.</param>
/// <param name="jewel_frequency">How likely a tray has no, one, two or three jewels.</param>
/// <param name="jewel_rate">How likely each kind of the goal comes, in the goal's order.</param>
/// <param name="jewel_limit">How many of each kind come at most.</param>
/// <param name="block_init">Ids of the first pieces, up to the first 0.</param>
public sealed record LevelData(
    int level_id, string level_type, int level_degree, string level_goal, IReadOnlyList<int> level_init, IReadOnlyList<float> jewel_frequency,
    IReadOnlyList<int> jewel_rate, IReadOnlyList<int> jewel_limit, IReadOnlyList<int> block_init, int map_id = 0)
{
    /// <summary>Of a kind, or as its weight. They are added up, and more would only be a slip.</summary>
    private const int most = 1_000_000;

    public bool IsScore => level_type == "score";

    /// <summary>What a score level asks for, in tenths of a line.</summary>
    public int ScoreGoal => Number(level_goal.Split(',')[1]);

    /// <summary>What a jewel level asks for.</summary>
    public IReadOnlyList<(eBlockAddition Kind, int Count)> Collections =>
        [.. level_goal.Split(';').Select(static goal => goal.Split(',')).Select(static goal => ((eBlockAddition)Number(goal[0]), Number(goal[1])))];

    /// <summary>Fails with a <see cref="System.Text.Json.JsonException"/> where one of them couldn't be played.</summary>
    /// <param name="levels">A list of levels.</param>
    public static IReadOnlyList<LevelData> Read(string levels, int map) => Json.ReadTable(levels, JourneyTables.Default, (LevelData[] all) => all.Select(level => level.IsSound()
        ? level with { map_id = map }
        : throw new FormatException($"level {level.level_id} can't be played")).ToArray());

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private bool IsSound() => level_init.All(static cell => cell >= 0)
        && (IsScore ? ScoreGoal > 0 : jewel_frequency.Count > 2 && jewel_rate.All(static rate => rate <= most)
            && Collections.Count <= Math.Min(jewel_rate.Count, jewel_limit.Count) && AreSound(Collections));

    /// <summary>Each asks for some of another kind.</summary>
    private static bool AreSound(IReadOnlyList<(eBlockAddition Kind, int Count)> goals) =>
        goals.All(static goal => goal.Count is > 0 and <= most && Enum.IsDefined(goal.Kind)) && goals.DistinctBy(static goal => goal.Kind).Count() == goals.Count;
}

/// <summary>A place on the path of the map screen.</summary>
/// <param name="level_id">Its place in the map. At the end of the path −2 leads on to the next map, −1 doesn't.</param>
public readonly record struct LevelParaData(int level_id, int map_id);
