using HotFixTag.Journey;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>
/// Finds what a Journey level asks for and how hard its pieces are, by having it played. Whoever finds the best place for each
/// piece wins most levels at the first try, fewer from map to map, and one in two where a medal waits. It goes in waves: each fifth
/// level is the hard one, and a breather comes after it. Whoever also thinks of the next piece must win nearly always, so that
/// nobody needs luck.
/// </summary>
internal static class JourneyTuning
{
    private const int tries = 160;

    /// <summary>Others than those by which the tables are made, which so tell the truth.</summary>
    private const int firstSeed = 100_000;

    private const double medal = 0.5;
    private const double careful = 0.9;

    /// <summary>Four and a half minutes. Nothing may drag on.</summary>
    private const int mostPieces = 77;

    /// <summary>What comes out is a little easier for others than for those by whom it was found.</summary>
    private static readonly double[] winsOfMap = [0.9, 0.78, 0.66];

    private static readonly double[] waveOfWins = [0.05, 0.02, 0, -0.02, -0.05];
    private static readonly int[] waveOfPieces = [38, 43, 48, 53, 60];

    private static readonly IReadOnlyList<JourneyItem> maps = JourneyMap.Read(Assets.Text("JourneyPara")).journey;

    public static LevelData Tune(JourneyIdea idea)
    {
        PlatformBridge.Native = new DesktopSide();
        var degrees = JourneyDesigns.Load().Degrees
            .Where(degree => degree.ConfigName == idea.Pieces || degree.ConfigName.StartsWith(idea.Pieces + "-", StringComparison.Ordinal))
            .Select(static degree => degree.Range.From).ToArray();
        if (degrees.Length == 0) throw new FormatException($"The settings know no pieces \"{idea.Pieces}\"");
        return idea.Amount is { } amount ? idea.Ask(amount, degrees[0]) : degrees.SelectMany(degree => Try(idea, degree)).MinBy(static tried => tried.Fault).Level;
    }

    /// <summary>Closes in on the largest goal that enough players reach, and tells of each on the way how far it is from what it should be.</summary>
    private static IEnumerable<(LevelData Level, double Fault)> Try(JourneyIdea idea, int degree)
    {
        var (wins, pieces) = (Wins(idea), waveOfPieces[idea.Number % waveOfPieces.Length]);
        for (var (low, high) = (idea.Least, idea.Most); low <= high;)
        {
            var goal = (low + high) / 2;
            var level = idea.Ask(goal, degree);
            var greedy = JourneyRun.Play(level, Hand.Greedy, tries, firstSeed: firstSeed);
            var luck = Math.Max(careful - JourneyRun.Play(level, Hand.LookAhead, tries / 2, firstSeed: firstSeed).Wins, 0);

            // One player in twenty weighs as much as ten pieces.
            yield return (level, 200 * Math.Abs(greedy.Wins - wins) + 500 * luck + Math.Abs(greedy.Pieces - pieces));
            if (greedy.Wins >= wins && greedy.Pieces <= mostPieces && luck == 0) low = goal + 1;
            else high = goal - 1;
        }
    }

    private static double Wins(JourneyIdea idea)
    {
        var hasMedal = maps[idea.Map].Medals(JourneyIdea.InMap, static wrong => throw wrong).ContainsKey(idea.Number % JourneyIdea.InMap);
        return hasMedal ? medal : winsOfMap[idea.Map] + waveOfWins[idea.Number % waveOfWins.Length];
    }
}
