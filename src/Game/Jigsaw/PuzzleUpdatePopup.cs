using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>Tells of new pictures, once. The one on the table stays as it is.</summary>
public sealed class PuzzleUpdatePopup : Component
{
    public void closePopup() => Get<BasePopup>()!.ClosePopup();
}
