using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace MiniGame;

/// <summary>The story's own scene, and the ways between it and the game screen.</summary>
public static class MainStorySceneActions
{
    public const string Scene = "miniGameScene";

    /// <summary>The game has a story. Whoever asks first reads its places.</summary>
    public static bool IsThere
    {
        get
        {
            if (MiniGameStrategyManager.Current.MiniGameSwitch) DataManager.Instance.Init();
            return DataManager.Instance.ConfigSwitch;
        }
    }

    /// <summary>Paints the current place on other threads, for somebody who sees the way to it.</summary>
    public static void Prepare()
    {
        if (DataManager.Instance.GetCurrentScene() is not { } scene) return;
        Assets.Paint("story-page");
        MainStoryResource.Prepare(scene, SceneView.Fitting(Stage.Current).Zoom);
    }

    /// <summary>To the place that is being mended.</summary>
    /// <param name="isFromHome">The way back leads to the home screen, and not to the classic round.</param>
    /// <param name="mended">Or to this one, where there is nothing left to do.</param>
    public static void GotoMainStoryScene(bool isFromHome, SceneData? mended = null)
    {
        GameScene.OpensHome = isFromHome;
        DataManager.Instance.Visited = mended;
        RecordData.hData.isIntoScene |= mended is null;
        GameScene.GoTo(Scene);
    }

    public static void BackToHomeSceneFromMainStory()
    {
        (RecordData.hData.isInMiniGame, GameConfig.isMiniGameBack) = (false, true);
        DataManager.Instance.Visited = null;
        AudioManager.Instance.resumeBgMusic();
        GameScene.GoTo("gameScene");
    }

    public static void Build(SceneObject scene)
    {
        // Not before: a last page that keeps the music silent lets it go on when it leaves.
        AudioManager.Instance.pauseBgMusic();

        // Popups look for this name.
        var canvas = new SceneObject("Canvas", scene);
        Drawings.Load("story-page").Copy(canvas);
        scene.Add<SaveNotice>();

        // The menu of a picture leads to the shop.
        scene.Add<PaidTurns>();
    }
}
