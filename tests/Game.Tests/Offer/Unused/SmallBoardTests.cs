/*
 * Tries the piece choosers DifficultConfig and DifficultOpenings on the round that a Player sets
 * up. Both keep their progress in that RoundState, so the tests steer them by writing its fields
 * and read the outcome from there.
 */
namespace Patio.Game.Tests;

/// <summary>Pieces for a board that no mode has.</summary>
public sealed class SmallBoardTests : IDisposable
{
    private readonly Player player = new();
    private readonly RoundState round = RoundState.Current;

    public void Dispose() => player.Dispose();

    /// <summary>Later in the round pieces have fewer places. Boards of other sizes are left alone.</summary>
    [Fact]
    public void Small_boards_get_tighter()
    {
        DifficultConfig config = new(round, Rounds.Shapes, new(1));
        config.initDifficultyData(false);
        config.createTouchBlockGroupData();
        Assert.Equal((0, ""), (round.Low.difficultRandomEnum, round.Low.difficultCreateId));

        // Only now does the board have a size that is handled; the 8 by 8 cells get 8 full ones.
        round.Board = new int[8, 8];
        for (var x = 0; x < 8; x++)
        {
            for (var y = 0; y < 8; y++) round.Board[x, y] = (x * y + x) % 4 == 1 ? 1 : 0;
        }

        config.initDifficultyData(false);
        // The left side must run first: the right one adds 200 pieces to the round, and they stay.
        Assert.True(Places() > Places(pieces: 200));
        Assert.Equal("4,1", round.Low.difficultCreateId);

        // Adds up, over the three pieces dealt, the places each finds on the board.
        int Places(int pieces = 0)
        {
            round.High.placedBlock.AddRange(new int[pieces]);
            config.createTouchBlockGroupData();
            return Enumerable.Range(0, 3).Sum(slot => Rounds.Shapes.At(config.getBlockGroupData(slot) - 1).Fits(round.Board).Count);
        }
    }

    /// <summary>Each beginning has three trays, and then another one is drawn.</summary>
    [Fact]
    public void Written_beginnings_follow_one_another()
    {
        DifficultOpenings openings = new(round.High, new(1));
        round.High.firstRoundRandomIndex = 7;
        int[] ids = [.. Enumerable.Range(0, 9).Select(piece => openings.getFirstRoundData(piece % 3))];
        // Nine requests are three trays, so 1, 4 and 8 are the middle pieces of the first two and
        // the last piece of the third.
        Assert.Equal((15, 15, 16), (ids[1], ids[4], ids[8]));
        Assert.All(ids[6..7], id => Assert.InRange(id, 5, 7));
        Assert.Equal((0, 0), (round.High.firstRoundRandomIndex, round.High.comboTouchCount));
    }
}
