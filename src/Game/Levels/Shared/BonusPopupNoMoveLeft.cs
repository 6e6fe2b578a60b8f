using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>No piece fits any more, or none is left: the player sees why, and then what he can do.</summary>
public sealed class BonusPopupNoMoveLeft : Component
{
    /// <summary>For who just looks.</summary>
    public float Seconds = 2.4f;

    private bool isSeen;

    public void Skip()
    {
        if (isSeen) return;
        isSeen = true;
        PopupManger.Instance.ShowUnasked(DudoZuza.EndingLevelFailed);
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnStarted()
    {
        EventCenter.Broadcast(EventId.Round_over);
        AudioManager.Instance.PlayOutMoveAudio();
        After(Seconds, Skip);
    }
}
