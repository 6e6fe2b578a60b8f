/*
 * Follows a single move from its acceptance to its result: the order of events, what the record
 * notes, the praise chosen and how tutorial, Journey, daily and bonus modes differ. Most tests
 * open a gap at the right end of some rows and place a piece that fits it. The shared round offers
 * piece 4, a lying row of three, again and again. Static state is reset after each test.
 */
using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

public sealed class MoveTests : IDisposable
{
    private readonly ScriptedRound round = Rounds.New(offer: new FixedOffer(4));

    private RecordData.HighFrequencyData High => round.State.High;

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void Everybody_hears_of_a_clearing_move_in_the_same_order()
    {
        round.Tray.Deal();
        for (var y = 0; y < 3; y++) round.State.FillRow(y, open: 1);
        // Only one piece stays, so that placing it empties the tray and the next deal falls within
        // the same move.
        foreach (var piece in round.Tray.Pieces.Skip(1).ToArray()) round.Tray.Remove(piece);
        round.Wait(1);
        // Listening starts only now, which keeps the events of the deal and the removals out of
        // the list.
        var heard = new Heard(EventId.Place_block_in_board, EventId.BlockCountChange, EventId.Clear, EventId.Combo, EventId.ChangeScore,
            EventId.CreateBlockGropu, EventId.PlacedBlockGroup).Numbers(EventId.ContinuousClear, EventId.ClearCount);
        EventCenter.AddListener<int, int, int>(EventId.DifficultPutBlockGroup, (id, x, y) => heard.Add($"lands {id} {x} {y}: {round.State.Board[x, y]}"));
        // The count shows the moment: "landed" comes when the three new pieces already lie in the
        // tray, while "lands" comes before the clear and finds 0 on the board.
        EventCenter.AddListener<int, int, int>(EventId.PutBlockGroup, (id, x, y) => heard.Add($"landed {id} {x} {y}: {round.Tray.Pieces.Count}"));

        // Turned upright, it is still the piece that was dealt.
        var last = round.Tray.Pieces[0];
        // At counts from 0, so this is the shape with id 5, an upright column of three. The events
        // must nevertheless name 4.
        last.Turn(Rounds.Shapes.At(4), 1);
        var result = round.Place(last, 9, 2);

        Assert.Equal(
        [
            "Place_block_in_board", "BlockCountChange", "lands 4 9 2: 0", "Clear", "Combo", "ContinuousClear 1", "ClearCount 3", "ChangeScore",
            "CreateBlockGropu", "landed 4 9 2: 3", "PlacedBlockGroup",
        ], heard);
        Assert.Equal((Praise.Combo, 3, 30), (result.Praise, result.Lines.Count, result.Cleared.Count));
        Assert.Equal(1, High.roundComboCount);
    }

    [Fact]
    public void Pieces_are_written_down_as_they_were_dealt()
    {
        round.Tray.Deal();
        round.Place(Rounds.Piece(7), 0, 9);
        High.InterveneTag = true;
        round.Place(Rounds.Piece(19), 3, 9);

        // The minus marks the piece placed while InterveneTag was set; the plain list beside it
        // keeps the id without a sign. The 13 cells are 4 + 9.
        Assert.Equal("7,-19", High.placeBlockType);
        Assert.Equal([7, 19], High.placedBlock);
        Assert.Equal((2, 13), (High.sumPlaceBlockCount, High.placeBlockCount));
    }

    [Theory]
    [InlineData(new[] { 1, 1 }, Praise.Streak, 2)]
    [InlineData(new[] { 2 }, Praise.Combo, 1)]
    [InlineData(new[] { 1 }, Praise.Score, 1)]
    [InlineData(new[] { 1, 0 }, Praise.None, 0)]
    [InlineData(new[] { 1, 0, 1 }, Praise.Score, 1)]
    public void Streaks_are_praised_before_combos_and_single_lines_only_show_their_points(int[] lines, Praise praise, int streak)
    {
        round.Tray.Deal();
        MoveResult? last = null;
        foreach (var count in lines)
        {
            // Wiping the board before each move leaves the streak alone, as it lives in the
            // record. A move without a line ends it: 1, 0, 1 gives a streak of 1 again.
            Array.Clear(round.State.Board);
            for (var y = 0; y < count; y++) round.State.FillRow(y, open: 1);
            last = round.Place(Rounds.Piece(count == 2 ? 3 : 1), 9, Math.Max(count - 1, 0));
        }

        Assert.Equal((praise, streak), (last!.Praise, last.Streak));
    }

