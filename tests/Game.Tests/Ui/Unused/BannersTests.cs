/*
 * Checks two kinds of message that deal differently with a second one: ToastGroup lets it wait,
 * while a Banner that is still up ignores it. The test builds both itself under the scene root,
 * the banner from a small drawing.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class BannersTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_toast_that_takes_its_time_lets_one_more_wait()
    {
        var toasts = new SceneObject("toasts", game.Stage.Scenes.Root).Add<ToastGroup>();
        foreach (var text in new[] { "first", "second", "third" }) toasts.ShowNewToast(text);

        Assert.Equal("first", Seen());
        game.Run(1.1);
        Assert.Equal("second", Seen());
        game.Run(5.1);
        Assert.Null(Seen());

        // SingleOrDefault throws on two labels, so each call also checks that no two toasts are up
        // together.
        string? Seen() => toasts.Owner.GetAll<Label>().SingleOrDefault()?.Text;
    }

    [Theory]
    [InlineData(nameof(PopUpTips), 2)]
    [InlineData(nameof(propsPopUp), 1.8)]
    public void A_banner_finishes_what_it_says(string kind, double seconds)
    {
        // data-add names the component that the node gets, so one drawing serves both kinds.
        var place = Drawing.Read("banner.svg", new StringReader($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90" data-add="{kind}"><text id="banner-text" x="9" y="40" font-size="30">-</text></svg>
            """)).Template.Copy(game.Stage.Scenes.Root);
        var banner = place.Get<Banner>()!;
        Assert.False(place.Active);

        banner.show("one");
        game.Run(seconds / 2);
        banner.show("two");

        Assert.Equal("one", banner.megText.Text);
        // For 2 seconds this makes 1 + 1.1 = 2.1. Had the second text started the time anew, the
        // banner would still be up.
        game.Run(seconds / 2 + 0.1);
        Assert.False(place.Active);
        banner.show("two");
        Assert.Equal("two", banner.megText.Text);
    }
}
