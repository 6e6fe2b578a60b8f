/*
 * Shows the picture of the player's current jigsaw once started; from there he either opens the
 * jigsaw or closes the popup.
 */
using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace ZaroRivi.ImportPopup;

/// <summary>Invites to the picture that lies on the player's table.</summary>
public sealed class ChangeGameModel : Component
{
    [FromDrawing] private PictureFrame picture = null!;

    public void ChangeModel()
    {
        EventDataManger.Instance.ImportJigsawClick();
        JigsawScreen.Open();
    }

    /// <summary>
    /// The callback passes the turn to the next waiting invitation; without a Plan, nothing
    /// follows.
    /// </summary>
    public void ClosePopup() => Get<BasePopup>()!.ClosePopup(static () => PuzzleInvitation.Plan?.SequencePopup());

    protected override void OnStarted()
    {
        picture.Show(RecordData.hData.PuzzleCurrentLevelID);
        EventDataManger.Instance.ImportJigsawShow();
    }
}
