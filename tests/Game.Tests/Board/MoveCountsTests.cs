/*
 * Plays scripted moves and compares the counters in the round's record with the amounts sent to
 * tasks, the events heard and the reports. Task amounts arrive through the static EventCenter and
 * are summed by type in one dictionary. Because listeners and records are static, state is reset
 * before and after each test. Most tests go through the Clear helper, which sets up and completes
 * a chosen number of lines in a single move.
 */
using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

/// <summary>What records, tasks and reports learn of moves.</summary>
public sealed class MoveCountsTests : IDisposable
{
    private readonly Dictionary<BonusUnlockType, int> tasks = [];

    public MoveCountsTests()
    {
        StaticState.Reset();
        // Amounts are added rather than replaced, so an event sent twice shows up as a wrong
        // total.
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (type, amount) => tasks[type] = tasks.GetValueOrDefault(type) + amount);
    }

    public void Dispose() => StaticState.Reset();

    /// <summary>The report of a level that opens with it names it already.</summary>
    [Fact]
    public void A_finished_round_counts_before_the_task_that_waited_for_it()
    {
        var round = Rounds.NewState();
        (round.High.BonusGuideState, round.Hooks.BonusTaskRuns) = (1, static () => true);
        var told = 0;
        // The counter is read at the moment the event arrives. Were it raised only afterwards,
        // told would stay 0 and the test would fail.
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (_, _) => told = round.High.unlockBonusItemRound);

        BonusTasks.CountRound(round);

        Assert.Equal(1, told);
    }

    [Fact]
    public void Lines_and_combos_of_a_round()
    {
        Heard heard = new(EventId.Clear, EventId.Combo);
        var round = Rounds.New();
        round.Tray.Deal();
        var high = round.State.High;
        (high.WeaponType, high.showStarScore) = (6, 0);

        // Nine moves, four of which clear: the 2nd, 5th, 7th and 9th, with 2 + 3 + 4 + 5 = 14
        // lines. The numbers below follow from this order.
        foreach (var lines in new[] { 0, 2, 0, 0, 3, 0, 4, 0, 5 }) Clear(round, lines);

        Assert.Equal((14, 2, 2, 4), (high.eliminateNumber, high.FirstEliminateBlock, high.PlaceBlockFirstClear, high.sumClearCount));
        Assert.Equal((4, 9), (high.currentEliminateinterval, high.currentEliminatePlace));
        // These lists hold the number of the move, counted from 1: three lines fell in move 5,
        // four in move 7, five in move 9.
        Assert.Equal([[5], [7], [9]], new[] { high.CurrentRoundCombo3Id, high.CurrentRoundCombo4Id, high.CurrentRoundCombo5Id });
        Assert.Equal((4, 3, 4), (high.roundComboCount, high.roundCombo3Count, round.State.Low.leftComboCount));
        Assert.Equal((1, 1, 1, 1), (high.goodNumber, high.awesomeNumber, high.excellentNumber, high.fantasticNumber));
        Assert.True(high.Combo3Success);
        // Four moves clear two lines or more, yet Combo is heard three times, as often as three
        // lines or more are cleared.
        Assert.Equal((4, 3), (heard.Count(name => name == "Clear"), heard.Count(name => name == "Combo")));
        Assert.Equal((14, 14, 3, 3), (tasks[BonusUnlockType.TotalClearCount], tasks[BonusUnlockType.ClassicJourneyTotalClearLine],
            tasks[BonusUnlockType.TotalComboCount], tasks[BonusUnlockType.RoundComboCount]));

        // The older formula: 40 for one line, 120 for two, 240, 400, 600 and so on, with the cells.
        const int old = 5 + 2 + 3 + 4 + 5 + 80 * (3 + 6 + 10 + 15);
        // The first five numbers are cells: five single tiles for the moves without a line, then
        // columns of two to five. 3, 6, 10 and 15 are n(n + 1) / 2 for two to five lines; times 40
        // they give the amounts above, and the factor 80 takes each twice. In all 19 + 2720 =
        // 2739.
        Assert.Equal((old, old, old), (high.oldScore, high.specialScore, high.showStarScore));
    }

    [Theory]
    [InlineData(new[] { 1, 1 }, 0)]
    [InlineData(new[] { 1, 1, 1 }, 1)]
    [InlineData(new[] { 2 }, 0)]
    [InlineData(new[] { 3 }, 1)]
    public void The_board_shakes_beyond_the_limit_of_streaks_and_from_that_of_combos_on(int[] moves, int shakes)
    {
        Heard heard = new(EventId.ChessShake);
        var round = Rounds.New();
        // The two limits compare differently: a streak of 2 stays still and 3 shakes, whereas a
        // combo shakes as soon as it reaches 3 lines.
        round.Hooks.PraiseLimits = () => new(StreakShake: 2, ComboShake: 3);
        round.Tray.Deal();

        foreach (var lines in moves) Clear(round, lines);

        Assert.Equal(shakes, heard.Count);
    }

    [Fact]
    public void A_star_counts_once()
    {
        var heard = new Heard().Numbers(EventId.GetStar);
        var round = Rounds.New();
        round.Tray.Deal();
        round.State.Board[0, 0] = 101;

        // The star must survive the set-up, hence keep. The second move starts from a wiped board
        // and must not report the star again.
        Clear(round, 1, keep: true);
        Clear(round, 1);

        Assert.Equal(["GetStar 1"], heard);
        Assert.Equal((1, 1), (round.State.High.starGetCount, tasks[BonusUnlockType.TotalGetStarCount]));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Tasks_for_lines_and_pieces_count_in_daily_levels_and_not_in_Journey(bool isJourney, int counted)
    {
        using Player player = new();
        // Listens again once the Player exists. If the constructor's listener were still heard,
        // each amount would count twice and the 1 expected at the end would be 2.
        EventCenter.AddListener<BonusUnlockType, int>(EventId.TriggerBonusStatisticalData, (type, amount) => tasks[type] = tasks.GetValueOrDefault(type) + amount);
        var level = Rounds.New(Rounds.NewState(isJourney ? Rounds.Journey : Rounds.Daily));
        level.State.FillRow(0, open: 3);
        // The square covers x = 7 to 9 and y = 0 to 2, so it fills the three open cells of row 0
        // and clears one line.
        level.Place(Rounds.Piece(ShapeTable.LargeSquare), 7, 2);

        Assert.All(
            [
                BonusUnlockType.TotalClearCount, BonusUnlockType.RoundClearCount, BonusUnlockType.TotalPlaceBlockGroupCount,
                BonusUnlockType.RoundPlaceBlockGroupCount, BonusUnlockType.TotalUse3x3BlockCount,
            ],
            task => Assert.Equal(counted, tasks.GetValueOrDefault(task)));
        Assert.Equal(1, tasks[BonusUnlockType.ClassicJourneyTotalClearLine]);
    }

    [Fact]
    public void A_piece_that_fitted_nowhere_is_rescued_by_placing_it()
    {
        Heard heard = new(EventId.UnlockGrayBlockGroup);
        var round = Rounds.New(offer: new FixedOffer(1, 19, 1));
        round.State.High.chessData = BoardPicture.Read(BoardPicture.Crowded);
        round.Tray.Deal();
        // The order matters: the tray is dealt while the large piece has no room, and the board is
        // emptied only then, so that it can be placed after all.
        Array.Clear(round.State.Board);

        // Positions run from -1 to 1, which puts the pieces at x = 0, 3 and 6 without overlap. The
        // copy is needed because placing a piece changes the tray.
        foreach (var piece in round.Tray.Pieces.ToArray()) round.Place(piece, 3 * (piece.Position + 1), 5);

        Assert.Single(heard);
        Assert.Equal((1, 1), (round.State.High.unavailableBlockCount, tasks[BonusUnlockType.RoundUnlockGrayBlockCount]));
    }

    /// <summary>All its pieces lie there from the beginning, so that most fit only later.</summary>
    [Fact]
    public void Nobody_rescues_pieces_in_a_bonus_level()
    {
        Heard heard = new(EventId.UnlockGrayBlockGroup);
        var level = Rounds.New(Rounds.NewState(static state => new BonusMode(state, new() { blockGroupIdPos = [[ShapeTable.LargeSquare]] })));
        level.State.High.bonusChessData = BoardPicture.Read(BoardPicture.Crowded);
        level.Tray.Deal();
        // The same course as in the test before, on the board of the bonus level: a piece without
        // room when dealt gets room later, but no event may follow.
        Array.Clear(level.State.Board);

        level.Place(level.Tray.Pieces[0], 3, 5);

        Assert.Empty(heard);
    }

    [Fact]
    public void Journey_tells_of_one_kind_of_goal_a_move_and_forgets_only_its_own_marks()
    {
        var heard = new Heard().Numbers(EventId.Journey_apple_collect, EventId.Journey_gem_collect);
        var round = Rounds.New(Rounds.NewState(Rounds.Journey));
        // Passes on what the score collects, as the harvest counts kinds without the 100 that
        // board codes carry.
        round.Score.SetCollectionCountEvent += code => ((JourneyMode)round.State.Mode).Harvest.Add((ZaroRivi.Block.eBlockAddition)(code - 100));

        var high = round.State.High;
        high.journeyRandomShowCollectionId[2] = [0, 121];
        high.randomShowStarId[2] = 0;
        (round.State.Board[0, 0], round.State.Board[1, 0], round.State.Board[2, 0]) = (121, 121, 110);
        // Row 0 holds two cells of 121 and one of 110. Only the pair is told of, with its number,
        // and the move without a line that follows adds nothing.
        Clear(round, 1, keep: true);
        Clear(round, 0);

        Assert.Equal(["Journey_apple_collect 2"], heard);
        Assert.Equal([2], high.journeyEliminateGoalSequence);
        Assert.Equal((0, 1), (high.journeyRandomShowCollectionId.Count, high.randomShowStarId.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_kind_of_shape_is_counted_when_it_is_dealt(bool isJourney)
    {
        RecordData.HighFrequencyData record = new();
        for (var id = 1; id <= 92; id++) DealtCounts.Count(record, id, isJourney);

        int[] classic = [record.MiniBlockNum, record.BigCubeNum, record.LBlockNum, record.TBlockNum, record.ZBlockNum, record.LongBlockNum, record.UBlockNum, record.RectBlockNum];
        int[] journey =
        [
            record.JourneyMiniBlockNum, record.JourneyBigCubeNum, record.JourneyLBlockNum, record.JourneyTBlockNum,
            record.JourneyZBlockNum, record.JourneyLongBlockNum, record.JourneyUBlockNum, record.JourneyRectBlockNum,
        ];
        // The numbers add up to 30, so at least 62 of the 92 ids raise none of these counters. The
        // counters of the other mode must stay at 0.
        Assert.Equal([7, 1, 4, 4, 4, 4, 4, 2], isJourney ? journey : classic);
        Assert.All(isJourney ? classic : journey, count => Assert.Equal(0, count));
    }

    [Fact]
    public void Milestones_are_reported()
    {
        using Player player = new();
        var round = Rounds.New();
        var high = round.State.High;
        for (var record = 0; record <= 7; record++)
        {
            high.sumCount = record;
            /// <summary>
            /// Taken back on each pass, so that every addition of points meets a round that has no
            /// new record yet.
            /// </summary>
            high.newHightScore = false;
            round.Score.addScore(1000);
        }

        // The four tiles below bring the count to 99, 100, 101 and 102; only the hundredth is
        // reported.
        high.sumPlaceBlockCount = 98;
        round.Tray.Deal();
        for (var y = 0; y < 4; y++) round.Place(Rounds.Piece(1), 0, y);

        // Eight records are tried, but six reports come: the first and last of the numbered ones
        // are 1 and 6.
        Assert.Equal(
            ["bestscore_1th", "bestscore_2th", "bestscore_3th", "bestscore_4th", "score", "bestscore_6th", "placeblock_100"],
            player.Events.Where(report => report is { Channel: "AF" } && report.Name.StartsWith("round", StringComparison.Ordinal))
                .Select(report => report.Name[(report.Name.IndexOf("over_", StringComparison.Ordinal) + 5)..]));
    }

    /// <summary>Completes so many lines with a column of tiles on the right, one without any line.</summary>
    private static void Clear(ScriptedRound round, int lines, bool keep = false)
    {
        // With keep, special cells put down beforehand stay, since Math.Max below replaces only
        // empty ones. Column 9 must then be free where the piece goes.
        if (!keep) Array.Clear(round.State.Board);
        for (var y = 0; y < lines; y++)
        {
            for (var x = 0; x < 9; x++) round.State.Board[x, y] = Math.Max(round.State.Board[x, y], 1);
        }

        // Ids of upright pieces, indexed by the number of lines: 3 is two cells high, 5 three, 7
        // four and 18 five. Hence lines must lie between 0 and 5. The piece is placed by its top
        // cell at y = lines - 1 and reaches down to row 0; for no lines a single tile lands at (9,
        // 0).
        int[] columns = [1, 1, 3, 5, 7, 18];
        round.Place(Rounds.Piece(columns[lines]), 9, Math.Max(lines - 1, 0));
    }
}
