using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Asks whether the game may report how it is played. Who closes it has decided nothing, and may be asked again; who had agreed takes
/// it back.
/// </summary>
public sealed class PopupGDPR : Component
{
    /// <summary>Leads to the privacy page, if there is one.</summary>
    [FromDrawing] public SceneObject readButton = null!;

    [FromDrawing] private Label note = null!;

    public void ContinueClick()
    {
        Consent.Give();
        PlatformBridge.logESEvent("GDPR_Alert_Continue_Click");
        Close();
    }

    public void LearmClick()
    {
        PlatformBridge.OpenURL(GameConfig.pellithUrl);
        PlatformBridge.logESEvent("GDPR_Alert_Read_Click");
    }

    public void CloseClick()
    {
        Consent.Decline();
        Close();
    }

    protected override void OnCreated()
    {
        readButton.Active = GameConfig.pellithUrl.Length > 0;
        note.Key = new(Consent.IsGiven ? "consent_given_note" : "consent_note");
    }

    protected override void OnStarted() => PlatformBridge.logESEvent("GDPR_Alert_Show");

    private void Close() => Get<BasePopup>()!.ClosePopup();
}
