using System.Numerics;
using FlyEffect;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class OtherSceneTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Popups_and_flights_live_in_another_scene_and_the_round_goes_on_after_it()
    {
        game.Lay([1, 16, 7]);
        game.Place(0, 4, 4);
        var round = (RecordData.hData.score, game.Pieces.Count, GameScene.curGameState);
        var rewardOfTheRound = new Opening(OpeningRank.Reward, DudoZuza.PopupFreeRotate);
        game.Press(Vector2.Zero);
        PopupManger.Instance.Gate.Ask(rewardOfTheRound);
        PopupManger.Instance.show(DudoZuza.PopupMenu);

        game.Stage.Scenes.Register("yard", static scene => new SceneObject("Canvas", scene));
        Open("yard");
        game.Release();
        game.Step();
        Assert.Equal((0, false), (PopupManger.Instance.GetShowLayerCount(), PopupManger.Instance.Gate.IsWaiting(rewardOfTheRound)));
        Assert.Equal((1, 1080f / 540), (GameScene.curGameState, Adapter.Instance.onDragDelta));

        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        var landed = 0;
        var flight = FlyEffect.FlyEffect.From(game.Find("continue-button"));
        flight.PlayFlyAnimation(game.Find("title"), FlyEffectType.NewRotate, 3, () => landed++);
        game.Click("continue-button");
        game.Run(3);
        Assert.Equal((1, false), (landed, flight.Owner.Active));

        Open("gameScene");
        game.Run(1);
        Assert.Equal(round, (RecordData.hData.score, game.Pieces.Count, GameScene.curGameState));
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        game.Click("continue-button");
        game.Run(1);
        game.Place(1, 3, 7);
        Assert.Single(game.Pieces);
    }

    /// <summary>Those of the story lie on a canvas that outlives scenes.</summary>
    [Fact]
    public void A_popup_goes_with_its_scene_even_if_it_opens_while_the_player_leaves()
    {
        game.Stage.Scenes.Register("yard", static scene => new SceneObject("Canvas", scene));
        Open("yard");
        foreach (var id in (DudoZuza[])[DudoZuza.PopupMenu, DudoZuza.MiniSceneFinishPopup, DudoZuza.MiniSceneListPopup, DudoZuza.MiniGamePopup, DudoZuza.GDPR])
        {
            game.Stage.Scenes.Load("yard");
            PopupManger.Instance.show(id);
            var popup = PopupManger.Instance.IsExistDialog(id)!;
            game.Step();
            Assert.Equal((id, id == DudoZuza.GDPR), (id, popup.Exists()));
            Assert.Equal(popup.Exists() ? 1 : 0, PopupManger.ShowLayer.Count);
        }
    }

    private void Open(string scene)
    {
        game.Stage.Scenes.Load(scene);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == scene);
    }
}
