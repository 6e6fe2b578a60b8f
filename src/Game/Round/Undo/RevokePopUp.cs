using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Offers the undo for a moment, where the settings want its button to ask first. Whoever plays on doesn't want it.</summary>
public sealed class RevokePopUp : Component
{
    /// <summary>Seconds until it leaves by itself.</summary>
    public float Patience = 6;

    [FromDrawing] private ClipPlayer offer = null!;

    /// <summary>At once: while the moment plays, nothing could fade.</summary>
    public void watchVedio()
    {
        PopupManger.Instance.recyclePopLayer(DudoZuza.Revoction);
        Revoke.Instance?.ifCanRevoke();
    }

    public void closeClick()
    {
        offer.Play("leave");
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.ClickBlockGroup, closeClick);
        this.Listen(EventId.ReplayGame, closeClick);
        if (GameScene.Instance is { } scene) Listen(call => scene.ChangeModel += call, call => scene.ChangeModel -= call, closeClick);
        After(Patience, closeClick);
    }
}
