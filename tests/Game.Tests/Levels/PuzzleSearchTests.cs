using HotFixTag.Bonus;

namespace Patio.Game.Tests;

public sealed class PuzzleSearchTests
{
    private static readonly Bed bed = Bed.Of(10);

    /// <summary>The piece that fills the row takes the crossing away, which the column needs: the column must go first, or both at once.</summary>
    [Fact]
    public void Finds_the_order_in_which_pieces_must_come()
    {
        var (gap, end) = (CellSet.Of(9, 0), CellSet.Of(0, 9));
        Shape[] shapes = [Rounds.Shapes.At(0), Rounds.Shapes.At(0)];
        Puzzle puzzle = new(new(bed, (bed.Rows[0] | bed.Columns[0]) - gap - end), CellSet.Of(0, 5), 0b11);

        var moves = new PuzzleSearch(shapes).Solve(puzzle);

        Assert.NotNull(moves);
        Assert.Equal((0, 9), (moves[0].X, moves[0].Y));
        Assert.Null(new PuzzleSearch(shapes).Solve(puzzle.After(0, gap)));

        // The row takes only the cover off the crossing.
        Assert.NotNull(new PuzzleSearch(shapes).Solve((puzzle with { Covered = CellSet.Of(0, 0) }).After(0, gap)));
    }

    /// <summary>The upright piece closes the second row, but has room only once the first one is gone.</summary>
    [Fact]
    public void Finds_room_that_another_line_leaves_unless_it_gives_up()
    {
        var (lying, upright) = (Rounds.Shapes.At(2 - 1), Rounds.Shapes.At(3 - 1));
        var second = bed.Rows[1] - CellSet.Of(9, 1);
        Puzzle puzzle = new(new(bed, (bed.Rows[0] - CellSet.Of(0, 0) - CellSet.Of(1, 0)) | second | CellSet.Of(9, 2)), second, 0b11);

        var moves = new PuzzleSearch([lying, upright]).Solve(puzzle);
        Assert.Equal([0, 1], moves?.Select(static move => move.Piece));

        PuzzleSearch hasty = new([lying, upright], patience: 1);
        for (var tries = 0; tries < 2; tries++)
        {
            Assert.Null(hasty.Solve(puzzle));
            Assert.True(hasty.IsUnsure);
        }

        // A way that is known leads on even if its moves are listed in another order, but not once a piece has gone elsewhere.
        PuzzleSearch guided = new([lying, upright], patience: 1) { KnownWay = [new(upright, moves![1].X, moves[1].Y), new(lying, 0, 0)] };
        Assert.Equal(moves, guided.Solve(puzzle));
        Assert.Null(guided.Solve(puzzle.After(0, lying.At(0, 5))));

        PuzzleSearch hopeless = new([upright, upright]);
        Assert.Null(hopeless.Solve(puzzle));
        Assert.False(hopeless.IsUnsure);
    }

    /// <summary>Or the game would stand still at a click on the hint button.</summary>
    [Fact]
    public void Gives_up_where_many_pieces_could_fill_the_gaps()
    {
        LevelData level = new() { blockIds = [4, 43, 44, 45, 46, 48, 94], blockGroupIdPos = [[35], [46], [28], [23], [47], [6], [64], [83]] };
        PuzzleSearch search = new(level.Shapes, patience: 1);
        Assert.Null(search.Solve(level.Puzzle));
        Assert.True(search.IsUnsure);
    }
}
