using Patio.Engine;

namespace Patio.Game;

/// <summary>Says what the daily levels are about.</summary>
public sealed class PopupDailyChallengeHint : Component
{
    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();
}
