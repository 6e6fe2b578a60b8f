using Patio.Engine;
using PuzzleGame;

namespace Patio.Game;

/// <summary>An older page with two boards and the jigsaw, from before there was a home screen.</summary>
public sealed class PopupMain : Component
{
    [FromDrawing] public SceneObject privacyButton = null!;

    public static void ShowNoramlGame() => ChangeGameModel(10, 1);

    public static void ShowSprite9Game() => ChangeGameModel(9, GameConfig.NineModel);

    public static void loadPuzzleGame() => JigsawScreen.Enter();

    public static void OpenURL() => PlatformBridge.OpenURL(GameConfig.pellithUrl);

    public void changeUI() => privacyButton.Active = true;

    protected override void OnEnabled() => privacyButton.Active = false;

    private static void ChangeGameModel(int size, int model)
    {
        GameConfig.chessRank = size;
        GameScene.Instance.ChangeGameModel(model);
    }
}
