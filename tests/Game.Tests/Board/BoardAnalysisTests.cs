/*
 * Compares fast board searches with PlainBoard, which works the same answers out cell by cell.
 * Most tests draw boards from RandomBoard and shapes from the current table or through Some, then
 * expect equal results from both sides. The seeds are fixed, so a failing round comes back on the
 * next run. A few boards built by hand cover ties, a box that clears and the exact length of
 * edges.
 */
using Patio.Engine;
using Patio.Game.Benchmarks;

namespace Patio.Game.Tests;

/// <summary>Searches work on sets of cells. On random boards they must find what a plain walk over all cells finds.</summary>
public class BoardAnalysisTests
{
    private static readonly ShapeTable shapes = ShapeTable.Current;

    public static TheoryData<int> Sizes => [10, 9];

    [Theory]
    [MemberData(nameof(Sizes))]
    public void Moves_and_what_they_complete(int size)
    {
        var random = new Random(size);
        for (var round = 0; round < 1000; round++)
        {
            var codes = RandomBoard(random, size);
            // The same cells in both forms: the plain walk reads the array, the searches read the
            // Board converted from it.
            Board board = codes;
            var shape = shapes.All[random.Next(shapes.Count)];
            Assert.Equal(PlainBoard.Places(codes, shape), Fits.Places(board, shape));

            var completing = Clears.Places(board, shape);
            foreach (var (x, y) in Fits.Places(board, shape))
            {
                var cells = shape.At(x, y);
                // The shape fits here, so the plain walk has a list of lines to give, empty if
                // none is completed.
                var lines = PlainBoard.Lines(codes, shape, x, y)!;
                Assert.Equal(lines.Count, Clears.Count(board, cells));
                Assert.Equal(lines.Count > 0, completing[x, y]);
                Assert.Equal(lines.Order(), FullLines.Through(board, cells.Ascending).Order());

                var after = PlainBoard.Place(codes, shape, x, y);
                // Edges are compared with the shape placed but full lines still standing, so this
                // must come before Clear, which changes the array in place.
                Assert.Equal(PlainBoard.Edge(after) - PlainBoard.Edge(codes), Edges.Change(board, shape, x, y));
                Assert.Equal(PlainBoard.Looseness(codes, shape, x, y), Edges.Looseness(board, cells));
                PlainBoard.Clear(after);
                Assert.Equal(((Board)after).Filled, Clears.Sweep(board.With(cells)).Filled);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Sizes))]
    public void Edges_and_complexity(int size)
    {
        var (random, complexity) = (new Random(size), new Complexity(shapes));
        for (var round = 0; round < 1000; round++)
        {
            var codes = RandomBoard(random, size);
            // About a third of the rounds hold no piece. That is not the same call as the null
            // below, which passes no holder at all.
            var held = random.Next(3) == 0 ? null : shapes.All[random.Next(shapes.Count)];
            Assert.Equal(PlainBoard.Edge(codes), Edges.Inner(codes));
            Assert.Equal(PlainBoard.Edge(codes, border: true), Edges.Outer(codes));
            Assert.Equal(PlainBoard.Complexity(codes, true, held, shapes), complexity.Of(codes, new(held)));
            Assert.Equal(PlainBoard.Complexity(codes, false, null, shapes), complexity.Of(codes, null));
        }
    }

    [Fact]
    public void The_smoothest_move()
    {
        var random = new Random(1);
        for (var round = 0; round < 100; round++)
        {
            var codes = RandomBoard(random, 10, 0.6);
            var some = Some(random, 12);
            // Compared member by member, so the two results need not be equal as objects.
            Assert.Equivalent(PlainBoard.Target(codes, some), EdgeSearch.Clearing(codes, some, 2));
        }
    }

