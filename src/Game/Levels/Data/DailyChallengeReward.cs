using System.Globalization;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>What daily levels bring.</summary>
/// <param name="Days">For the first of a month, the second and so on: what its jars hold, "kind,number" with ";" between them.</param>
/// <param name="Medals">From the lowest to the highest.</param>
/// <param name="Crown">For a month in which every day was won.</param>
public sealed record DailyChallengeReward(IReadOnlyList<string> Days, IReadOnlyList<DailyMedal> Medals, DailyGift Crown)
{
    /// <summary>The calendar has no room for more.</summary>
    private const int mostMedals = 3;

    public static DailyChallengeReward Load() => LevelTable.Read(GameConfig.DailyChallengeLevelReward, static (DailyChallengeReward reward) =>
    {
        for (var day = 1; day <= reward.Days.Count; day++) reward.Jars(day);
        return reward with { Medals = [.. reward.Medals.Take(mostMedals)] };
    });

    /// <summary>How many turns the jars of a day hold, in the order in which they are opened.</summary>
    public IReadOnlyList<int> Jars(int day) =>
        [.. (Days.ElementAtOrDefault(day - 1) ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static jar => Math.Max(0, int.Parse(jar.Split(',')[^1], CultureInfo.InvariantCulture)))];
}

/// <param name="Days">Won days of a month. More than it has means all of them.</param>
public sealed record DailyMedal(int Days, DailyGift Gift);

/// <param name="Type">"props" for turns of pieces, "coins" for coins.</param>
public sealed record DailyGift(string Type, int Num)
{
    /// <summary>No gift takes anything away.</summary>
    public int Num { get; } = Math.Max(0, Num);
}
