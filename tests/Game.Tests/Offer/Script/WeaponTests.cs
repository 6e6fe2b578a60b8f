/*
 * Asks the weapons for trays directly, without settings or scripts, and holds the answer against
 * the board. Use passes the round, the shapes, the weights and the random numbers to OfferBlocks;
 * the tray that comes back says whether the weapon succeeded and, in WeaponId, which weapon it
 * counts as, which may be another than the one asked. Promises states what a success means, in
 * terms of the small helpers at the end, which work it out by trying the places on the board.
 * PlayedBoards supplies the boards for that check.
 */
using BlockGroupDifficult.ScriptDifficulty;
using BlockGroupDifficulty.ScriptDifficult;

namespace Patio.Game.Tests;

public sealed class WeaponTests
{
    /// <summary>
    /// Equal weights for 37 shapes, so that no shape is preferred unless a test passes weights of
    /// its own.
    /// </summary>
    private static readonly DifficultyBaseData all = new(Enumerable.Range(1, 35).Append(91).Append(92).Select(id => (id, 1f)));

    private readonly RoundState round = Rounds.NewState();
    /// <summary>
    /// The seed is fixed and xUnit makes a new instance for each test case, so every case sees the
    /// same numbers on each run.
    /// </summary>
    private readonly Random random = new(1);

    /// <summary>Two rows lack the same two cells; all else is empty.</summary>
    private static int[,] TwoRows => BoardPicture.Read($"{string.Concat(Enumerable.Repeat("..........\n", 8))}########..\n########..");

    /// <summary>What each weapon promises about the board and the three shapes of a tray that it calls a success.</summary>
    public static TheoryData<string, Func<Board, Shape[], bool>> Promises => new()
    {
        { "fit_to_clear_1", (board, tray) => Fits.Anywhere(board, tray[0]) },
        { "fit_to_clear_goal", (board, tray) => Follow(board, tray) },
        { "clear_3", (board, tray) => tray.All(shape => Clears(board, shape)) },
        { "unremovable_3", (board, tray) => IsQuiet(board, tray[0]) },
        { "grey_3", (board, tray) => !tray.Any(shape => Fits.Anywhere(board, shape)) },
        { "grey_2", (board, tray) => !tray[..2].Any(shape => Fits.Anywhere(board, shape)) },
        { "grey_1", (board, tray) => !Fits.Anywhere(board, tray[0]) },
        { "grey_can_put_grey", (board, tray) => Frees(board, tray[0], tray[1]) },
        { "grey_can_put_random", (board, tray) => Frees(board, tray[0], tray[1]) },
        { "grey_can_put_white", (board, tray) => Frees(board, tray[0], tray[1]) && (tray[2].Id == 19 || tray[2] == tray[1] || Fits.Anywhere(board, tray[2])) },
        { "grey_can_put_double_white", (board, tray) => !Fits.Anywhere(board, tray[2]) && (Follow(board, tray) || Follow(board, [tray[1], tray[0], tray[2]])) },
        { "grey_2_unremovable_1", (board, tray) => !Fits.Anywhere(board, tray[0]) && Fits.Anywhere(board, tray[2]) },
        { "grey_1_unremovable_2", (board, tray) => !Fits.Anywhere(board, tray[0]) && IsQuiet(board, tray[1]) && Follow(board, tray[1..]) },
        {
            "hidden_death", (board, tray) => IsQuiet(board, tray[0])
                ? tray[1..].All(shape => IsShutOut(board, tray[0], shape))
                : !tray[..2].Any(shape => Fits.Anywhere(board, shape))
        },
    };

    [Theory]
    [MemberData(nameof(Promises))]
    public void A_success_keeps_what_the_weapon_promises(string weapon, Func<Board, Shape[], bool> isKept)
    {
        var (successes, failures) = (0, 0);
        foreach (var board in PlayedBoards(60))
        {
            // Boards are made one at a time and draw on the same random numbers as the weapon, so
            // weapons that draw differently come to see different boards.
            round.Board = board;
            var tray = Use(weapon);
            if (!tray.Success)
            {
                failures++;
                continue;
            }

            successes++;
            // Ids count from 1 and the table from 0.
            Assert.True(isKept(board, [.. tray.BlockIds.Select(id => Rounds.Shapes.At(id - 1))]), $"{weapon} {string.Join(", ", tray.BlockIds)}");
        }

        // Without successes the promise would hold for want of a trial, and without failures the
        // boards would be too easy to tell anything.
        Assert.True(successes > 5 && failures > 0, $"{successes} successes, {failures} failures");
    }

