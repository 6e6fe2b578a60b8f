/*
 * Plays rounds in a row for one simulated player and reports on each. The constructor resets the
 * game's static state and wires up its parts; Play then runs PlayRound, which deals, lets the hand
 * choose and places until the tray is over, and Close writes the result into the records that the
 * next round starts from. Random numbers, clock and records sit in static members, so finish one
 * career before making the next.
 */
using HotFixTag.BaseDifficult;
using Tools;

namespace Patio.Game.Benchmarks;

/// <summary>
/// One player's rounds from the first one on, with the game's own rules, settings and records, so that chapters, best
/// scores and strategies work as they do for a real player.
/// </summary>
public sealed class Career
{
    /// <summary>Percent of the cells.</summary>
    private const int nearlyFull = 66;

    /// <inheritdoc cref="nearlyFull"/>
    private const int clearedAgain = 40;

    /// <summary>Some settings let nobody lose.</summary>
    private const int mostTrays = 3000;

    private const int roundsPerDay = 6;

    private readonly Calendar calendar = new();
    private readonly RoundState state;
    private readonly Hand hand;
    private readonly ScriptedRound round;
    private readonly TimedOffer offer;
    private readonly Turns turns;
    private readonly Gifts gifts;

    /// <summary>
    /// The order matters: the reset comes first, then random numbers, clock and settings, and only
    /// then the objects that are built from them. The hand gets its own generator from the same
    /// seed, so its draws don't shift those of the game.
    /// </summary>
    public Career(int seed, Func<Random, Hand> hand, params IEnumerable<string> settings)
    {
        StaticState.Reset();
        Surroundings.Random = new(seed);
        Surroundings.Clock = calendar;
        PlatformBridge.Native = new DesktopSide(settings);
        GameConfig.GetClassicScriptDifficultyData();
        RecordData.hData = new() { isInNormalGame = true };
        RecordData.lData = new() { gameState = 1, newScoreTag = 1, firstOpenAppDateTime = Surroundings.Now };
        state = RoundState.Current;
        this.hand = hand(new(seed));
        offer = new(OfferChoice.ForClassic());
        state.Classic.Offer = offer;
        round = new(state, ShapeTable.Current, ScoreSettings.Load(), StreakSettings.Load(), Surroundings.Random);
        round.Hooks.HasHoldSlot = () => true;
        gifts = new(state, Surroundings.Random);
        turns = new(round, gifts);

        // What was made until now has read the settings, which know only the usual size.
        GameConfig.GameModel = EventDataManger.Instance.getGameModel();
        GameConfig.chessRank = GameConfig.GameModel == GameConfig.NineModel ? 9 : 10;
    }

    /// <summary>What choosing each tray took so far.</summary>
    public IReadOnlyList<double> DealMilliseconds => offer.Milliseconds;

    /// <summary>
    /// Rounds are played only as the result is walked. Walking it again plays further rounds on the
    /// same records, numbered from 1 again.
    /// </summary>
    public IEnumerable<RoundReport> Play(int rounds)
    {
        for (var number = 1; number <= rounds; number++) yield return PlayRound(number);
    }