    [Fact]
    public void Of_equally_smooth_moves_the_highest_one_wins()
    {
        var codes = new int[10, 10];
        // The two lowest and the two highest rows lack only column 0. Both ends offer the same
        // gain, so the tie rule alone decides.
        for (var x = 1; x < 10; x++) codes[x, 0] = codes[x, 1] = codes[x, 8] = codes[x, 9] = 1;

        // Ids begin at 1 and the table at 0, hence 3 - 1.
        Assert.Equal(new(0, 9), EdgeSearch.Clearing(codes, [shapes.At(3 - 1)], 2)!.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_two_shapes_that_leave_a_board_roughest(bool secondAlone)
    {
        var random = new Random(3);
        for (var round = 0; round < 25; round++)
        {
            var codes = RandomBoard(random, 10, 0.6);
            var some = Some(random, 4);
            Assert.Equal(PlainBoard.Rough(codes, some, secondAlone), RoughPair.Find(codes, some, secondAlone, () => false));
        }
    }

    [Fact]
    public void A_box_that_clears_can_leave_the_board_rougher_than_any_other_move()
    {
        var codes = new int[9, 9];
        for (var x = 0; x < 9; x++) for (var y = 0; y < 9; y++) codes[x, y] = 1;
        (int X, int Y)[] free = [(4, 4), (3, 0), (4, 0), (5, 0), (3, 8), (5, 8), (0, 3), (0, 4), (0, 5), (8, 3), (8, 5), (1, 1), (7, 1), (2, 2), (6, 2), (2, 6), (6, 6), (1, 7), (7, 7)];
        foreach (var (x, y) in free) codes[x, y] = 0;

        // The hole in the middle has four edges, that of its box twelve.
        Assert.Equal(Edges.Outer(codes) + 8, RoughPair.Roughest(codes, new Shape(new[,] { { 1 } })));
    }

    [Fact]
    public void Combos_of_two_moves()
    {
        var (random, found) = (new Random(2), 0);
        for (var round = 0; round < 150; round++)
        {
            var codes = RandomBoard(random, 10, 0.5);
            var some = Some(random, 8);
            // The upper end is exclusive, so one to three lines are asked for.
            var lines = random.Next(1, 4);
            var combo = new ComboSearch(some, lines, new TurnedClock(default)).Find(codes);
            Assert.Equal(PlainBoard.Combo(codes, some, lines), combo);
            // A search whose time runs out gives null, even where the same board has a combo.
            Assert.Null(new ComboSearch(some, lines, new Hurry()).Find(codes));
            if (combo is not null) found++;
        }

        // Two nulls are equal too, so the comparison is worth something only if enough boards do
        // have a combo.
        Assert.True(found > 10);
    }

    /// <summary>
    /// Shapes are drawn with repeats and then thinned out, so there may be fewer than count.
    /// </summary>
    private static Shape[] Some(Random random, int count) => [.. random.GetItems([.. shapes.All], count).DistinctBy(shape => shape.Id)];

    /// <summary>From nearly empty to nearly full, with lines that lack a few cells but none that is full.</summary>
    private static int[,] RandomBoard(Random random, int size, double least = 0)
    {
        // The density lies between least and 1: with 0.6, at least about six cells in ten are
        // filled.
        var (board, density) = (new int[size, size], least + (1 - least) * random.NextDouble());
        for (var x = 0; x < size; x++)
        {
            for (var y = 0; y < size; y++) board[x, y] = random.NextDouble() < density ? 1 : 0;
        }

        // Up to two rows are filled from column 0, 1, 2 or 3 to the end, so they lack three cells
        // at most. Starting at column 0 fills the row, which is one reason why full lines are
        // cleared afterwards.
        for (var line = random.Next(3); line > 0; line--)
        {
            var y = random.Next(size);
            for (var x = random.Next(4); x < size; x++) board[x, y] = 1;
        }

        PlainBoard.Clear(board);
        return board;
    }

    /// <summary>A tenth of a second passes with each look at it.</summary>
    private sealed class Hurry : TimeProvider
    {
        private long now;

        /// <summary>
        /// Time is counted in the provider's own ticks, so a tenth of TimestampFrequency is 0.1 s
        /// whatever the frequency is.
        /// </summary>
        public override long GetTimestamp() => now += TimestampFrequency / 10;
    }

    /// <summary>Settings and records count by these numbers.</summary>
    [Theory]
    [InlineData("chequers", 180, 200)]
    [InlineData("four rows but for their last cells", 13, 26)]
    [InlineData("full", 0, 40)]
    public void Open_edges_have_a_length(string picture, int inner, int outer)
    {
        var board = new int[10, 10];
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++) board[x, y] = picture switch { "full" => 1, "chequers" => (x + y) % 2, _ => x < 9 && y < 4 ? 1 : 0 };
        }

        // Outer adds the edges along the border to the inner ones. Chequers differ at each of the
        // 2 × 9 × 10 = 180 inner borders, and 20 filled cell sides touch the rim, which makes 200.
        // The block of 9 by 4 has 9 + 4 = 13 edges inside and 13 more on the rim. A full board has
        // only its rim of 40.
        Assert.Equal((inner, outer), (Edges.Inner(board), Edges.Outer(board)));
    }
}
