/*
 * Tests where ComboHit tells the player to put a piece. Hints come either from AddComboHitData,
 * which looks for a combo on the board, or from the planned sequence in ContinueComboData, and
 * GetComboTipsPosition answers for one shape id. The Player is there to collect the reports.
 */
using HotFixTag.BaseDifficult;

namespace Patio.Game.Tests;

public sealed class ComboHitTests : IDisposable
{
    private static readonly (int, int) none = (-1, -1);

    private readonly Player player = new();
    private readonly ComboHit hints = new(new(true, 0, 2, 2));
    private readonly RoundState round = Rounds.NewState();

    public ComboHitTests()
    {
        // Three rows lack only their last cell, so a piece in column 9 can clear them.
        for (var y = 0; y < 3; y++) round.FillRow(y, open: 1);
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_combo_is_shown_at_once_and_then_in_every_third_tray_that_has_one()
    {
        List<bool> shown = [];
        for (var tray = 0; tray < 7; tray++)
        {
            hints.ClearComboData();
            hints.AddComboHitData(round.Board, [Rounds.Shapes.At(5 - 1), Rounds.Shapes.At(4 - 1)]);
            Assert.Equal(none, hints.GetComboTipsPosition(4));
            shown.Add(hints.GetComboTipsPosition(5) == (9, 2));
            // Asking again in the same tray must not report again: three shown hints give three
            // reports.
            hints.GetComboTipsPosition(5);
        }

        Assert.Equal([true, false, false, true, false, false, true], shown);
        Assert.Equal(Enumerable.Repeat("Topic hint_num", 3), player.Reports);
    }

    /// <summary>The pieces may lie in any order, but each must go where it was meant to.</summary>
    [Fact]
    public void A_planned_sequence_goes_on_as_long_as_the_player_follows_it()
    {
        hints.ContinueComboData.AddRange([new(4, 0, 5), new(5, 9, 2), new(16, 3, 3)]);
        // Shape 5 is second in the plan and gets no place until shape 4 lies where it should.
        Assert.Equal((none, (0, 5)), (hints.GetComboTipsPosition(5), hints.GetComboTipsPosition(4)));

        hints.RemoveContinueComboData(4, 0, 5);
        hints.RemoveContinueComboData(1, 7, 7);
        Assert.Equal((9, 2), hints.GetComboTipsPosition(5));

        // The plan wanted (9, 2), so this drops the rest, shape 16 included.
        hints.RemoveContinueComboData(5, 9, 3);
        Assert.Empty(hints.ContinueComboData);
    }

    [Fact]
    public void As_built_no_hint_comes()
    {
        ComboHit built = new(ComboHintData.Load());
        built.AddComboHitData(round.Board, [Rounds.Shapes.At(5 - 1)]);

        Assert.Equal(none, built.GetComboTipsPosition(5));
    }
}
