/*
 * Tries every weapon in two ways and prints a row of a Markdown table for each. Play lets it fill
 * the trays of whole rounds, while Try gives it boards gathered beforehand from rounds of the
 * "random" weapon. Both get a fresh state from Begin and return the ForcedWeapon, whose counts and
 * times Print sums up. Static state is shared, so the rounds have to run one after another.
 */
using BlockGroupDifficult.ScriptDifficulty;
using BlockGroupDifficulty.ScriptDifficult;

namespace Patio.Game.Benchmarks;

/// <summary>
/// Prints how often each weapon finds what it seeks: in rounds in which it fills every tray, and on the boards of other
/// rounds, which nobody has smoothed for it. One that never does is broken.
/// </summary>
public static class WeaponTable
{
    /// <summary>
    /// In trays; it ends a round that the greedy hand would otherwise keep going.
    /// </summary>
    private const int longest = 200;

    /// <summary>The quickest counts, or a busy machine would tell of itself.</summary>
    private const int repeats = 5;

    /// <summary>Few shapes at first, later all that scripts know.</summary>
    private static readonly DifficultyBaseData early = new(
        [(1, 0.01f), (2, 0.01f), (3, 0.01f), (4, 0.01f), (5, 10), (6, 10), (7, 5), (8, 20), (12, 0.01f), (13, 0.01f), (14, 20), (15, 0.01f), (16, 10), (17, 0.01f),
            (18, 5), (19, 10), (91, 0.01f), (92, 0.01f)]);

    /// <summary>
    /// The range is a start and a count: 3 to 35, each with weight 5.
    /// </summary>
    private static readonly DifficultyBaseData late = new([.. Enumerable.Range(3, 33).Select(id => (id, 5f)), (91, 3), (92, 3)]);

    public static void Print(int rounds)
    {
        Console.WriteLine("| weapon | found it | as another | trays a round | found it on others' boards | ms there: half, 99 %, slowest |\n|---|---|---|---|---|---|");
        // Gathered once, so that all weapons face the same boards.
        var boards = Enumerable.Range(1, rounds).SelectMany(seed => Play(WeaponManager.GetWeaponWithIds("random"), seed).Boards).ToArray();
        foreach (var weapon in WeaponManager.Weapons)
        {
            var runs = Enumerable.Range(1, rounds).Select(seed => Play(weapon, seed)).ToArray();
            var tries = Enumerable.Range(0, repeats).Select(_ => Try(weapon, boards)).ToArray();
            // Each try starts from the same seed and boards, so the counts come from the first and
            // only the times from all five.
            var elsewhere = tries[0];
            double trays = runs.Sum(run => run.Times.Count);
            // Takes the fastest of the five tries for each board, then sorts. Of 200 boards, the
            // 99% mark is number 198, counted from 0.
            double[] times = [.. boards.Select((_, tray) => tries.Min(one => one.Times[tray])).Order()];
            Console.WriteLine($"| {weapon.WeaponName} | {runs.Sum(run => run.Successes) / trays:0.0%} | {runs.Sum(run => run.Fallbacks) / trays:0.0%} | {trays / rounds:0.0} "
                + $"| {(double)elsewhere.Successes / times.Length:0.0%}, {(double)elsewhere.Fallbacks / times.Length:0.0%} as another "
                + $"| {times[times.Length / 2]:0.00}, {times[times.Length * 99 / 100]:0.0}, {times[^1]:0.0} |");
        }
    }

    private static ForcedWeapon Play(BaseWeapon weapon, int seed)
    {
        var (state, offer) = Begin(weapon, seed);
        ScriptedRound round = new(state, ShapeTable.Current, ScoreSettings.Load(), StreakSettings.Load(), Surroundings.Random);
        var hand = Hand.Greedy(new(seed));
        round.Tray.Deal();
        // Time passes even when the hand finds no move, so that the round can come to its end.
        while (!round.Tray.IsOver && offer.Times.Count < longest)
        {
            if (hand.Choose(state.Board, round.Tray.Pieces) is { } move) round.Place(move.Piece, move.X, move.Y);
            round.Wait(1);
        }

        return offer;
    }

    private static ForcedWeapon Try(BaseWeapon weapon, IEnumerable<(int Tray, int[,] Board)> boards)
    {
        var (state, offer) = Begin(weapon, 1);
        foreach (var (tray, board) in boards)
        {
            (state.High.CreateBlockGroupStep, state.Board) = (tray, board);
            // Call -1 makes the weapon fill a new tray; 0 or 1 would only read from the last one.
            offer.GetBlockGroupID(-1);
        }

        return offer;
    }

    private static (RoundState State, ForcedWeapon Offer) Begin(BaseWeapon weapon, int seed)
    {
        // Comes before the random source and the platform are set, so that each run starts without
        // what the last one left.
        StaticState.Reset();
        Surroundings.Random = new(seed);
        PlatformBridge.Native = new DesktopSide();
        RoundState state = new(new() { isInNormalGame = true }, new() { gameState = RoundStage.Playing, newScoreTag = 1 }, TimeProvider.System);
        // Trays up to number 8 draw on the early weights, from 9 on the late ones.
        ForcedWeapon offer = new(weapon, state, static tray => tray <= 8 ? early : late, Surroundings.Random);
        state.Classic.Offer = offer;
        return (state, offer);
    }
}
