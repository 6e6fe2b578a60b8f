using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>The top bar of the jigsaw: the ways out of a picture.</summary>
public sealed class PuzzleTopManager : Component
{
    [FromDrawing] private SceneObject homeButton = null!;
    [FromDrawing] private SceneObject gameButton = null!;

    /// <summary>Home, where the other modes are, or to the place that the picture mends.</summary>
    public void ShowHomePopup() => PuzzleSceneControl.Instance!.Leave();

    /// <summary>To the classic round, and past the home screen.</summary>
    public void ChangePuzzleGame() => JigsawScreen.Leave(isToHome: false);

    /// <summary>All pictures.</summary>
    public void ShowPuzzlePopupLevel() => PopupManger.Instance.show(DudoZuza.PuzzleLevelList);

    public void SettingClickEvent()
    {
        if (!PuzzleSceneControl.Instance!.IsGuided) PopupManger.Instance.show(DudoZuza.PuzzlePopupMenu);
    }

    /// <summary>A guest's picture leads back to him, whatever leads out of the gallery.</summary>
    protected override void OnStarted()
    {
        gameButton.Active = GameConfig.GameTopButtonType != 0 && PuzzleSceneControl.Instance!.Guest is null;
        homeButton.Active = !gameButton.Active;
    }
}
