/*
 * Feeds PlanSuccess by hand, without a running game, and reads the counters that it keeps in the
 * record. The kind of plan and its entry come through delegates, so a test changes the plan
 * between two calls by setting a field. The first TrayEnds gives the board to compare with, and
 * the next one judges what has become of it.
 */
using HotFixTag.BaseDifficult;
using static HotFixTag.BaseDifficult.InterferenceData;

namespace Patio.Game.Tests;

public sealed class PlanSuccessTests
{
    private readonly RecordData.HighFrequencyData high = new();
    private readonly PlanSuccess success;
    private InterferenceType kind;
    private InterferenceBaseData? entry;

    public PlanSuccessTests() =>
        success = new(new(high, new() { gameState = 1 }, TimeProvider.System), () => kind, () => entry);

    [Theory]
    [InlineData(true, 0, 1)]
    [InlineData(false, 1, 1)]
    [InlineData(false, 0, 0)]
    public void Pieces_that_go_together_have_helped_if_the_board_is_smoother_or_a_line_went(bool isSmoother, int lines, int helped)
    {
        // Four cells around the empty (5, 4). Filling it closes the hole and makes the board
        // smoother; otherwise only a cleared line can count as help.
        foreach (var (x, y) in new[] { (4, 4), (6, 4), (5, 3), (5, 5) }) high.chessData[x, y] = 1;
        success.TrayEnds();
        kind = InterferenceType.fit_block_2;
        if (isSmoother) high.chessData[5, 4] = 1;
        if (lines > 0) success.LinesCleared(lines);
        success.TrayEnds();

        Assert.Equal(helped, high.Fit2EffectiveNum);
    }

    [Fact]
    public void Trays_of_a_level_leave_the_resting_one_its_purpose()
    {
        high.chessData[4, 4] = 1;
        success.TrayEnds();
        kind = InterferenceType.fit_block_2;
        // The tray of a level ends with an empty board here. It must neither count nor replace the
        // remembered board, so the last call still compares with the cell at (4, 4) and counts 1.
        high.isInNormalGame = false;
        high.chessData[4, 4] = 0;
        success.TrayEnds();
        high.isInNormalGame = true;
        success.TrayEnds();

        Assert.Equal(1, high.Fit2EffectiveNum);
    }

    [Fact]
    public void A_tray_for_a_rougher_board_counts_if_the_board_became_rougher()
    {
        entry = new InterferenceEntropyProduction(null);
        // There is no earlier tray to compare with yet, so nothing counts.
        success.TrayEnds();
        Assert.Equal(0, high.AddComplexityEffectiveNum);

        high.chessData[4, 4] = 1;
        success.TrayEnds();
        Assert.Equal(1, high.AddComplexityEffectiveNum);
    }

    [Fact]
    public void Pieces_count_apart_that_lie_where_they_were_meant_to()
    {
        kind = InterferenceType.fit_block_2;
        high.Fit2GroupDatas = [new() { BlockID = 7, Position = new(2, 3) }, new() { BlockID = 1, Position = new(0, 0) }];

        // Piece 7 was meant for (2, 3), so (2, 4) counts nothing. The next two calls hit the first
        // and the second entry, and each has its own counter.
        success.PieceLands(7, 2, 4);
        success.PieceLands(7, 2, 3);
        success.PieceLands(1, 0, 0);

        Assert.Equal((1, 1, 0), (high.Fit2PreciseFirstNum, high.Fit2PreciseSecondNum, high.Fit2PreciseThirdNum));
    }

    [Fact]
    public void A_combo_counts_where_one_was_meant()
    {
        // Three lines without the plan and two lines with it count nothing; only three lines under
        // the plan do.
        success.LinesCleared(3);
        kind = InterferenceType.combo_chance;
        success.LinesCleared(2);
        success.LinesCleared(3);

        Assert.Equal(1, high.ComboEffectiveNum);
    }
}
