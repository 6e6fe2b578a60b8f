using Patio.Engine;

namespace Patio.Game;

/// <summary>Asks whether a level is to be left. If it is lost, the popup that offers another try isn't seen meanwhile.</summary>
public sealed class PopupGameLevelExit : Component
{
    private const float secondsToChange = 0.15f;

    private static SceneObject? Failed => PopupManger.Instance.IsExistDialog(DudoZuza.LevelGameFailed) ?? PopupManger.Instance.IsExistDialog(DudoZuza.EndingLevelFailed);

    public void YesClick()
    {
        Failed?.Get<BasePopup>()!.ClosePopup();
        Get<BasePopup>()!.ClosePopup();
        PuzzleScreen.Current?.GiveUp();
    }

    public void NoClick()
    {
        Failed?.FadeTo(1, secondsToChange);
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnStarted() => Failed?.FadeTo(0, secondsToChange);
}
