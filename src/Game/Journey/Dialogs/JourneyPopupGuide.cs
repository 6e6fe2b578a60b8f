using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>A film before a level. Its goal comes next.</summary>
public sealed class JourneyPopupGuide : Component
{
    public void ContinueGame() => Get<BasePopup>()!.ClosePopup(static () =>
    {
        if (GameScene.Instance.IsJourney) PopupManger.Instance.show(DudoZuza.JourneyPopupTarget);
    });
}
