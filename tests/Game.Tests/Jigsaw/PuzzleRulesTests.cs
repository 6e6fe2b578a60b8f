/*
 * Checks the rules of a jigsaw: how pieces are read from a grid of numbers, which cell a drop goes
 * to, what makes way or is refused, and what a record brings back. Tests drop pieces through Drop,
 * then look at the tray and at the record the manager writes to. A manager is bound to the game it
 * was made with, so a test that changes the picture makes a new one. A second manager over the
 * same record stands for opening the window again.
 */
using System.Numerics;
using PuzzleGame;
using SkiaSharp;
using static PuzzleGame.PuzzleDrop;

namespace Patio.Game.Tests;

public sealed class PuzzleRulesTests
{
    /// <summary>Three rows of four: piece 3 has two cells that only touch at a corner.</summary>
    private static readonly int[][] level =
    [
        [-1, 1, 1, 2],
        [101, 1, 3, 2],
        [4, 3, 0, 2],
    ];

    private readonly RecordData.HighFrequencyData record = new();
    private PuzzleGameData game = New(level);
    private PuzzleBlockManager rules;

    public PuzzleRulesTests() => rules = new(game, record);

    [Fact]
    public void A_piece_knows_its_cells_from_the_leftmost_one_of_its_top_row()
    {
        // Piece 3 has the cells (0,1), (0,2), (1,0) and (1,2). It is anchored at (0,1) in its top
        // row although (1,0) lies further left, so that cell gets the offset (1,-1).
        var piece = BlockGroupData.Of([[-1, 3, 3, 0], [3, 101, 3, -1]])[3];

        Assert.Equal((0, 1), piece.chessIndex);
        Assert.Equal(new[,] { { 0, 1, 1 }, { 1, 0, 1 } }, piece.blockData);
        Assert.Equal([(0, 0), (0, 1), (1, -1), (1, 1)], piece.Offsets);
        Assert.Equal([1, 2, 7], BlockGroupData.Of([[7, 2, 1]]).Keys);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(0, -1)]
    public void A_piece_is_drawn_to_its_own_place_as_far_in_all_directions(int right, int up)
    {
        var (board, way) = (game.Board, new Vector2(right, up));

        // The piece's own cell still holds it 58 units from the centre, while for a piece from
        // elsewhere the border lies between 48 and 50. A point at 55 thus depends on home. Rows
        // count downwards, hence 1 - up.
        Assert.Equal((1, 2), board.CellAt(board.Centre(1, 2) + 58 * way, home: (1, 2)));
        Assert.Equal((1 - up, 2 + right), board.CellAt(board.Centre(1, 2) + 59 * way, home: (1, 2)));

        // From any other cell it goes to the nearest one.
        Assert.Equal((1, 2), board.CellAt(board.Centre(1, 2) + 48 * way, home: (0, 0)));
        Assert.Equal((1 - up, 2 + right), board.CellAt(board.Centre(1, 2) + 50 * way, home: (0, 0)));
    }

    [Fact]
    public void Pieces_make_way_for_the_one_that_is_dropped_on_them()
    {
        Assert.Equal(OnBoard, Drop(2, 0, 2));
        Assert.Equal(OnBoard, Drop(4, 1, 1));
        Assert.Equal([1, 3], rules.Tray);

        // Piece 1 covers (0,1), (0,2) and (1,1). Piece 2 lies on (0,2) and piece 4 on (1,1), so
        // both return whole to the tray, and the other cells of piece 2 become 0 again.
        Assert.Equal(OnBoard, Drop(1, 0, 1));

        Assert.Equal([2, 3, 4], rules.Tray);
        Assert.Equal(new Dictionary<int, string> { [1] = "0,1" }, record.PuzzlePlaceGroupData);
        Assert.Equal(new[,] { { -1, 1, 1, 0 }, { 101, 1, 0, 0 }, { 0, 0, 0, 0 } }, record.PuzzleChessData);
    }

