namespace Patio.Desktop.Tests;

[Collection("SDL")]
public sealed class PaceTests
{
    /// <summary>The first turn is counted as a whole picture, for which it came a little early.</summary>
    [Fact]
    public void A_turn_right_after_another_makes_no_leap()
    {
        Pace pace = new() { DisplayRate = 5 };
        Thread.Sleep(160);
        pace.Next();

        Assert.InRange(pace.Next(), 0, 0.1);
    }
}
