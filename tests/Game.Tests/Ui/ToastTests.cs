using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ToastTests : IDisposable
{
    private readonly PlayedGame game = new();

    private IEnumerable<string> Seen => ToastManager.Instance.Owner.GetAll<Label>().Select(static label => label.Text);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_one_takes_the_place_of_the_last_and_goes_by_itself()
    {
        ToastManager.Instance.ShowNewNormalToast("first");
        game.Run(0.5);
        ToastManager.Instance.ShowNewNormalToast("second");
        game.Run(1.7);
        Assert.Equal(["second"], Seen);

        game.Run(0.6);
        Assert.Empty(Seen);
    }

    [Fact]
    public void They_come_again_after_their_place_was_lost()
    {
        ToastManager.Instance.Owner.DestroyNow();

        ToastManager.Instance.ShowNewNormalToast("still here");

        Assert.Equal(["still here"], Seen);
    }
}
