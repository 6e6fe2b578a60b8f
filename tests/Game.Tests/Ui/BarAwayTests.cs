/*
 * Shows one popup over a played game, resizes the window under it and reads the alpha of the top
 * bar's group.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class BarAwayTests
{
    [Fact]
    public void The_bar_leaves_for_a_title_that_lies_on_it_and_stays_beside_it()
    {
        using PlayedGame game = new();
        PopupManger.Instance.show(DudoZuza.SpecialLevelGameReward);
        // The tuple is filled from left to right, so the window turns narrow, wide and narrow
        // again.
        Assert.Equal((0, 1, 0), (AlphaAt(540, 960), AlphaAt(1366, 768), AlphaAt(540, 960)));

        PopupManger.Instance.recyclePopLayer(DudoZuza.SpecialLevelGameReward);
        Assert.Equal(1, AlphaAt(540, 960));

        float AlphaAt(int width, int height)
        {
            game.Stage.Resize(width, height);
            game.Run(0.5);
            return LayerManager.Instance.topUI!.Get<Group>()!.Alpha;
        }
    }
}
