using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>There are too few stars for a thing: says where they come from, and leads there.</summary>
public sealed class LockGuidePopup : Component, IShownWithTag
{
    private SceneData place = null!;
    private int sceneItemIndex;

    public void Shown(int tag)
    {
        (place, sceneItemIndex) = (DataManager.Instance.GetCurrentScene()!, tag);
        Report("show");
    }

    public void OnCloseBtnClick()
    {
        Report("close");
        Get<BasePopup>()!.ClosePopup();
        EventCenter.Broadcast(EventId.GuideAnim, true);
    }

    /// <summary>To the classic round, wherever the player has come from.</summary>
    public void OnJumpBtnClick()
    {
        Report("click");
        (GameScene.curGameState, GameScene.OpensHome) = (Whereabouts.ClassicRound, false);
        GameConfig.InitGameModel();
        MainStorySceneActions.BackToHomeSceneFromMainStory();
    }

    private void Report(string action) =>
        StoryReports.Log("Not_Enough_Stars_Board", new() { ["Action"] = action, ["StoryId"] = place.Id, ["JigsawId"] = place.Item(sceneItemIndex).JigsawId });
}
