/*
 * Covers the two steps of a clear: FullLines finds the lines that given cells complete, and
 * LineClearing empties them and reports through the events of the score. A line is a single
 * number: a column is its x, a row is 100 + y, and a row without its two end cells is 400 + y. The
 * last test reads the numbers in which levels store their cells.
 */
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class LineClearingTests
{
    private readonly RoundState state = Rounds.NewState();
    private readonly List<int> collected = [];
    private readonly ScoreManager score;
    private readonly LineClearing clearing;
    private int counted;

    public LineClearingTests()
    {
        score = Rounds.New(state).Score;
        score.SetCollectionCountEvent += collected.Add;
        // Both events are only added up here, so a test can compare what was reported with what
        // the board lost.
        score.AddClearCountEvnet += cells => counted += cells;
        clearing = new(score, BlockManager.Instance.BlockTypeDatas);
    }

    [Fact]
    public void A_line_that_the_held_piece_would_fill_counts_as_full()
    {
        state.FillRow(3, open: 2);

        // The cells handed in count as filled, though the board itself isn't written to, as the
        // check of (8, 3) below shows.
        Assert.Equal([103], FullLines.Through(state.Board, [(8, 3), (9, 3)]));
        Assert.Empty(FullLines.Through(state.Board, [(8, 3)]));
        Assert.Equal(0, state.Board[8, 3]);

        for (var y = 0; y < 10; y++) state.Board[9, y] = 1;
        // Lines come in the order of the cells, for each cell its column before its row, and a
        // line met twice is listed once. Cell (8, 3) finds only row 103, then (9, 3) adds column
        // 9.
        Assert.Equal([103, 9], FullLines.Through(state.Board, [(8, 3), (9, 3)]));
        Assert.Equal([9, 103], FullLines.Through(state.Board, [(9, 3), (8, 3)]));
    }

    /// <summary>Row 0 lies on the edge of the bed, row 4 in its middle. A new cell at x = 5 has just come.</summary>
    [Theory]
    [InlineData(InnerLines.None, 4, "##########", new[] { 104 })]
    [InlineData(InnerLines.None, 4, "-########-", new int[0])]
    [InlineData(InnerLines.Too, 4, "##########", new[] { 104 })]
    [InlineData(InnerLines.Too, 4, "-#########", new[] { 404 })]
    [InlineData(InnerLines.Too, 4, "#### #####", new int[0])]
    [InlineData(InnerLines.Alone, 4, "##########", new[] { 404 })]
    [InlineData(InnerLines.Alone, 0, "##########", new[] { 100 })]
    [InlineData(InnerLines.Alone, 0, "-#########", new int[0])]
    public void The_middle_of_a_line_may_clear_by_itself(InnerLines inner, int y, string row, int[] full)
    {
        for (var x = 0; x < 10; x++) state.Board[x, y] = row[x] == '#' ? 1 : 0;

        var lines = FullLines.Through(state.Board, [(5, y)], inner);
        Assert.Equal(full, lines);
        var cells = clearing.Clear(state.Board, lines);
        // An inner row loses the eight cells from x = 1 to 8, a whole line ten, and an empty list
        // nothing.
        Assert.Equal(full is [>= FullLines.FirstInnerRow] ? 8 : 10 * full.Length, cells.Count);
    }

    [Fact]
    public void Two_crossing_lines_of_plain_cells_take_each_cell_once()
    {
        state.FillRow(3);
        for (var y = 0; y < 10; y++) state.Board[7, y] = 1;

        // 10 + 10 cells less the shared one make 19. The shared cell is reported with the row,
        // although the column is handed in first.
        var cells = clearing.Clear(state.Board, [7, 103]);

        Assert.Equal((19, 19), (cells.Count, counted));
        Assert.Equal(103, cells.Single(cell => cell is { X: 7, Y: 3 }).Line);
        Assert.All(state.Board.Cast<int>(), code => Assert.Equal(0, code));
    }

    /// <summary>The cell lies where a row and a column cross; each clear goes through one of them or both. "n" puts a new one there.</summary>
    [Theory]
    [InlineData(BlockType.Normal, "-", new[] { 0 }, 1)]
    [InlineData(BlockType.SecondClear, "-|", new[] { 1, 0 }, 1)]
    [InlineData(BlockType.SecondClear, "+", new[] { 0 }, 1)]
    [InlineData(BlockType.SecondFlower, "-|", new[] { 104, 0 }, 1)]
    [InlineData(BlockType.LetterBox, "-+", new[] { 120, 120 }, 3)]
    [InlineData(BlockType.Tree, "+-n+", new[] { 121, 0, 121, 121 }, 5)]
    [InlineData(BlockType.Jewel_Blue, "+", new[] { 0 }, 1)]
    public void Special_cells_take_as_many_clears_as_they_need(BlockType type, string clears, int[] codes, int gathered)
    {
        state.Board[4, 4] = (int)type;
        List<int> after = [];
        foreach (var clear in clears)
        {
            // Clear takes the lines as given without asking whether they are full, so one cell on
            // an empty board is enough. With "+" two lines pass through the cell in a single call.
            // For the tree that leaves one of three clears to go; the new tree after "n" starts
            // counting afresh and outlasts another "+".
            if (clear == 'n') state.Board[4, 4] = (int)type;
            else clearing.Clear(state.Board, clear switch { '-' => [104], '|' => [4], _ => [4, 104] });
            after.Add(state.Board[4, 4]);
        }

        Assert.Equal(codes, after);
        Assert.Equal(gathered, collected.Count);
    }

    [Fact]
    public void Level_codes_name_kind_column_and_row() =>
        Assert.Equal([(5, 7, 1), (0, 5, 103), (3, 4, 112), (9, 9, 121)], LevelCells.Read([57, 305, 1234, 2199]));
}
