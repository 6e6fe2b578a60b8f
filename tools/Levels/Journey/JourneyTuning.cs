using HotFixTag.Journey;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>
/// Finds what a Journey level asks for and how kind its pieces are, by having it played. The first levels are for everybody. Then
/// it gets harder in waves: each fifth level is the hard one, and a breather comes after it. Where a medal waits, the pieces come
/// with little help, so that whoever takes care wins it and whoever doesn't comes back for it.
/// </summary>
internal static class JourneyTuning
{
    private const int everybody = 5;
    private const int wave = 5;

    /// <summary>Offers differ from every second degree on.</summary>
    private static readonly int[] degrees = [1, 3, 5, 7, 9];

    /// <summary>Those of the medals, where pieces come with less and less help.</summary>
    private static readonly int[] medalDegrees = [7, 9, 11];

    private static readonly IReadOnlyList<JourneyItem> maps = JourneyMap.Read(Assets.Text("JourneyPara")).journey;

    public static LevelData Tune(JourneyIdea idea)
    {
        if (idea.Number >= everybody && HasMedal(idea)) return TuneMedal(idea);
        var (wins, pieces) = (Wins(idea.Number), Pieces(idea.Number));
        if (idea.Number < everybody) return Find(idea, degrees[0], wins, pieces, tries: 150).Level;

        // A rough look at all degrees tells which one makes the level as long and as hard as it should be.
        var degree = degrees.MinBy(degree =>
        {
            var found = Find(idea, degree, wins, 2 * pieces, tries: 40);
            return Math.Abs(found.Pieces - pieces) + 100 * Math.Abs(found.Wins - wins);
        });
        return Find(idea, degree, wins, 2 * pieces, tries: 200).Level;
    }

    private static bool HasMedal(JourneyIdea idea) =>
        maps[idea.Map].Medals(JourneyIdea.InMap, static wrong => throw wrong).ContainsKey(idea.Number % JourneyIdea.InMap);

    /// <summary>
    /// One careless player in five wins, nine greedy ones in ten, and nobody sits there for long: of two ways to be so hard the
    /// shorter one is taken.
    /// </summary>
    private static LevelData TuneMedal(JourneyIdea idea)
    {
        const int tries = 250;
        const double careless = 0.2;
        const double greedy = 0.9;
        const int pieces = 70;

        // What the same level may differ by when others try it.
        const double chance = 0.03;

        return medalDegrees.Select(degree =>
        {
            var level = idea.Ask(Largest(idea, IsFair), degree);
            var run = JourneyRun.Play(level, Hand.Greedy, tries);
            var distance = Math.Abs(JourneyRun.Play(level, Hand.Careless, tries).Wins - careless) + Math.Max(greedy - run.Wins, 0);

            // A little off is as good, far off is no way.
            return (Level: level, Cost: run.Pieces + 1000 * distance * distance);

            bool IsFair(int goal)
            {
                var asked = idea.Ask(goal, degree);
                return JourneyRun.Play(asked, Hand.Greedy, tries) is { Wins: >= greedy - chance, Pieces: <= pieces } && JourneyRun.Play(asked, Hand.Careless, tries).Wins >= careless - chance;
            }
        }).MinBy(static found => found.Cost).Level;
    }

    /// <summary>How many careless players should win, 0 to 1.</summary>
    private static double Wins(int number)
    {
        if (number < everybody) return 0.99;
        var way = (number - everybody) / (3d * JourneyIdea.InMap - 1 - everybody);
        double[] change = [0.1, 0.02, 0, -0.03, -0.09];
        return Math.Clamp(0.76 - 0.31 * way + change[number % wave], 0.35, 0.82);
    }

    /// <summary>How many pieces a level should take, at three and a half seconds each.</summary>
    private static int Pieces(int number) => number < everybody ? 14 + 2 * number : 28 + number % wave * 3 + number / 10;

    /// <summary>The largest goal that enough careless players reach, and nearly everybody who looks ahead.</summary>
    private static (LevelData Level, double Wins, int Pieces) Find(JourneyIdea idea, int degree, double wins, int pieces, int tries)
    {
        var goal = Largest(idea, goal =>
        {
            var level = idea.Ask(goal, degree);
            var careful = JourneyRun.Play(level, Hand.LookAhead, tries / 4);
            return careful.Wins >= 0.95 && careful.Pieces <= pieces && JourneyRun.Play(level, Hand.Careless, tries).Wins >= wins;
        });
        var found = idea.Ask(goal, degree);
        return (found, JourneyRun.Play(found, Hand.Careless, tries).Wins, JourneyRun.Play(found, Hand.LookAhead, tries / 4).Pieces);
    }

    private static int Largest(JourneyIdea idea, Func<int, bool> isFair)
    {
        var (low, high) = (idea.Least, idea.Most);
        while (low < high)
        {
            var goal = (low + high + 1) / 2;
            if (isFair(goal)) low = goal;
            else high = goal - 1;
        }

        return low;
    }
}
