using Patio.Engine;

namespace Patio.Game;

/// <summary>An older first scene: leads to the game without the start screen, at once or when the player has chosen a board.</summary>
public sealed class MainScene : Component
{
    private const float secondsToTell = 0.2f;

    private SceneLoad nextScene = null!;

    /// <summary>From 0 to 1. A game that is loaded and only waits for the choice shows a full bar.</summary>
    public float ProgressValue => nextScene.IsReady ? 1 : nextScene.Progress;

    public void JumpNormalScene() => Jump(10);

    public void JumpSprite9Scene() => Jump(9);

    protected override void OnCreated()
    {
        RecordData.hData = DataStorage.getHData();
        RecordData.lData = DataStorage.getLData();
        if (GameConfig.GameModel == 0) PlatformBridge.logESEvent("App_Open");
    }

    protected override void OnStarted()
    {
        nextScene = Owner.Stage.Scenes.Load("gameScene", hold: true);
        if (GameConfig.GameModel == 0) After(secondsToTell, PlatformBridge.notifyInited);
        else if (GameConfig.GameModel == GameConfig.NineModel) JumpSprite9Scene();
        else JumpNormalScene();
    }

    private void Jump(int size)
    {
        GameConfig.chessRank = size;
        nextScene.Activate();
    }
}
