using HotFixTag.EventSystem;
using MiniGame;
using Patio.Engine;
using PuzzleGame;

namespace Patio.Game.Tests;

/// <summary>The story as it is played: from the home screen into a place, through its pictures, and back with thanks.</summary>
public sealed class StoryTests : IDisposable
{
    private readonly PlayedGame game = new();

    public StoryTests()
    {
        (High.sumCount, High.isFirstPop, High.newPopTimes) = (11, false, 9);
        game.Lay([1, 16, 7], score: 50);
    }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static SceneData Place => DataManager.Instance.GetCurrentScene()!;

    private static PuzzleSceneControl Table => PuzzleSceneControl.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_places_are_mended_from_the_first_guide_to_the_last_thanks()
    {
        StarDataControl.UpdateStarCount(1000);
        var turns = High.rotateBlockGroupCount;
        foreach (var (id, things, thanks) in new[] { (101, 6, 2), (102, 5, 3), (103, 6, 4), (104, 6, 4) })
        {
            Enter();
            Assert.Equal((id, things), (Place.Id, Place.ActionCount));
            for (var thing = 0; thing < things; thing++) MendNext();
            Take();
            turns += thanks;
            Assert.Equal((turns, 0), (High.rotateBlockGroupCount, High.GetRotateCountAnim));
        }

        // 280 stars, and no place is left.
        Assert.Equal(1003 - 280, StarDataControl.GetStarCount());
        Assert.True(game.Find("small-soon").ActiveInTree);
        game.Click("story-button");
        game.Run(1);
        Assert.Equal(4, game.Find("places-content").GetAll<SceneListItem>().Count);
    }

    private void Enter()
    {
        if (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is null) PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(3);

        // A new place invites by itself, once he has looked around.
        game.Click(PopupManger.Instance.IsExistDialog(DudoZuza.MiniGamePopup) is null ? "story-button" : "enter-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        game.Run(1);
    }

    /// <summary>Pays for the next thing and lays its picture.</summary>
    private void MendNext()
    {
        var index = Place.GetUnFinishIndex();
        OpenPicture();
        LayAll();
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is null);
        game.Run(3);
        Assert.Equal((true, true), (Place.CheckIndexFinish(index), game.Find($"after-{index + 1}").ActiveInTree));
    }

    private void OpenPicture()
    {
        game.Click(game.Find("bubble-free").ActiveInTree ? "bubble-free" : "bubble-price");
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is not null);
        game.Run(0.5);
    }

    private void LayAll()
    {
        while (Table.Rules.Tray.Count > 0)
        {
            Table.HintClick();
            game.Run(0.7);
        }
    }

    /// <summary>Waits for the thanks, takes them and comes home.</summary>
    private void Take()
    {
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.MiniSceneFinishPopup) is not null);
        game.Run(1);
        game.Click("finished-button");
        game.Run(1);
        game.Click("reward-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(4);
    }
}
