/*
 * Checks how long toasts stay, what replaces them and what takes them away early, by showing them
 * through ToastManager and reading the labels below its Owner.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ToastTests : IDisposable
{
    private readonly PlayedGame game = new();

    /// <summary>
    /// Asks for the manager's Owner at each call, so it also finds an Owner that was made anew.
    /// </summary>
    private IEnumerable<string> Seen => ToastManager.Instance.Owner.GetAll<Label>().Select(static label => label.Text);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_one_takes_the_place_of_the_last_and_goes_by_itself()
    {
        ToastManager.Instance.ShowNewNormalToast("first");
        game.Run(0.5);
        ToastManager.Instance.ShowNewNormalToast("second");
        // The second is 1.7 seconds old here and still stands; at 2.3 seconds it is gone.
        game.Run(1.7);
        Assert.Equal(["second"], Seen);

        game.Run(0.6);
        Assert.Empty(Seen);
    }

    [Theory]
    [InlineData("menu", true)]
    [InlineData("menu", false)]
    [InlineData("restart", true)]
    public void What_tells_of_the_round_goes_when_that_is_covered_or_over(string act, bool isOfRound)
    {
        game.Lay([1, 16, 7]);
        // Three seconds outlast the 0.6 that the test runs, so a toast that is missing was taken
        // away. The layer given as third argument ties it to the round.
        ToastManager.Instance.ShowNewNormalToast("now", 3, isOfRound ? LayerManager.Instance.destroyAnimationLayer : null);
        game.Run(0.5);
        if (act == "menu") game.Stage.Keyboard.Press(Keys.Escape);
        else GameScene.Instance.ReplayGame();
        game.Run(0.1);

        Assert.Equal(!isOfRound, game.Stage.GetAll<Toast>().Count == 1);
    }

    [Fact]
    public void They_come_again_after_their_place_was_lost()
    {
        ToastManager.Instance.Owner.DestroyNow();

        ToastManager.Instance.ShowNewNormalToast("still here");

        Assert.Equal(["still here"], Seen);
    }
}