    [Fact]
    public void What_doesnt_fit_or_wouldnt_move_goes_back_to_where_it_was()
    {
        rules.HintAddBlockGroupToChess(4);
        Drop(1, 0, 1);
        var before = record.PuzzleChessData!.Clone();

        Assert.Equal(Refused, Drop(2, 1, 3)); // it would hang over the edge
        Assert.Equal(Refused, Drop(3, 0, 0)); // there is no cell
        // Piece 3 would cover (1,1) and (2,0). Piece 1 on the first could make way, but the hint's
        // piece 4 on the second can't, so neither moves.
        Assert.Equal(Refused, Drop(3, 1, 1)); // a hint has laid something there
        Assert.Equal(Refused, Drop(1, 0, 1)); // it lies there
        Assert.Equal(Refused, rules.CheckGroupCanPlace(2, new(900, 0), false));
        Assert.Equal(Refused, rules.CheckGroupCanPlace(2, new(0, -900), true)); // out of the tray and back

        Assert.Equal(before, record.PuzzleChessData);
        Assert.Equal([2, 3], rules.Tray);
        Assert.True(rules.IsLocked(4));
        Assert.False(rules.IsLocked(1));
    }

    [Fact]
    public void A_long_piece_goes_to_the_tray_with_the_hand_though_it_still_reaches_over_the_board()
    {
        Drop(2, 0, 3);

        // As a drop on the board this would hang over the lower edge. The tray flag is decisive,
        // wherever the point lies.
        Assert.Equal(InTray, rules.CheckGroupCanPlace(2, game.Board.Centre(2, 3), isOverTray: true));

        Assert.Equal([1, 2, 3, 4], rules.Tray);
        Assert.Empty(record.PuzzlePlaceGroupData);
    }

