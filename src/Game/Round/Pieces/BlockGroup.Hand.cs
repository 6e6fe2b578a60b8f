using System.Numerics;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

// From the touch to the end of the drag.
public sealed partial class BlockGroup
{
    /// <summary>While pieces can be turned, a touch must last so long to lift one: a shorter one is a tap, and turns it.</summary>
    private const float longestTap = 0.3f;

    private static BlockGroup? inHand;

    private Grip? grip;
    private float delayUpTime;

    /// <summary>What the piece in the player's hand covers on the screen, once it is over the bed.</summary>
    public static Box? HeldOverBed
    {
        get
        {
            if (inHand is not { under: not null } piece) return null;
            var (middle, half) = (piece.Owner.WorldPosition, new Vector2(piece.Piece.Shape.Width, piece.Piece.Shape.Height) * Pitch / 2);
            return new(middle - half, middle + half);
        }
    }

    private static BlockGroupMoveData Settings => BlockGroupMoveData.Instance;

    private static BlockGroupRotate? RotateMode => BlockGroupRotate.Instance is { rotateSwitch: true } tool ? tool : null;

    private static bool MayTouch => GameSceneControl.Instance._blockGroupClickState;

    bool IPressable.CanBePressed => !isPlaced && MayTouch;

    public void OnPointerDown(in PointerEvent pointer)
    {
        if (!MayTouch) return;
        FinishDrop();
        EventCenter.Broadcast(EventId.ClickBlockGroup);
        EventCenter.Broadcast(EventId.ClickBlockGroup_V1, BlockId);
        if (isPlaced || ChessManager.Instance.isDownTarget) return;

        // Nobody waits until it has turned.
        if (isTurning) LieStill();
        ChessManager.Instance.isDownTarget = true;
        pointerId = pointer.Id;
        if (RotateMode is null) Lift();
        else delayUpTime = longestTap;
        EventCenter.Broadcast(EventId.Pick_block);
    }

    public void OnDragBegin(in PointerEvent pointer)
    {
        Log.Info("OnBeginDrag");
        if (!IsHeldBy(pointer.Id)) return;
        isBeginDrag = true;
        if (grip is null) Lift();
    }

    public void OnDrag(in PointerEvent pointer)
    {
        if (!IsHeldBy(pointer.Id)) return;
        Follow(pointer.Position);
        if (HoldBottomStage.Instance?.HoldGameObject is { } slot) slot.holdBlockOpacity.Active = !isCanPlace && RoundRules.Current.Tray.CanHold && slot.ChekBlockGroupIfCanAddHold(this);
    }

    public void OnPointerUp(in PointerEvent pointer)
    {
        if (!IsHeldBy(pointer.Id)) return;
        if (isBeginDrag)
        {
            Follow(pointer.Position);
        }
        else
        {
            var isTap = grip is null;
            backToPosition();
            if (isTap) RotateMode?.RotateBlockGroup(this);
            RotateMode?.ShowRotatePrefab(this);
        }

        if (!isCanPlace) EventCenter.Broadcast(EventId.GoBackBlockGroup);
    }

    public void OnDragEnd(in PointerEvent pointer)
    {
        Log.Info("OnEndDrag");
        if (!IsHeldBy(pointer.Id)) return;

        // A long piece in the lower right corner of the board touches the hold slot, too. It goes where its print shows.
        if (!isCanPlace && HoldBottomStage.Instance?.ChekBlockGroupIfCanAddHold(this) == true)
        {
            backToPosition();
            EventCenter.Broadcast(EventId.HoldBlock);
            BonusTasks.Count(BonusUnlockType.TotalUseHoldBlockCount);
            EventCenter.Broadcast(EventId.Put_in_holder);
        }
        else if (isCanPlace)
        {
            Drop();
        }
        else
        {
            backToPosition();
            RotateMode?.ShowRotatePrefab(this);
            EventCenter.Broadcast(EventId.Block_put_back);
        }
    }

