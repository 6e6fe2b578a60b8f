using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Nothing fits any more: says so, points to the pieces and keeps the player's hands off until he has seen why it is over. A
/// click or a key goes on at once, up to the result.
/// </summary>
public sealed class LastLook : Component
{
    public float Seconds = 1.3f;

    /// <summary>Who already reaches for the next piece hasn't seen yet that it is over: for so long a press on one does nothing.</summary>
    public float SecondsToNotice = 0.4f;

    [FromDrawing] private Button cover = null!;
    [FromDrawing] private SceneObject noRoom = null!;

    private bool isLeft;

    /// <summary>Brings what comes next.</summary>
    public Action Over { private get; set; } = static () => { };

    public void Hurry()
    {
        Leave();
        (PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog) ?? PopupManger.Instance.IsExistDialog(DudoZuza.NewGameOver))?.Get<GameOverDialogIcons>()!.Hurry();
    }

    /// <summary>The last move was taken back, and the round goes on.</summary>
    public void Withdraw()
    {
        Over = static () => { };
        Leave();
    }

    /// <summary>What he holds has no room either, nor may it go into the hold slot now.</summary>
    protected override void OnCreated() => EventCenter.Broadcast(EventId.CannotClickGroup);

    protected override void OnStarted()
    {
        // The offer of a second chance says it, too.
        noRoom.Active = !PopupManger.HasSecondChance;
        foreach (var piece in ChessManager.Instance.bottomStage?.Shown() ?? [])
        {
            piece.Swell();
            Guard(piece);
        }

        // Who has seen his slip can still take it back.
        if (Revoke.Instance is { IsPossible: true } undo) cover.Owner.Add<HollowOutMask>().Target = undo.Owner;
        After(Seconds, Leave);
    }

    private void Guard(BlockGroup piece)
    {
        SceneObject guard = new("guard", piece.Owner.Parent)
        {
            Position = piece.initPosition,
            Size = new(ChessManager.Instance.bottomStage!.SlotWidth),
            CatchesTouches = true,
        };
        guard.AttachInPlace(Owner);
        guard.Destroy(SecondsToNotice);
    }

    /// <summary>It may be clicked away in the very step in which it would have left by itself.</summary>
    private void Leave()
    {
        if (isLeft) return;
        isLeft = true;
        PopupManger.Instance.recyclePopLayer(DudoZuza.PreventClickPopup);
        Over();
    }
}
