/*
 * Opens a panel over a stage of a given size, checks by the alpha of their groups whether the cat
 * and the shelf still show, then closes the panel and expects both back. The size matters as much
 * as the panel: PopupBonusEntrance hides both at 540 by 960 and neither at 1106 by 692.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class CatAwayTests
{
    [Theory]
    [InlineData(DudoZuza.RateUs, 540, 960, false, true)]
    [InlineData(DudoZuza.SecondChance, 540, 960, false, false)]
    [InlineData(DudoZuza.SecondChance, 1106, 692, false, true)]
    [InlineData(DudoZuza.PopupShop, 540, 960, true, true)]
    [InlineData(DudoZuza.PopupShop, 1106, 692, true, true)]
    [InlineData(DudoZuza.PopupBonusEntrance, 540, 960, false, false)]
    [InlineData(DudoZuza.PopupBonusEntrance, 1106, 692, true, true)]
    public void The_cat_leaves_for_another_one_and_both_it_and_the_jars_if_they_would_be_cut_off(DudoZuza panel, int width, int height, bool hasCat, bool hasJars)
    {
        using PlayedGame game = new();
        game.Stage.Resize(width, height);
        PopupManger.Instance.show(panel);
        game.Run(1);
        Assert.Equal((hasCat, hasJars), (IsSeen("cat"), IsSeen("shelf")));

        PopupManger.Instance.recyclePopLayer(panel);
        game.Run(1);
        Assert.True(IsSeen("cat") && IsSeen("shelf"));

        // A thing without a group counts as seen; only an alpha below 1 hides it.
        bool IsSeen(string name) => game.Find("game-scene").Find(name)!.Get<Group>() is not { Alpha: < 1 };
    }
}
