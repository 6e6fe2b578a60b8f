using Patio.Engine;

namespace Patio.Game;

/// <summary>The way from a level to the other days.</summary>
public sealed class TopDailyChallengeButton : Component
{
    public void OnButtonClick() => PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
}
