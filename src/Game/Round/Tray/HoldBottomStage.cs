using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A tray with a slot in which one piece can wait. Holding the last piece brings the next tray.</summary>
public sealed class HoldBottomStage : BottomStage
{
    /// <summary>The stone of a game without a hold slot, as wide as both.</summary>
    [FromDrawing] public SceneObject wideTrayStone = null!;

    /// <summary>The hold slot, shown or not.</summary>
    [FromDrawing("hold-slot")] public HoldGameObject backups = null!;

    [FromDrawing] public HoldHint hand = null!;

    static HoldBottomStage() => StaticState.OnReset(() => Instance = null);

    public static HoldBottomStage? Instance { get; private set; }

    /// <summary>The hold slot, or none if this mode has none or the tutorial isn't over.</summary>
    public HoldGameObject? HoldGameObject => backups.Owner.Active ? backups : null;

    /// <summary>The piece in the hold slot.</summary>
    public BlockGroup? holdBlockGroup { get; private set; }

    public override SceneObject BlockGroupBg => HoldGameObject is null ? wideTrayStone : trayStone;

    public override IEnumerable<BlockGroup> Shown() => holdBlockGroup is null ? base.Shown() : base.Shown().Append(holdBlockGroup);

    protected override Vector2 HomeOf(BlockGroup piece) => piece == holdBlockGroup ? PlaceOf(backups.Dish) : base.HomeOf(piece);

    public override bool readBottomArrRecord()
    {
        // A new player has come through the tutorial since the tray was put up.
        InitHoldGameObject();
        return base.readBottomArrRecord();
    }

    /// <summary>
    /// A piece is let go: takes it into the hold slot if it is over it and there is room. Its place is then that of the slot,
    /// to which it still has to go.
    /// </summary>
    public bool ChekBlockGroupIfCanAddHold(BlockGroup blockGroup)
    {
        if (!Rules.CanHold || HoldGameObject?.ChekBlockGroupIfCanAddHold(blockGroup) != true) return false;

        // Before the rules hear of it, for they may deal: by then it must have left the old tray.
        bottomGameObjectArr.Remove(blockGroup);
        Lay(blockGroup);
        blockGroup.addHold = true;
        Rules.Hold(blockGroup.Piece);
        AudioManager.Instance.AddHoldAudio();
        stopFingerAni();
        return true;
    }

    public override void removeBlockGroup(TrayPiece piece)
    {
        base.removeBlockGroup(piece);
        if (holdBlockGroup?.Piece == piece) holdBlockGroup = null;
    }

    /// <summary>Shows the hold slot if there is one now. A lesson about it brings it, the end of the tutorial, or the second round.</summary>
    public void InitHoldGameObject()
    {
        var isTaught = FirstRound.AreLessonsOver || RoundRules.Current.Hooks.LessonHolds() || holdBlockGroup is not null;
        backups.Owner.Active = isTaught && RoundState.Current.Mode.HasHoldSlot;
        trayStone.Active = backups.Owner.Active;
        wideTrayStone.Active = !backups.Owner.Active;
    }

    /// <summary>Invites the player to hold the first piece, as when the last one fits nowhere.</summary>
    public void TipsAddHold()
    {
        hand.Show(bottomGameObjectArr[0].initPosition, PlaceOf(backups.Dish));
        backups.holdLight.Active = true;
    }

    /// <summary>Shows or ends that invitation. While the player is shown the rotate tool there is none, or two hands would point to different places.</summary>
    public void CheckFingerTips()
    {
        if (Rules.MustHold && !GameScene.Instance.GameRotateGuideStart) TipsAddHold();
        else stopFingerAni();
    }

    /// <summary>Ends the hint that points to the hold slot.</summary>
    public void stopFingerAni()
    {
        hand.Stop();
        HoldGameObject?.holdLight.Active = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        InitHoldGameObject();
        Listen(call => RecordData.RoundReset += call, call => RecordData.RoundReset -= call, InitHoldGameObject);
        RoundRules.Current.Hooks.HasHoldSlot = static () => Instance?.HoldGameObject is not null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        hand.Owner.Destroy();
        if (Instance == this) Instance = null;
    }

    protected override void LayAgain()
    {
        base.LayAgain();
        if (!hand.IsOnItsWay) return;
        hand.Stop();
        TipsAddHold();
    }

    protected override void ShowPieces()
    {
        base.ShowPieces();
        stopFingerAni();
        if (holdBlockGroup?.Piece == Rules.Held) return;
        holdBlockGroup?.RecycleObj();
        holdBlockGroup = null;
        if (Rules.Held is { } held) Lay(creatBlockGroup(held));
    }

    protected override void ShowWhatFits()
    {
        base.ShowWhatFits();
        CheckFingerTips();
    }

    /// <summary>Gives a piece its place in the dish.</summary>
    private void Lay(BlockGroup piece)
    {
        holdBlockGroup = piece;
        piece.initPosition = PlaceOf(backups.Dish);
    }
}
