/*
 * FitBoard(10) keeps a board only if both sides are 10: boards of 81 or 90 cells give way to an
 * empty one of 100.
 */
namespace Patio.Game.Tests;

public sealed class RoundStateTests
{
    [Theory]
    [InlineData(10, 10, true)]
    [InlineData(9, 9, false)]
    [InlineData(10, 9, false)]
    public void Only_a_saved_board_of_the_right_size_is_played_on(int columns, int rows, bool stays)
    {
        var state = Rounds.NewState();
        state.Board = new int[columns, rows];
        state.Board[1, 1] = 1;

        state.FitBoard(10);

        Assert.Equal((100, stays ? 1 : 0), (state.Board.Length, state.Board[1, 1]));
    }
}
