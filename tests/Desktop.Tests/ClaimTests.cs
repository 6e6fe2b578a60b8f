/*
 * Checks that only one window at a time plays with a data folder. Claim.Take gives the first
 * caller a claim, and a later one null after calling the holder through its callback; if the
 * holder can't be called, it throws. Each test works in a temporary folder of its own, since xUnit
 * creates the class anew for each test, and Dispose deletes it.
 */
namespace Patio.Desktop.Tests;

[Collection("game")]
public sealed class ClaimTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("patio-test-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_second_start_calls_the_first_window_until_that_is_closed()
    {
        using var called = new ManualResetEventSlim();
        // The inner block ends the first claim, so that the last Take finds the folder free.
        using (var first = Claim.Take(folder, called.Set))
        {
            Assert.NotNull(first);
            Assert.Null(Claim.Take(folder, static () => { }));
            // Waits up to five seconds, so the call need not have arrived when Take returns.
            Assert.True(called.Wait(5000, TestContext.Current.CancellationToken));
        }

        using var next = Claim.Take(folder, static () => { });
        Assert.NotNull(next);
    }

    [Fact]
    public void The_first_window_is_found_through_a_link_too()
    {
        Directory.CreateDirectory(Path.Combine(folder, "far", "away"));
        // "near/away" and "far/away" are now two paths to one folder, and must count as the same
        // claim.
        var link = Directory.CreateSymbolicLink(Path.Combine(folder, "near"), Path.Combine(folder, "far")).FullName;
        using var called = new ManualResetEventSlim();
        using var first = Claim.Take(Path.Combine(link, "away"), called.Set);

        Assert.Null(Claim.Take(Path.Combine(folder, "far", "away"), static () => { }));
        Assert.True(called.Wait(5000, TestContext.Current.CancellationToken));
    }

    [Fact]
    public void A_picture_is_taken_beside_an_open_game()
    {
        using var open = Claim.Take(folder, static () => { });

        // Uses the very folder that is claimed above, and must still write its picture.
        Shot.Save(new() { Data = folder, Size = (54, 96) }, "wall", Path.Combine(folder, "shot.png"));

        Assert.True(File.Exists(Path.Combine(folder, "shot.png")));
    }

    /// <summary>Somebody who can't be called, since his temporary files are elsewhere, would lose his round to a second window.</summary>
    [Fact]
    public void Nobody_plays_beside_a_window_that_does_not_answer()
    {
        // Holds the lock file without any callback behind it. Take must throw here, as null would
        // mean that the other window was called.
        using (File.Open(Path.Combine(folder, "open"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<IOException>(() => Claim.Take(folder, static () => { }));

        using var next = Claim.Take(folder, static () => { });
        Assert.NotNull(next);
    }

    [Fact]
    public void Where_nothing_can_be_locked_the_game_is_played_all_the_same()
    {
        // A folder in the lock file's place keeps that file from being opened, yet Take must still
        // return a claim.
        Directory.CreateDirectory(Path.Combine(folder, "open"));

        using var claim = Claim.Take(folder, static () => { });
        Assert.NotNull(claim);
    }
}