    [Fact]
    public void The_shapes_with_the_longest_outline_leave_an_empty_board_roughest()
    {
        const int single = 1, four = 6, square = 16, five = 17;

        var tray = Use("add_edge", new([(single, 1), (five, 1), (square, 1), (four, 1)]));

        // The outlines are 4 for the single tile, 8 for the square, 10 for the four and 12 for
        // five in a row. The two longest come first, in either order, and the longest comes again
        // as the third.
        Assert.Equal([four, five], tray.BlockIds.Take(2).Order());
        Assert.Equal((five, true), (tray.BlockIds[2], tray.Success));
        // With a single shape to choose from the weapon reports no success.
        Assert.False(Use("add_edge", new([(five, 1)])).Success);
    }

    [Theory]
    [InlineData("fit_to_clear_3", false)]
    [InlineData("fit_to_clear_1", true)]
    public void What_fits_well_is_planned_move_by_move_and_dealt_though_it_is_not_enough(string weapon, bool success)
    {
        round.Board = TwoRows;

        var tray = Use(weapon);

        // The planned move is noted in the record even when the weapon reports no success.
        var move = Assert.Single(round.High.Fit2GroupDatas);
        Assert.Equal((16, new(8, 1), 10, true), (move.BlockID, move.Position, move.Edge, move.ClearData));
        Assert.Equal((16, success), (tray.BlockIds[0], tray.Success));
    }

    /// <summary>Five in a row have no room until the lowest one is cleared.</summary>
    [Theory]
    [InlineData("grey_can_put_grey", "grey_can_put_white")]
    [InlineData("grey_2_unremovable_1", "grey_1_unremovable_2")]
    public void With_one_grey_shape_a_tray_counts_as_that_of_another_weapon(string weapon, string other)
    {
        // The bottom row lacks its last cell alone. A single tile there, or three upright cells
        // that end there, clears the row, and shape 17 can then lie in it.
        round.Board = BoardPicture.Read("""
            ####.####.
            ####.####.
            ####.####.
            .####.####
            .####.####
            .####.####
            ####.####.
            ####.####.
            ####.####.
            #########.
            """);

        var tray = Use(weapon, new([(1, 1), (3, 1), (5, 1), (17, 1)]));

        Assert.Equal(other, WeaponManager.GetWeaponWithIds(tray.WeaponId).WeaponName);
    }

    [Theory]
    [InlineData("promote_combo", "conducive_combo")]
    [InlineData("conducive_combo", "conducive_combo")]
    public void Without_a_combo_the_board_is_smoothed(string weapon, string other)
    {
        round.Board = TwoRows;

        var tray = Use(weapon);

        Assert.Equal((true, other), (tray.Success, WeaponManager.GetWeaponWithIds(tray.WeaponId).WeaponName));
        // The square would clear both rows here, yet no move is planned: smoothing the board
        // leaves the list empty.
        Assert.Empty(round.High.Fit2GroupDatas);
    }

    /// <summary>Three upright cells have two places, and only in one of them do they shut out the lying shapes.</summary>
    [Fact]
    public void A_shape_that_a_package_brings_twice_is_not_shut_out_twice_as_often()
    {
        const int lyingPair = 2, lyingThree = 4, uprightThree = 5;
        // Unpack works on a table made for this test, because Rounds.Shapes is shared with the
        // others.
        ShapeTable lent = new([.. Enumerable.Range(0, Rounds.Shapes.Count).Select(Rounds.Shapes.At)], 2, 3);
        lent.Unpack([2, 2, 3, 3]);
        // The lying shapes fit in the third line from the top and nowhere else. Three upright
        // cells in the third column block it; in the eighth column they leave it open. That is one
        // place of two, or 0.5, which is not above the 0.6 that IsShutOut asks for.
        round.Board = BoardPicture.Read("""
            .#####.###
            ##.######.
            #...#.####
            ##.######.
            ####.#####
            #.#####.##
            #####.#.##
            ###.###.##
            .#######.#
            ##.####.##
            """);

        // Called without Use, which would pass the usual table instead of the lent one.
        var tray = WeaponManager.GetWeaponWithIds("hidden_death").OfferBlocks(round, lent, new([(lyingPair, 1), (lyingThree, 1), (uprightThree, 1)]), random);

        Assert.Equal((false, "grey_2"), (tray.Success, WeaponManager.GetWeaponWithIds(tray.WeaponId).WeaponName));
    }

    [Fact]
    public void Three_lines_at_once_come_before_all_else()
    {
        round.Board = BoardPicture.Read($"{string.Concat(Enumerable.Repeat("..........\n", 7))}#########.\n#########.\n#########.");

        var tray = Use("promote_combo");

        // Three upright cells fill the last column of the three rows and clear them together.
        Assert.Equal((5, "promote_combo"), (tray.BlockIds[0], WeaponManager.GetWeaponWithIds(tray.WeaponId).WeaponName));
        // The one planned move belongs to the second piece, not to the one that clears the lines.
        Assert.Equal(Assert.Single(round.High.Fit2GroupDatas).BlockID, tray.BlockIds[1]);
    }