    /// <summary>Sends it to its slot, from wherever it is.</summary>
    public void backToPosition()
    {
        // A tap that turns it has never lifted it.
        if (grip is not null && !addHold) AudioManager.Instance.PlayBackStartAudio();
        addHold = false;
        EventCenter.Broadcast(EventId.EndClickBlockGroup);

        LetGo();
        Fly(Settings.BackMoveTime, Settings.BackMoveCount);
        Owner.ScaleTo(RestScale, Settings.BackMoveTime).Ease(Settings.BackMoveCount);
        RaiseShadow(0, Settings.BackMoveTime);
        foreach (var block in blocks) block.ClcikEndChange();
        ChessManager.Instance.hideBlockPo();
        Light(default);
        (under, isCanPlace) = (null, false);
    }

    protected override void OnStep()
    {
        if (delayUpTime > 0 && (delayUpTime -= Time.StepTime) <= 0) Lift();

        // A drag can lose its end, when the screen is hidden meanwhile for one.
        if (isBeginDrag && !Owner.Stage.Pointer.IsDown) backToPosition();
    }

    /// <summary>A small movement isn't a drag yet, but the piece takes part in it: otherwise it would start with a jump.</summary>
    protected override void OnFrame(float seconds)
    {
        if (!isBeginDrag && grip is not null) Follow(Owner.Stage.Pointer.Position);
    }

    /// <summary>Something comes between the hand and the piece. In its slot it can be turned again.</summary>
    private void ShowPopupTrigger()
    {
        if (pointerId == NoPointer) return;
        LeaveHand();
        RotateMode?.ShowRotatePrefab(this);
    }

    private void LeaveHand()
    {
        if (pointerId == NoPointer) return;
        backToPosition();
        EventCenter.Broadcast(EventId.GoBackBlockGroup);
    }

    private bool IsHeldBy(int pointer) => pointerId == pointer && MayTouch;

    private void Lift()
    {
        (delayUpTime, inHand) = (0, this);
        Owner.StopTweens();
        Owner.MoveToFront();
        RotateMode?.HidRotatePrefab(positionIndex + 1);

        var seconds = Settings.GroupClickYAddTime;
        var height = Math.Max(0, Piece.Shape.Height * Pitch.Y / 2 + Settings.GroupClickYAdd);
        var held = grip = new(Owner.Position, Owner.Parent!.FromWorld(Owner.Stage.Pointer.Position), height);
        Owner.Animate(1, 0, seconds, left =>
        {
            held.Left = left;
            Float(held);
        });
        Owner.ScaleTo(Settings.GroupClickScale, seconds);
        RaiseShadow(1, seconds);

        foreach (var block in blocks) block.ClickChange();
        AudioManager.Instance.PlayLiftAudio();
        RoundRules.Current.Tray.CountPick();
    }

    private void Follow(Vector2 pointer)
    {
        if (grip is null) return;
        grip.Move(Owner.Parent!.FromWorld(pointer), Settings.GroupMoveSpeed);
        Float(grip);
    }

    private void StayInHand()
    {
        if (grip is null) return;
        grip.Carry(Owner.Parent!.FromWorld(Owner.Stage.Pointer.Position), initPosition);
        Float(grip);
    }

    /// <summary>The piece stays in the window. The grip goes on outside, so that both are together again when the hand is back.</summary>
    private void Float(Grip held)
    {
        var room = (Owner.CanvasSize - new Vector2(Piece.Shape.Width, Piece.Shape.Height) * Pitch) / 2;
        Owner.Position = Vector2.Clamp(held.Place, -room, room);
        if (isBeginDrag) checkIfCanPlace();
    }

    private void LetGo()
    {
        Owner.StopTweens();
        (grip, delayUpTime, isBeginDrag, pointerId) = (null, 0, false, NoPointer);
        ChessManager.Instance.isDownTarget = false;
        if (inHand == this) inHand = null;
        if (HoldBottomStage.Instance?.HoldGameObject is { } slot) slot.holdBlockOpacity.Active = false;
    }

    private void RaiseShadow(float height, float seconds) =>
        Owner.Animate(shadow.Height, height, seconds, now => shadow.Height = now);
}
