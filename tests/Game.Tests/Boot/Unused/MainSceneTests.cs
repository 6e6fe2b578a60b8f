/*
 * Checks when MainScene opens "gameScene" and which board size it sets, with an empty scene
 * registered under that name so that no real game is needed.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class MainSceneTests : IDisposable
{
    private readonly Player player = new();
    private readonly HeadlessHost host = new();

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Theory]
    [InlineData(0, 9)]
    [InlineData(GameConfig.NineModel, 9)]
    [InlineData(6, 10)]
    public void The_game_opens_with_its_board_and_waits_where_the_player_chooses(int model, int size)
    {
        GameConfig.GameModel = model;
        host.Stage.Scenes.Register("gameScene", static _ => { });
        var start = new SceneObject("start", host.Stage.Scenes.Root).Add<MainScene>();
        host.Run(0.5);

        // Model 0 means that nothing is chosen yet: loading is complete at 1, but the scene stays
        // closed until JumpSprite9Scene makes the choice. The other models open it unasked.
        if (model == 0)
        {
            Assert.Equal((1, false), (start.ProgressValue, host.Stage.Scenes.IsOpen("gameScene")));
            start.JumpSprite9Scene();
            host.Run(0.1);
        }

        Assert.Equal((size, true), (GameConfig.chessRank, host.Stage.Scenes.IsOpen("gameScene")));
    }
}
