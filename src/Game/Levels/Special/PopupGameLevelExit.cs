using Patio.Engine;

namespace Patio.Game;

/// <summary>Asks whether a lost level is to be left. Behind it waits the popup that offers another try.</summary>
public sealed class PopupGameLevelExit : Component
{
    public void YesClick()
    {
        var failed = PopupManger.Instance.IsExistDialog(DudoZuza.LevelGameFailed) ?? PopupManger.Instance.IsExistDialog(DudoZuza.EndingLevelFailed);
        failed?.Get<BasePopup>()!.ClosePopup();
        NoClick();
        PuzzleScreen.Current?.GiveUp();
    }

    public void NoClick() => Get<BasePopup>()!.ClosePopup();
}
