using Patio.Engine;

namespace Patio.Game;

/// <summary>A button that opens a popup, hidden as long as the game has no such popup.</summary>
public sealed class NeedsPopup : Component
{
    public DudoZuza Id;

    protected override void OnCreated() => Owner.Active = PopupManger.Has(Id);
}
