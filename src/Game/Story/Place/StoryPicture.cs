using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace MiniGame;

/// <summary>The picture that mends a thing, on the jigsaw's table and in front of the place.</summary>
public static class StoryPicture
{
    private const string halfLaid = "STORY_HALF_LAID_";
    private const float fadeTime = 0.3f;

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

    /// <summary>Back to the place, which shows what has been mended.</summary>
    private static void Close(SceneData scene, int index)
    {
        if (PopupManger.Instance.IsExistDialog(DudoZuza.MiniScenePuzzleGame) is not { } popup)
        {
            ShowBars();
            ShowMended();
            return;
        }

        var look = popup.GetOrAdd<Group>();
        if (!look.Interactable) return;
        look.Interactable = false;

        // They come into sight with the place, and not after it.
        ShowBars();
        popup.FadeTo(0, fadeTime).OnDone(() =>
        {
            PopupManger.Instance.recyclePopLayer(DudoZuza.MiniScenePuzzleGame);
            ShowMended();
        });

        static void ShowBars() => EventCenter.Broadcast(EventId.GuideAnim, true);

        void ShowMended()
        {
            if (scene.CheckIndexFinish(index)) DataManager.Instance.PlayRepairAnim(index);
        }
    }
}
