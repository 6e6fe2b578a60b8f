/*
 * Checks which side TurnChoice gives a piece, and after how many quarters. The helpers build a
 * player with the wanted use and mode, then a choice with a test of its own for what fits, so no
 * board is needed.
 */
namespace Patio.Game.Tests;

public sealed class TurnChoiceTests
{
    /// <summary>Shapes 8 to 11 are an L of five from quarter to quarter, 4 and 5 a line of three; 19 looks the same from all sides.</summary>
    [Theory]
    [InlineData("select", 8, "", "9 after 1")]
    [InlineData("select", 11, "", "8 after 1")]
    [InlineData("select", 5, "", "4 after 1")]
    [InlineData("select", 19, "", "")]
    [InlineData("click", 8, "10 11", "10 after 2")]
    [InlineData("click", 8, "8", "8 after 0")]
    [InlineData("click", 8, "", "9 after 1")]
    [InlineData("click", 4, "4 5", "5 after 1")]
    public void A_piece_turns_by_a_quarter_or_until_it_fits(string use, int id, string fitting, string expected)
    {
        // Without the removal of empty entries, an empty list would reach int.Parse as an empty
        // string and throw.
        var fits = fitting.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToList();
        using var player = PlayerWith(use, "clockwise_90");

        // With click the sides are tried in order and the piece's own side comes last: 8 passes 9
        // and stops at 10, while 4 goes on to 5 although it fits as it lies. If nothing fits, one
        // quarter is turned.
        var turn = Choice(shape => fits.Contains(shape.Id)).For(Rounds.Shapes.At(id - 1));

        // A null turn does not match the pattern and becomes the empty text, as for shape 19.
        Assert.Equal(expected, turn is var (shape, quarters) ? $"{shape.Id} after {quarters}" : "");
    }

    [Fact]
    public void By_chance_a_piece_turns_to_any_other_side()
    {
        using var player = PlayerWith("select", "random");
        var choice = Choice(_ => false);

        var sides = Enumerable.Range(0, 60).Select(_ => choice.For(Rounds.Shapes.At(8))!.Value).Select(turn => (turn.Shape.Id, turn.Quarters));

        // Index 8 is shape 9, so one quarter leads to 10, two to 11 and three round to 8. The 60
        // draws make it very likely that each side comes up.
        Assert.Equal([(8, 3), (10, 1), (11, 2)], sides.Distinct().Order());
        Assert.Equal(5, choice.For(Rounds.Shapes.At(3))!.Value.Shape.Id);
    }

    private static Player PlayerWith(string use, string mode) =>
        new($$"""{"topics": {"topic-rotate": {"rotate_strategy": {"use_mode": "{{use}}", "rotate_mode": "{{mode}}"} } } }""");

    /// <summary>
    /// The fixed seed makes the draws the same in each run.
    /// </summary>
    private static TurnChoice Choice(Func<Shape, bool> fits) => new(new RotateStrategyManager(), Rounds.Shapes, new Random(1), fits);
}
