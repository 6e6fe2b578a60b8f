/*
 * Names and pictures the current map when it starts, then leaves either to the awards animation or
 * with nothing more.
 */
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>The time of a map is up.</summary>
public sealed class JourneyPopupEnd : JourneyDialog
{
    [FromDrawing] private SceneObject illustrationImage = null!;
    [FromDrawing] private Label titleText = null!;

    /// <summary>
    /// Without an open map screen the chain stops at null, and the dialog just leaves.
    /// </summary>
    public void OnViewAwardsButtonClick() =>
        Leave(static () => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)?.Get<JourneyPopupMain>()!.PlayMoveAwardsAnim());

    public void OnCloseButtonClick() => Leave(static () => { });

    protected override void OnStarted()
    {
        titleText.Text = Journey.GetJourneyNameByIndex(Journey.GetCurrentMap());
        JourneyScenery.ShowView(Journey.GetCurrentMap(), illustrationImage);
    }
}
