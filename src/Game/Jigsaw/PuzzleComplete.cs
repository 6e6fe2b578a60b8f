using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>All pictures are done, and the gallery is full.</summary>
public sealed class PuzzleComplete : Component
{
    public void OKClick() => Get<BasePopup>()!.ClosePopup(static () => PopupManger.Instance.show(DudoZuza.PuzzleLevelList));
}
