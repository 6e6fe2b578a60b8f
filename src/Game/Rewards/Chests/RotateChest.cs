using Patio.Engine;

namespace Patio.Game;

/// <summary>Says how often keys can still be exchanged in this round.</summary>
public sealed class RotateChest : Component
{
    [FromDrawing] private Label numberText = null!;

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted() => numberText.Text = $"{KeyExchange.Left}";
}
