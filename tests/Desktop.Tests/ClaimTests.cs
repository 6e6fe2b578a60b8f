namespace Patio.Desktop.Tests;

public sealed class ClaimTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("patio-test-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_second_start_calls_the_first_window_until_that_is_closed()
    {
        using var called = new ManualResetEventSlim();
        using (var first = Claim.Take(folder, called.Set))
        {
            Assert.NotNull(first);
            Assert.Null(Claim.Take(folder, static () => { }));
            Assert.True(called.Wait(5000, TestContext.Current.CancellationToken));
        }

        using var next = Claim.Take(folder, static () => { });
        Assert.NotNull(next);
    }
}
