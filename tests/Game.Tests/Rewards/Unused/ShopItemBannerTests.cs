/*
 * Reads a drawing that holds a ShopItemBanner and checks that model 0 replaces the title, while 1
 * and -1 leave the drawn text.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ShopItemBannerTests : IDisposable
{
    private readonly HeadlessHost host = new();

    /// <summary>
    /// The drawing names its component in data-add, so the components must be registered before
    /// Read; a static constructor does it once, ahead of the first case.
    /// </summary>
    static ShopItemBannerTests() => Drawings.ComponentsFrom(typeof(ShopItemBanner).Assembly);

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, "Block Rotator")]
    [InlineData(1, "drawn")]
    [InlineData(-1, "drawn")]
    public void An_item_that_is_not_known_keeps_what_is_drawn(int model, string title)
    {
        var banner = Drawing.Read("banner.svg", new StringReader($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90" data-add="ShopItemBanner" data-shop-item-banner.model="{model}">
            <text id="banner-title" x="9" y="40" font-size="9">drawn</text><text id="banner-text" x="9" y="60" font-size="9">drawn</text></svg>
            """)).Template.Copy(host.Stage.Scenes.Root);

        Assert.Equal(title, banner.Get<ShopItemBanner>()!.label1.Text);
    }
}
