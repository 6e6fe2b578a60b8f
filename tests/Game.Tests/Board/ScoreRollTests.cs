/*
 * A ScoreRoll from 1000 is checked at two moments: at nine tenths of its time it is still short of
 * the target, at the end exact.
 */
namespace Patio.Game.Tests;

public sealed class ScoreRollTests
{
    [Theory]
    [InlineData(1010, 0.4f)]
    [InlineData(1300, 0.5f)]
    [InlineData(2000, 0.7f)]
    [InlineData(990, 0.4f)]
    public void A_longer_way_takes_longer_and_ends_at_the_number(int target, float seconds)
    {
        var roll = new ScoreRoll(1000, target);

        Assert.Equal(seconds, roll.Seconds, 3);
        Assert.NotEqual(target, roll.At(seconds * 0.9f));
        Assert.Equal(target, roll.At(seconds));
    }
}
