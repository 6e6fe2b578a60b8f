using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

public partial class Setting
{
    /// <summary>Lets a button shrink, and what is left of it move aside.</summary>
    public static Sequence HideButton(SceneObject button, Vector2 position) =>
        button.Sequence().Then(button.ScaleTo(0, 0.2f)).Then(button.MoveXTo(position.X, 0.3f)).Unscaled();

    public void ShowPopupHome() => PopupManger.Instance.show(DudoZuza.PuzzleHome);

    /// <summary>Out of a level, to the classic round.</summary>
    public void ShowPopupLevelExit() => GameScene.Instance.ChangeNormalGame();

    public void ShowGameOver() => PopupManger.Instance.show(DudoZuza.SecondChance);

    public void ShowGDPR() => PopupManger.Instance.show(DudoZuza.GDPR);

    public void ShowRateUS() => PopupManger.Instance.show(DudoZuza.RateUs);

    public void ShowPopupSurvey() => PopupManger.Instance.show(DudoZuza.PopupSurvey);
}
