using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>The top bar of the jigsaw: the ways out of a picture.</summary>
public sealed class PuzzleTopManager : Component
{
    /// <summary>Home, where the other modes are, or to the place that the picture mends.</summary>
    public void ShowHomePopup() => PuzzleSceneControl.Instance!.Leave();

    /// <summary>All pictures.</summary>
    public void ShowPuzzlePopupLevel() => PopupManger.Instance.show(DudoZuza.PuzzleLevelList);

    public void SettingClickEvent() => PopupManger.Instance.show(DudoZuza.PuzzlePopupMenu);
}