    [Fact]
    public void Chance_deals_a_piece_that_fits_if_one_may_come()
    {
        Offers.MakeSieve(round.Board);
        // Among these weights the single tile has a share of 0.001 in 30.001, about one in 30,000.
        // Found in the third slot 200 times running, it must have been chosen because it fits.
        DifficultyBaseData weights = new([(4, 10), (19, 10), (1, 0.001f), (16, 10)]);

        for (var deal = 0; deal < 200; deal++)
        {
            var tray = Use("random", weights);
            Assert.Equal(1, tray.BlockIds[2]);
            Assert.DoesNotContain(tray.BlockIds, id => !weights.Blocks.ContainsKey(id));
        }
    }

    [Fact]
    public void A_fixed_set_is_drawn_by_its_weights_whatever_the_board()
    {
        Offers.MakeSieve(round.Board);

        // The weights in all are equal and include other shapes, so both the set and the shares
        // come from the weapon itself.
        var drawn = Enumerable.Range(0, 10_000).SelectMany(_ => Use("fill_set_little_weird_shape").BlockIds).CountBy(id => id).ToDictionary();

        Assert.Equal([6, 7, 8, 9, 10, 11, 16, 17, 18, 19, 25], drawn.Keys.Order());
        // The shares are about 0.118 and 0.137, so a margin of 0.01 still tells them apart over
        // 30,000 pieces.
        Assert.Equal(6 / 51d, drawn[6] / 30_000d, 0.01);
        Assert.Equal(7 / 51d, drawn[25] / 30_000d, 0.01);
    }

    [Fact]
    public void Of_several_weights_for_a_shape_the_first_one_counts()
    {
        DifficultyBaseData weights = new([(7, 0), (9, 5), (9, 3)]);

        // Shape 7 drops out for its weight of 0, and the second entry for shape 9 is ignored, so
        // the total is 5 and not 8.
        Assert.Equal([new(9, 5)], weights.Blocks);
        Assert.Equal(5, weights.RandomMaxValue);
    }

    /// <summary>
    /// True if the shape has at least one place where it completes a line.
    /// </summary>
    private static bool Clears(Board board, Shape shape) => !Game.Clears.Places(board, shape).IsEmpty;

    private static bool IsQuiet(Board board, Shape shape) => Fits.Anywhere(board, shape) && !Clears(board, shape);

    /// <summary>
    /// The boards after each possible placing, with full lines already swept. A shape that does not
    /// fit yields none.
    /// </summary>
    private static IEnumerable<Board> Moves(Board board, Shape shape) =>
        shape.Fits(board).Ascending.Select(place => Game.Clears.Sweep(board.With(shape.At(place.X, place.Y))));

    /// <summary>
    /// The second shape has no room now but gets some after at least one placing of the first.
    /// False if the first does not fit, as there are no moves to try.
    /// </summary>
    private static bool Frees(Board board, Shape first, Shape grey) => !Fits.Anywhere(board, grey) && Moves(board, first).Any(after => Fits.Anywhere(after, grey));

    /// <summary>The shapes can be placed in this order.</summary>
    private static bool Follow(Board board, Shape[] tray) => tray is not [var next, .. var rest] || Moves(board, next).Any(after => Follow(after, rest));

    /// <summary>
    /// The shape fits now, but not after more than 0.6 of the placings of the first: two of three
    /// are enough, one of two is not. The first must fit, since Average throws on an empty
    /// sequence; hidden_death makes sure of that with IsQuiet.
    /// </summary>
    private static bool IsShutOut(Board board, Shape first, Shape shape) =>
        Fits.Anywhere(board, shape) && Moves(board, first).Average(after => Fits.Anywhere(after, shape) ? 0 : 1) > 0.6;

    private GenWeaponData Use(string weapon, DifficultyBaseData? weights = null) =>
        WeaponManager.GetWeaponWithIds(weapon).OfferBlocks(round, Rounds.Shapes, weights ?? all, random);

    /// <summary>Boards as they come up in rounds that are played without much thought.</summary>
    private IEnumerable<int[,]> PlayedBoards(int rounds)
    {
        for (; rounds > 0; rounds--)
        {
            Board board = new int[10, 10];
            // A round ends with the first drawn shape that has no room, so its last boards are
            // crowded. The check also keeps the array below from being empty, which GetItems would
            // refuse.
            while (Rounds.Shapes.At(random.Next(35)) is var shape && Fits.Anywhere(board, shape))
            {
                // Of a few places the one that leaves the board smoothest.
                board = random.GetItems(Moves(board, shape).ToArray(), 4).MinBy(Edges.Inner);
                // A new array for each board, so one already handed out does not change with later
                // moves.
                var codes = new int[10, 10];
                foreach (var (x, y) in board.Filled.Ascending) codes[x, y] = 1;
                yield return codes;
            }
        }
    }
}
