/*
 * Leaves the round for other scenes and comes back, checking that popups, waiting openings and
 * flights end with their scene while score, pieces and state of the round survive. Two tests
 * register a "yard" that holds nothing but a canvas, and Open() loads a scene and waits until it
 * is active. The last test uses the jigsaw and the story instead: Visit() goes there and back and
 * notes the scene roots weakly, so that a root which something still holds on to shows up after a
 * collection.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using FlyEffect;
using MiniGame;
using Patio.Engine;
using PuzzleGame;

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
        // Noted before the player leaves and compared as a whole when he is back.
        var round = (RecordData.hData.score, game.Pieces.Count, GameScene.curGameState);
        var rewardOfTheRound = new Opening(OpeningRank.Reward, DudoZuza.PopupFreeRotate);
        // The hand stays down until the yard is open, so the scene changes in the middle of a
        // press.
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
        // The target lies on the popup that the next click closes. The callback must still come,
        // and just once.
        flight.PlayFlyAnimation(game.Find("title"), FlyEffectType.NewRotate, 3, () => landed++);
        game.Click("continue-button");
        game.Run(3);
        Assert.Equal((1, false), (landed, flight.Owner.ActiveInTree));

        Open("gameScene");
        game.Run(1);
        Assert.Equal(round, (RecordData.hData.score, game.Pieces.Count, GameScene.curGameState));
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);
        game.Click("continue-button");
        game.Run(1);
        // The round can be played on: of three pieces one was placed before leaving, this is the
        // second, and one remains.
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
            // Load() is not waited for, so the popup opens while the old yard is still there and
            // the change comes with the next step.
            game.Stage.Scenes.Load("yard");
            PopupManger.Instance.show(id);
            var popup = PopupManger.Instance.IsExistDialog(id)!;
            game.Step();
            // The id stands on both sides to name the popup when the comparison fails.
            Assert.Equal((id, id == DudoZuza.GDPR), (id, popup.Exists()));
            Assert.Equal(popup.Exists() ? 1 : 0, PopupManger.ShowLayer.Count);
        }
    }

    /// <summary>Somebody who plays for hours goes back and forth a hundred times.</summary>
    [Fact]
    public void Nothing_of_a_scene_stays_after_it_was_left()
    {
        (RecordData.hData.sumCount, RecordData.hData.normalBestScore, RecordData.hData.newPopTimes) = (11, 900, 9);
        game.Lay([1, 16, 7]);
        List<WeakReference> scenes = [];
        List<int> kept = [];
        for (var visit = 0; visit < 6; visit++)
        {
            // Even visits go to the jigsaw, odd ones to the story.
            Visit(scenes, visit % 2 == 0 ? JigsawScreen.Scene : MainStorySceneActions.Scene);
            kept.Add(game.Stage.Kept.GetAll<Component>(hiddenToo: true).Count);
        }

        // A weak reference tells of a leak just after a collection. Six visits note twelve roots,
        // of which the check skips the last two.
        GC.Collect();

        // The last round screen, and what it was left for.
        Assert.Equal([], scenes.SkipLast(2).Where(static scene => scene.IsAlive).Select(static scene => $"{scene.Target}"));
        // Visits 2 and 3 are compared with 4 and 5, jigsaw with jigsaw and story with story. The
        // first two are left out, as they may create things that are kept from then on.
        Assert.Equal(kept[2..4], kept[4..]);
    }

    /// <summary>
    /// Inlined into the test, this method could leave a root in a local of the caller, which would
    /// keep it alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Visit(List<WeakReference> scenes, string scene)
    {
        scenes.Add(new(game.Stage.Scenes.Root));
        if (scene == JigsawScreen.Scene) JigsawScreen.Enter();
        else MainStorySceneActions.GotoMainStoryScene(isFromHome: false);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == scene);
        game.Run(0.5);
        scenes.Add(new(game.Stage.Scenes.Root));
        var flight = FlyEffect.FlyEffect.From(game.Find("wall"));
        // A flight is started here so that one which holds on to its scene would be found, too.
        flight.PlayFlyAnimation(game.Find("wall"), FlyEffectType.MiniGameStar);
        game.Run(2);
        if (scene == JigsawScreen.Scene) JigsawScreen.Leave();
        else MainStorySceneActions.BackToHomeSceneFromMainStory();
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
    }

    private void Open(string scene)
    {
        game.Stage.Scenes.Load(scene);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == scene);
    }
}