    [Theory]
    [InlineData(false, Praise.None, 0)]
    [InlineData(true, Praise.Combo, 1)]
    public void Journey_praises_combos_and_shakes_only_with_effects(bool hasEffects, Praise praise, int combos)
    {
        using Player player = new("""{"topics": {"TOPIC": {"roundstart_hint_show_strategy": "{\"journey_effect\":EFFECT}"}}}"""
            .Replace("TOPIC", GameConfig.BESTSCORE_TOPIC_ID).Replace("EFFECT", hasEffects ? "1" : "0"));
        Heard shakes = new(EventId.ChessShake);
        var journey = Rounds.New(Rounds.NewState(Rounds.Journey));
        // With the limit at two lines this move would shake the board, so the missing shake
        // without effects is due to the mode alone.
        journey.Hooks.PraiseLimits = static () => new(ComboShake: 2);
        for (var y = 0; y < 2; y++) journey.State.FillRow(y, open: 1);

        Assert.Equal(praise, journey.Place(Rounds.Piece(3), 9, 1).Praise);
        Assert.Equal((combos, combos), (journey.State.High.roundComboCount, shakes.Count));
    }

    [Fact]
    public void Daily_levels_have_words_for_several_lines_but_no_points()
    {
        using Player player = new();
        var daily = Rounds.New(Rounds.NewState(Rounds.Daily));
        for (var y = 0; y < 2; y++) daily.State.FillRow(y, open: 1);

        Assert.Equal(Praise.Combo, daily.Place(Rounds.Piece(3), 9, 1).Praise);
        Assert.False(daily.State.Mode.ShowsPoints);
    }

    [Fact]
    public void The_tutorial_counts_nothing_and_may_refuse_a_place()
    {
        round.Tray.Deal();
        round.State.Low.gameState = 0;
        round.State.FillRow(0, open: 3);
        // Built from the parts of the round, so that Accept and Resolve can be called one by one
        // instead of through Place.
        MoveRules moves = new(round.State, round.Tray, round.Score, new(round.Score, BlockManager.Instance.BlockTypeDatas), round.Streak);
        round.Hooks.LessonAllows = place => place.X == 7;
        var piece = round.Tray.Pieces[0];

        // There is room at (6, 5), so the refusal comes from the lesson alone.
        Assert.False(moves.Accept(piece.At(6, 5)));
        Assert.True(moves.Accept(piece.At(7, 0)));
        moves.Resolve(piece.At(7, 0));
        round.Wait(2);

        Assert.DoesNotContain(piece, round.Tray.Pieces);
        // The three cells complete row 0, which clears even in the tutorial, while points, streak
        // and piece count stay 0.
        Assert.All(round.State.Board.Cast<int>(), code => Assert.Equal(0, code));
        Assert.Equal((0, 0, 0), (High.score, High.ContinuedClearCount, High.sumPlaceBlockCount));
    }

    [Fact]
    public void A_bonus_board_takes_fillers_and_gives_no_points()
    {
        var bonus = Rounds.New(Rounds.NewState(static state => new BonusMode(state, new())));
        bonus.State.FillRow(0, open: 1);

        bonus.Place(Rounds.Piece(3), 9, 1);
        bonus.Wait(1);

        // The column of two fills (9, 1) and (9, 0). Row 0 clears, and the cell left above it
        // holds 1000 instead of the usual 1.
        Assert.Equal((1000, 0), (bonus.State.High.bonusChessData[9, 1], bonus.State.High.bonusChessData[9, 0]));
        Assert.Equal((0, 0), (bonus.State.High.score, bonus.State.High.sumClearCount));
    }
}
