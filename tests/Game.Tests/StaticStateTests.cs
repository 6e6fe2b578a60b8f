/*
 * Checks that StaticState.Reset puts another instance in place of a seeded Surroundings.Random.
 */
namespace Patio.Game.Tests;

public class StaticStateTests
{
    [Fact]
    public void A_reset_gives_back_the_real_clock()
    {
        Surroundings.Random = new Random(1);
        var seeded = Surroundings.Random;

        StaticState.Reset();

        Assert.NotSame(seeded, Surroundings.Random);
    }
}
