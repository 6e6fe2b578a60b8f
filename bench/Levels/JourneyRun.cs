using HotFixTag.Journey;

namespace Patio.Game.Benchmarks;

/// <summary>One try at a Journey level by the game's own rules, without turns and second chances.</summary>
public static class JourneyRun
{
    private const int tooLong = 400;
    private const int mostTries = 50;

    /// <summary>Lets players of a kind try a level: how many win it, 0 to 1, and how many pieces half of the winners need.</summary>
    /// <param name="count">The levels of its map. Scripts go by them.</param>
    /// <param name="settings">Files that lie over the shipped settings.</param>
    public static (double Wins, int Pieces) Play(LevelData level, Func<Random, Hand> player, int tries, int count = 1, int firstSeed = 1, params IReadOnlyList<string> settings)
    {
        var won = Enumerable.Range(firstSeed, tries).Select(seed => Play(level, seed, player, count, settings)).Where(static run => run.IsWon).Select(static run => run.Pieces).Order().ToArray();
        return ((double)won.Length / tries, won.ElementAtOrDefault(won.Length / 2));
    }

    /// <summary>How often players of a kind try a level until they have won it, in order. Who has lost several times gets kinder pieces.</summary>
    public static int[] CountTries(LevelData level, Func<Random, Hand> player, int players, int count = 1, params IReadOnlyList<string> settings) =>
        [.. Enumerable.Range(1, players).Select(who => CountTries(level, who, player, count, settings)).Order()];

    private static int CountTries(LevelData level, int who, Func<Random, Hand> player, int count, IReadOnlyList<string> settings)
    {
        for (var (losses, degree) = (0, 0); ; losses++)
        {
            if (Play(level, who * mostTries + losses, player, count, settings, losses, degree).IsWon || losses + 1 == mostTries) return losses + 1;
            degree = RecordData.hData.journeyLevelDegree;
        }
    }

    private static (bool IsWon, int Pieces) Play(
        LevelData level, int seed, Func<Random, Hand> player, int count, IReadOnlyList<string> settings, int losses = 0, int degree = 0)
    {
        StaticState.Reset();
        Surroundings.Random = new(seed);
        PlatformBridge.Native = new DesktopSide(settings);
        GameConfig.EntryGameInitData();
        (RecordData.hData, RecordData.lData) = (
            new() { journeyLoseCount = losses, journeyLevelDegree = degree }, new() { gameState = RoundStage.Playing, newScoreTag = 1 });
        RecordData.RestRound();
        RecordData.lData.gameState = RoundStage.Playing;
        RecordData.hData.isNewJourneyGame = true;

        // Goals are measured by what a line is worth.
        var scoring = ScoreSettings.Load();
        var (state, high) = (RoundState.Current, RecordData.hData);
        JourneyGoal goal = new(high);
        JourneyMode mode = new(state, goal, new Jewels(high, Surroundings.Random), level)
        {
            Offer = OfferChoice.ForJourney(new()
            {
                Progress = () => goal.GetLevelProgress(),
                ShiftedProgress = goal.GetFuuuProgress,
                Degree = () => level.level_degree,
                Index = () => level.level_id,
                Count = () => count,
            }),
        };
        state.Enter(mode);
        foreach (var (x, y, code) in LevelCells.Read(level.level_init)) state.Board[x, y] = code;
        goal.Set(level);
        mode.Offer.BeginRound();

        ScriptedRound round = new(state, ShapeTable.Current, scoring, StreakSettings.Load(), Surroundings.Random);
        round.Hooks.HasHoldSlot = () => mode.HasHoldSlot;
        round.Score.SetCollectionCountEvent += goal.Collect;
        var hand = player(new(seed));
        round.Tray.Deal();
        for (var moves = 0; !round.Tray.IsOver && !goal.IsMet && moves < tooLong; moves++)
        {
            if (hand.Choose(state.Board, [.. round.Tray.All]) is { } move) round.Place(move.Piece, move.X, move.Y);
            else if (round.Tray.MustHold) round.Tray.Hold(round.Tray.Pieces[0]);

            // Points of a clear come late, and so does the end.
            round.Wait(1);
        }

        return (goal.IsMet, high.journeyPlaceCount);
    }
}