    [Fact]
    public void Only_a_piece_that_is_wrong_both_ways_counts_as_misplaced()
    {
        // Piece 4 belongs at (2,0). At (2,1) its row is right and nothing is counted; at (1,1) row
        // and column are both wrong.
        Drop(4, 2, 1);
        Assert.Equal(0, record.PuzzleWrongPlaceTimes);
        Drop(4, 1, 1);
        Assert.Equal(1, record.PuzzleWrongPlaceTimes);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void Two_pieces_of_one_shape_can_change_places_but_only_the_right_picture_is_done(bool anyPlaceWins, bool anyPlaceWinsLater)
    {
        game = New([[1, 2, 3]]);
        rules = new(game, record, anyPlaceWins);
        Drop(1, 0, 1);
        Drop(2, 0, 0);
        Drop(3, 0, 2);
        Assert.Equal((anyPlaceWins, 0), (rules.IsDone, rules.Tray.Count));
        if (anyPlaceWins) return;

        // The window is closed before they have gone back.
        rules = new(game, record, anyPlaceWinsLater);

        // Making the manager has already taken back 1 and 2 and left 3 where it belongs, under
        // either win setting. So TakeBackWrong finds nothing more to do.
        Assert.Equal([1, 2], rules.Tray);
        Assert.False(rules.TakeBackWrong());
        Drop(1, 0, 0);
        Drop(2, 0, 1);
        Assert.True(rules.IsDone);
    }

    [Fact]
    public void A_picture_that_was_cut_anew_keeps_no_hint_at_a_wrong_place()
    {
        game = New([[1, 2, 3]]);
        rules = new(game, record);
        rules.HintAddBlockGroupToChess(1);

        // Piece 1 now belongs at (0,1), but the hint laid it at (0,0). If it stayed there, locked,
        // the picture could not be finished.
        rules = new(game = New([[2, 1, 3]]), record);

        Assert.Equal([1, 2, 3], rules.Tray);
    }

    [Fact]
    public void A_picture_goes_on_where_it_was_left_with_what_hints_have_laid()
    {
        rules.HintAddBlockGroupToChess(1);
        Drop(2, 0, 3);

        rules = new(game, record);

        Assert.Equal([3, 4], rules.Tray);
        Assert.Equal(((0, 3), true, false), (rules.ChessIndex(2), rules.IsLocked(1), rules.IsLocked(2)));
        rules.ResumeGame();
        Assert.Equal([1, 2, 3, 4], rules.Tray);
        Assert.Equal(game.Board.NewChessData(), record.PuzzleChessData);
        Assert.Empty(record.hintID);
    }

    [Theory]
    [InlineData("0,1", true)] // of another picture: the board doesn't fit
    [InlineData("2,3", false)]
    [InlineData("7,7", false)]
    [InlineData("nonsense", false)]
    public void A_record_that_makes_no_sense_costs_only_the_places(string place, bool fits)
    {
        // With piece 2 laid, the recorded board holds no piece 1, though the entry below claims
        // so. One bad entry voids them all: piece 2 returns to the tray too.
        if (fits) Drop(2, 0, 3);
        record.PuzzlePlaceGroupData[1] = place;

        rules = new(game, record);

        Assert.Equal([1, 2, 3, 4], rules.Tray);
        Assert.Empty(record.PuzzlePlaceGroupData);
    }

    [Fact]
    public void A_cell_that_no_table_may_hold_is_not_seen()
    {
        var board = New([[1, 102], [-1, 0]]).Board;

        // The 102 becomes a plain 0 in the data, just like a free cell, so only IsSeen tells the
        // two apart.
        Assert.Equal(new[,] { { 0, 0 }, { -1, 0 } }, board.NewChessData());
        Assert.Equal([true, false, false, true], from row in Enumerable.Range(0, 2) from column in Enumerable.Range(0, 2) select board.IsSeen(row, column));
    }

    [Fact]
    public void The_last_piece_ends_it_and_the_next_picture_begins_anew()
    {
        game = New([[1, 2], [1, 2]]);
        rules = new(game, record);
        Drop(1, 0, 0);
        Assert.False(rules.IsDone);

        Drop(2, 0, 1);

        Assert.True(rules.IsDone);
        // After the win only the last piece's entry is left. A new manager must not lay that piece
        // again, so its tray holds both.
        Assert.Equal(new Dictionary<int, string> { [2] = "0,1" }, record.PuzzlePlaceGroupData);
        Assert.Equal([1, 2], new PuzzleBlockManager(game, record).Tray);
    }

    [Theory]
    [InlineData("XX./X../...")]
    [InlineData("X../.X./..X")]
    [InlineData(".X./X.X/.X.")]
    [InlineData("XXX/X.X/XXX")]
    [InlineData("X.X/XXX/..X")]
    public void An_outline_goes_around_exactly_the_cells(string picture)
    {
        var rows = picture.Split('/');
        var cells = from row in Enumerable.Range(0, 3) from column in Enumerable.Range(0, 3) where rows[row][column] == 'X' select (row, column);

        using var path = SKPath.ParseSvgPathData(new CellOutline(cells).Path(1.5f, 8));

        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                // Each cell is 98 units wide and is probed at its centre and 4 units inside the
                // middle of each side. Empty cells must fail at the same points, which covers
                // holes and cells that touch only at a corner.
                foreach (var (x, y) in ((int, int)[])[(49, 49), (4, 49), (49, 4), (94, 49), (49, 94)])
                    Assert.Equal(rows[row][column] == 'X', path.Contains(98 * column + x, 98 * row + y));
            }
        }
    }

    private static PuzzleGameData New(int[][] cells) => new(new PuzzleLevelData(0, cells)) { GameState = PuzzleGameData.PuzzleGameState.GameRun };

    private PuzzleDrop Drop(int id, int row, int column) => rules.CheckGroupCanPlace(id, game.Board.Centre(row, column), isOverTray: false);
}