    private RoundReport PlayRound(int number)
    {
        RecordData.resetData(false, false);
        round.Tray.Clear();
        round.Score.setScore(0);
        offer.BeginRound();

        // Gifts counts over the whole career, so the round's share is the difference from these.
        var (chests, offers) = (gifts.Opened, gifts.Offers);
        var (trays, tinyPieces, greyTrays, pinches, comebacks, isPinched) = (0, 0, 0, 0, 0, false);
        Board dealtOn = default;
        Shape[] dealt = [];
        List<int> filled = [];
        void CountTray()
        {
            trays++;
            (dealtOn, dealt) = (state.Board, [.. round.Tray.Pieces.Select(piece => piece.Shape)]);
            filled.Add(dealtOn.Filled.Count);
            tinyPieces += dealt.Count(shape => shape.Count <= 2);
            if (!round.Tray.Pieces.All(round.Tray.Fits)) greyTrays++;
        }

        // Subscribed before the first deal, so that tray is counted too. The tray outlives the
        // round, so the handler is removed at the end, or it would go on counting in later rounds.
        round.Tray.Dealt += CountTray;
        round.Tray.Deal();
        while (!round.Tray.IsOver && trays < mostTrays)
        {
            IReadOnlyList<TrayPiece> pieces = round.Tray.Held is { } held ? [.. round.Tray.Pieces, held] : round.Tray.Pieces;
            // With nothing held, the first piece that fits nowhere is put aside, and the loop
            // starts over with the changed tray.
            if (round.Tray.Held is null && round.Tray.Pieces.FirstOrDefault(piece => !round.Tray.Fits(piece)) is { } stuck)
            {
                round.Tray.Hold(stuck);
                continue;
            }

            if (hand.Choose(state.Board, pieces) is not { } move)
            {
                if (!turns.MakeFit(pieces)) round.Wait(1);
                continue;
            }

            var lines = round.Place(move.Piece, move.X, move.Y).Lines.Count;
            round.Wait(1);
            gifts.Take(lines, round.Tray.Pieces.Count(round.Tray.Fits));
            var full = ((Board)state.Board).Filled.Count;
            var percent = full * 100 / state.Board.Length;
            // Two thresholds keep a board that hovers around one of them from counting again and
            // again. On 81 cells a pinch starts at 54 full ones (5400 / 81 = 66, rounded down) and
            // ends at 33 (3300 / 81 = 40).
            if (!isPinched && percent >= nearlyFull) (isPinched, pinches) = (true, pinches + 1);
            else if (isPinched && percent <= clearedAgain) (isPinched, comebacks) = (false, comebacks + 1);
        }

        round.Wait(1);
        round.Tray.Dealt -= CountTray;
        // Whether the tray was solvable is asked of the last tray and the board as they were when
        // it was dealt; the one lacking cell is sought on the final board, with the pieces left
        // over.
        return Close(new(state.High.classicScriptName is not "" and var script ? script : new RoundChoice(state).Current?.Name ?? "", number, trays, state.High.placedBlock.Count, state.High.score, state.High.newHightScore,
            state.High.rotateUserCount, gifts.Opened - chests, gifts.Offers - offers, state.High.starGetCount, tinyPieces, greyTrays, pinches, comebacks, Fits.Together(dealtOn, dealt),
            round.Tray.Pieces.SelectMany(turns.Ways).Any(shape => Solver.LacksOneCell(state.Board, shape)), state.Board.Length, filled,
            [.. state.High.classicModuleList.Zip(state.High.ClassicModuleChangePoint)], state.High.weaponUseCount));
    }

    /// <summary>What the end of a round does to the records.</summary>
    private RoundReport Close(RoundReport report)
    {
        if (state.High.scoreList.Count >= GameConfig.latelyScoreCount) state.High.scoreList.RemoveAt(0);
        state.High.scoreList.Add(state.High.oldScore);
        state.High.lastRoundTime = Surroundings.Now;
        TimeTools.GetLoginDay(istoday: true);
        offer.EndRound();
        state.Low.surverGameOverCout++;
        // The clock stands still during a round and moves only here. Five rounds of 120 pieces
        // take 7 minutes each, from 9:00 to 9:35; the sixth then skips 22 hours to 7:35 the next
        // day.
        calendar.Skip(report.Number % roundsPerDay == 0 ? TimeSpan.FromHours(22) : TimeSpan.FromMinutes(report.Minutes));
        return report;
    }

    /// <summary>
    /// A fixed start and UTC keep results independent of the machine's date and time zone.
    /// </summary>
    private sealed class Calendar : TimeProvider
    {
        private DateTimeOffset now = new(2030, 1, 1, 9, 0, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => now;

        public void Skip(TimeSpan time) => now += time;
    }
}
