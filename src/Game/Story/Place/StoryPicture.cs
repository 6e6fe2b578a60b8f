using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace MiniGame;

/// <summary>The picture that mends a thing, on the jigsaw's table and in front of the place.</summary>
public static class StoryPicture
{
    private const string halfLaid = "STORY_HALF_LAID_";

    /// <summary>Until the picture has melted away from in front of the place.</summary>
    private const float secondsToSee = 0.3f;

    /// <summary>Its cells are larger than the picture's own.</summary>
    private const float zoom = 1.5f;

    /// <summary>Paints the picture and its table on other threads.</summary>
    public static void Prepare(SceneActionData item)
    {
        Assets.Paint(GameConfig.UIPuzzlePopupMain);
        JigsawDrawings.Prepare(item.JigsawId, zoom);
    }

    public static void Open(SceneData scene, int index)
    {
        if (!MiniGameStrategyManager.Current.JigsawSwitch)
        {
            Mend(scene, index);
            Close(scene, index);
            return;
        }

        PopupManger.Instance.show(DudoZuza.MiniScenePuzzleGame);
        var popup = PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame)!;
        popup.Get<PuzzleSceneControl>()!.Invite(new(halfLaid, scene.Item(index).JigsawId, () => Mend(scene, index), () => Close(scene, index)));
        popup.Add<Melts>();
    }

    /// <summary>The last piece lies. The player may leave before he has seen anything of it.</summary>
    private static void Mend(SceneData scene, int index)
    {
        scene.FinishItem(index);
        StoryReports.Mended(scene, scene.Item(index));
        if (scene.Finished) StoryReports.Finished(scene);
    }

    /// <summary>Back to the place, which shows what has been mended as soon as it can be seen.</summary>
    private static void Close(SceneData scene, int index)
    {
        var wasOpen = PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is not null;
        PopupManger.Instance.recyclePopLayer(DudoZuza.MiniScenePuzzleGame);
        EventCenter.Broadcast(EventId.GuideAnim, true);
        if (scene.CheckIndexFinish(index))
            Stage.Current.Scenes.Root.Timer(wasOpen ? secondsToSee : 0).OnDone(() => DataManager.Instance.PlayRepairAnim(index));
    }
}
