/*
 * Checks when a hint plan proposes a move, shows it and takes it back, with time passed by hand
 * instead of a running game. The constructor lays three rows with a gap and a tray whose middle
 * piece fills it, and gives both to the plan. A test calls Begin, lets time pass with Step and
 * tells of moves with Pick and Place. What the plan announces is gathered in one list, where null
 * means that the hint has gone.
 */
using HotFixTag.EventSystem;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class HintPlanTests : IDisposable
{
    private const int Upright = 5;

    private readonly Player player = new();
    private readonly ScriptedRound round = Rounds.New();
    private readonly List<Hint?> seen = [];
    private readonly HintPlan plan;

    public HintPlanTests()
    {
        // Leaves (9, 0), (9, 1) and (9, 2) open, so that a line of three standing upright
        // completes three rows at once.
        for (var y = 0; y < 3; y++) round.State.FillRow(y, open: 1);
        // An entry begins with the id of a shape and ends with its place, from -1 to 1. Restore
        // comes after it, so that the tray holds these pieces before the plan sees it.
        round.State.High.bottomBlock = ["1&1&-1", $"{Upright}&1&0", "19&1&1"];
        round.Tray.Restore();
        plan = new(round.State, round.Tray, HintSettings.Kinds.ToDictionary(static kind => kind.Kind, static _ => new HintSettings(IsOn: true, IdleTime: 5, HoldIdleTime: 2)));
        plan.Changed += seen.Add;
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void Who_waits_sees_the_best_move_until_he_moves()
    {
        plan.Begin();
        // 4.9 falls short of the IdleTime of 5, and the next step brings it to 5.1.
        plan.Step(4.9f);
        Assert.Empty(seen);

        plan.Step(0.2f);
        var hint = seen.Single()!;
        Assert.Equal((VudeHintType.Combo, Upright), (hint.Kind, hint.Piece.Id));
        Assert.Equal([(9, 0), (9, 1), (9, 2)], hint.Spot.Places.Order());

        plan.Place(hint.Spot.X, hint.Spot.Y);
        Assert.Null(seen[^1]);
        Assert.Contains("Topic combohint_correct", player.Reports);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Any_piece_follows_a_hint_that_lies_as_it_says_also_the_last_one_of_a_tray(bool isLast)
    {
        // The round reaches the plan only through this event and the hook below, so both must be
        // set before the piece is placed.
        EventCenter.AddListener<int, int, int>(EventId.PutBlockGroup, (_, x, y) => plan.Place(x, y));
        round.Hooks.ClearHint = plan.Clear;
        if (isLast)
        {
            round.State.Tray = [null, $"{Upright}&1&0", null];
            round.Tray.Restore();
        }

        plan.Begin();
        var (piece, spot) = (plan.Hint!.Piece, plan.Hint.Spot);
        if (!isLast)
        {
            // Another piece than the proposed one goes to the same spot, and that still counts as
            // following the hint.
            piece = round.Tray.Pieces.First(other => other.Id == 1);
            plan.Pick(piece.Id);
        }

        round.Place(piece, spot.X, spot.Y);

        Assert.Contains("Topic combohint_correct", player.Reports);
    }

    [Fact]
    public void The_right_piece_in_the_hand_shortens_the_wait_and_another_one_ends_it()
    {
        plan.Begin();
        plan.Step(4);
        plan.Pick(Upright);
        // Picking starts the clock again with HoldIdleTime. Without that, 4 + 1.9 would already
        // have passed 5; so it is 1.9 of 2, and then 2.1.
        plan.Step(1.9f);
        Assert.Empty(seen);
        plan.Step(0.2f);
        Assert.Single(seen);

        plan.Pick(1);
        Assert.Equal([null], seen.Skip(1));
    }

    [Fact]
    public void A_negative_wait_never_ends()
    {
        plan.Settings = plan.Settings.ToDictionary(static kind => kind.Key, static _ => new HintSettings(IsOn: true, IdleTime: -1, HoldIdleTime: 2));
        plan.Begin();
        plan.Step(60);

        Assert.Empty(seen);
    }

    [Fact]
    public void An_empty_setting_is_no_hint_of_that_kind()
    {
        using Player other = new("""{"topics": {"topic-hintblock": {"combo_hint": ""}}}""");

        // The values stand in the order of Kinds, where the combo comes first.
        Assert.Equal([false, true, true], HintSettings.Kinds.Select(kind => HintSettings.Load()[kind.Kind].IsOn));
    }

    [Fact]
    public void A_move_that_is_taken_back_takes_its_hint_along()
    {
        Undo undo = new(round.State, round.Score, round.Tray);
        (round.Hooks.SaveUndo, round.Hooks.ClearHint) = (undo.Save, plan.Clear);
        round.Place(round.Tray.Pieces[0], 0, 9);
        plan.Begin();
        plan.Step(6);
        Assert.NotNull(seen.Single());

        undo.Take();

        Assert.Equal((null, false), (seen[^1], plan.IsShown));
    }

    [Fact]
    public void Who_turns_hints_off_sees_the_one_on_the_board_go()
    {
        plan.Begin();
        plan.Step(6);
        round.State.Low.hintSwitch = false;
        plan.Step(0.1f);

        Assert.Null(seen[^1]);
        Assert.Equal(2, seen.Count);
    }

    [Theory]
    [InlineData("off")]
    [InlineData("level")]
    [InlineData("almost empty")]
    public void Nobody_is_helped_who_needs_no_help(string reason)
    {
        switch (reason)
        {
            case "off": round.State.Low.hintSwitch = false; break;
            case "level": round.State.Enter(Rounds.Journey(round.State)); break;
            case "almost empty":
                // Leaves 17 tiles: 8 in row 0, 9 in row 1 and none in row 2.
                for (var x = 0; x < 10; x++) round.State.Board[x, 2] = 0;
                round.State.Board[0, 0] = 0;
                break;
        }

        plan.Begin();
        plan.Step(10);

        Assert.Empty(seen);
    }

    [Fact]
    public void Daily_levels_have_hints_too()
    {
        round.State.Enter(Rounds.Daily(round.State));
        // Laid only after Enter, so that the hint rests on these rows and not on what the level
        // brings.
        for (var y = 0; y < 3; y++) round.State.FillRow(y, open: 1);
        round.State.Tray = [null, $"{Upright}&1&0", null];
        round.Tray.Restore();

        plan.Begin();
        plan.Step(6);

        Assert.Equal(VudeHintType.Combo, seen.Single()!.Kind);
    }

    /// <summary>A tap turns it, and so does the tool that is put away.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void A_piece_that_was_turned_meanwhile_is_looked_at_anew(double seconds)
    {
        plan.Begin();
        var piece = plan.Hint!.Piece;
        plan.Step((float)seconds);
        // The line now lies flat and no longer fits the gap. With 1 second before and 5 after, the
        // old hint would be due, but it must not appear.
        piece.Turn(Rounds.Shapes.At(4 - 1), 1);

        plan.Step(5);

        Assert.False(plan.IsShown);
        Assert.True(plan.Hint is null || plan.Hint.Spot.Shape == plan.Hint.Piece.Shape);
    }
}
