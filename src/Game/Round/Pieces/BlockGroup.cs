using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// A piece on the screen. It waits in its slot, follows the hand and lands on the board or goes back. The tray copies the
/// piece template and sets <see cref="Piece"/> and <see cref="initPosition"/>; the cells come before its first frame.
/// </summary>
public sealed partial class BlockGroup : Component, IPointerDown, IPointerUp, IPointerDrag, IPressable, IHitFilter
{
    /// <summary>Out of sight, for pieces that fly in.</summary>
    private const float farAway = 1000;

    /// <summary>In a wide window five slots are a little too low for four cells, and long pieces would run into each other.</summary>
    private const float mostAtFullSize = 4.3f;

    /// <summary>Nobody holds the piece.</summary>
    public const int NoPointer = -100;

    /// <summary>What the rules know of this piece: its shape as it lies now, its slot, its star.</summary>
    public TrayPiece Piece = null!;

    /// <summary>Where it rests, in the layer of the pieces.</summary>
    public Vector2 initPosition;

    /// <summary>The hold slot has taken the piece: it goes there without the sound of a return.</summary>
    public bool addHold;

    /// <summary>Seconds until it comes in, for it may have to wait until others have left.</summary>
    public float Waits;

    [FromDrawing] private PieceShadow shadow = null!;

    /// <summary>The shape that was dealt, counted from 1. A turn doesn't change it.</summary>
    public int blockId => Piece.Id;

    /// <summary>−1, 0 and 1 for the slots from left to right, 2 for the hold slot.</summary>
    public int positionIndex => Piece.Position;

    /// <summary>Shapes that are turns of one another share it.</summary>
    public int blockGroupType => Piece.Shape.Type;

    /// <summary>The shape after a turn, −1 if it lies as it was dealt.</summary>
    public int upRotateBlockId => Piece.IsTurned ? Piece.Shape.Id : -1;

    /// <summary>Its cells, in the order of <see cref="Shape.Offsets"/>. Once it has landed they belong to the board.</summary>
    public IReadOnlyList<Block> blocks { get; private set; } = [];

    /// <summary>It has been dropped on the board.</summary>
    public bool isPlaced { get; private set; }

    /// <summary>It would fit where it is held now.</summary>
    public bool isCanPlace { get; private set; }

    public bool isBeginDrag { get; private set; }

    public int pointerId { get; private set; } = NoPointer;

    /// <summary>It is shown as a piece that fits nowhere.</summary>
    public bool IsSetGray { get; private set; }

    /// <summary>What it is known as: a placed piece by the shape it was turned to, any other by the one that was dealt.</summary>
    public int BlockId => isPlaced && Piece.IsTurned ? Piece.Shape.Id : blockId;

    /// <summary>
    /// Its size in a slot. Five cells in a row would be longer than that, and two such pieces look like one where they meet. A level
    /// may bring more pieces than have room at that size.
    /// </summary>
    private float RestScale =>
        GameConfig.GroupInitScale.X * (Math.Max(Piece.Shape.Width, Piece.Shape.Height) < 5 ? 1 : 0.76f) * Math.Min(1, mostAtFullSize / RoundState.Current.Tray.Length);

    private static Vector2 Pitch => new(GameConfig.blockWidth, GameConfig.blockHeight);

    public void setGrayColor()
    {
        IsSetGray = true;
        foreach (var block in blocks) block.setGrayColor();
    }

    public void setNormalColor()
    {
        IsSetGray = false;
        foreach (var block in blocks) block.setNormalColor();
    }

    /// <summary>Points it out, once: there is no room for it.</summary>
    public void Swell() => Owner.Sequence()
        .Then(Owner.ScaleTo(RestScale * 1.16f, 0.16f).Ease(Ease.QuadOut))
        .Then(Owner.ScaleTo(RestScale, 0.3f).Ease(Ease.SineInOut));

    /// <summary>Draws attention to it, for a hint.</summary>
    public void ShowHintAnimation()
    {
        foreach (var block in blocks) block.PlayHintAnimation();
    }

    public void HidHintAnimation()
    {
        foreach (var block in blocks) block.HidHintAnimation();
    }

    /// <summary>Its place has moved: it goes along, unless somebody holds it. Where it is already on its way there, it goes on.</summary>
    public void GoHome(Vector2 place, float seconds = 0)
    {
        if (initPosition == place) return;
        initPosition = place;
        if (grip is not null || isPlaced) return;
        if (seconds > 0) Fly(seconds, Ease.CubicOut);
        else Owner.Position = place;
    }

    /// <summary>Takes it off the screen; its cells go back to where they are kept.</summary>
    public void RecycleObj()
    {
        // Out of the player's hand, too.
        LeaveHand();
        foreach (var block in blocks) block.DestroySelf();
        blocks = [];

        // Destroyed only when the frame ends: until then it must not land any more.
        if (landing == this) landing = null;
        Owner.Destroy();
    }

    /// <summary>Its cells shrink into its middle after a moment. Nobody can touch it any more.</summary>
    public void BlockScaleAnim(float delay, float seconds)
    {
        var remains = new SceneObject("remains", Owner.Parent) { Position = Owner.Position, Scale = Owner.Scale };
        foreach (var block in blocks)
        {
            block.Owner.AttachTo(remains);
            (block.Owner.Position, block.Owner.Scale) = (block.TouchStartPosition, Vector2.One);
            block.Owner.MoveTo(Vector2.Zero, seconds).Ease(Ease.CubicOut).Delay(delay);
            block.Owner.ScaleTo(0, seconds).Ease(Ease.CubicOut).Delay(delay);
            block.DelayForceDestroy(delay + seconds);
        }

        remains.Timer(delay + 2 * seconds).OnDone(() => remains.Destroy());
        blocks = [];
        RecycleObj();
    }

    /// <summary>
    /// The places lie close together, with the rotate tool below them, so a touch counts only near the piece, whatever size
    /// it has at the moment and however far it has turned.
    /// </summary>
    public bool Catches(Vector2 localPoint)
    {
        var fromMiddle = Vector2.TransformNormal(localPoint, Owner.Local);
        return Math.Max(Math.Abs(fromMiddle.X), Math.Abs(fromMiddle.Y)) < ChessManager.Instance.bottomStage!.SlotWidth / 2;
    }

    protected override void OnStarted()
    {
        blocks = [.. Piece.At(0, 0).Cells.Select(cell => NewBlock(cell.Code))];
        Lay();
        shadow.Enabled = GameConfig.BlockShadow;
        if (IsSetGray) setGrayColor();
        Owner.Size = GameConfig.GroupClickSize;
        if (Waits > 0)
        {
            Owner.Scale = Vector2.Zero;
            After(Waits, ComeIn);
        }
        else
        {
            ComeIn();
        }

        if (RotateStrategyManager.Current.RotateUseMode == nameof(RotateStrategyManager.RotateUseModeType.select))
            RecordData.hData.RotateGrayDiffCount = FitsSomewhere() ? 0 : 1;
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.ShowPopup, ShowPopupTrigger);
        this.Listen(EventId.CannotClickGroup, ShowPopupTrigger);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, StayInHand);
        Listen<Action>(static call => DataStorage.Saving += call, static call => DataStorage.Saving -= call, LandAtOnce);
    }

    protected override void OnDisabled()
    {
        LeaveHand();
        if (landing == this) landing = null;
    }

    /// <summary>Home, even if that moves meanwhile.</summary>
    private void Fly(float seconds, Ease ease)
    {
        var from = Owner.Position;
        Owner.Animate(0, 1, seconds, way => Owner.Position = Vector2.Lerp(from, initPosition, way)).Ease(ease);
    }

    private bool FitsSomewhere() => ChessManager.Instance.ifCanPlace(Piece);

    private Block NewBlock(int code)
    {
        var view = AssetManager.Instance.getBlock(code);
        view.AttachTo(Owner);
        (view.Scale, view.Rotation) = (Vector2.One, 0);
        var block = view.Get<Block>()!;
        block.InitBlock(code, BlockState.Normal);
        return block;
    }

    /// <summary>Puts each cell in its place, around the middle of the piece, from wherever it was going. Lower ones cast their shadow on higher ones.</summary>
    private void Lay()
    {
        var cells = Piece.Shape.Offsets;
        var middle = new Vector2(cells.Max(cell => cell.X), cells.Min(cell => cell.Y) + cells.Max(cell => cell.Y)) / 2;
        foreach (var (block, (x, y)) in blocks.Zip(cells))
        {
            block.Owner.StopTweens();
            block.TouchStartPosition = block.Owner.Position = (new Vector2(x, y) - middle) * Pitch * GameConfig.BlockGap;
            block.Owner.Rotation = 0;
            block.Owner.MoveToFront();
        }

        shadow.Cover([.. blocks.Select(block => block.TouchStartPosition)], Pitch * GameConfig.BlockGap);
    }

    private void ComeIn()
    {
        if (Afterimage.HidesAll)
        {
            // It is a part of the screen that melts in.
            (Owner.Position, Owner.Scale) = (initPosition, new(RestScale));
            TellOfTray();
            return;
        }

        switch (Settings.ShowBlockGroupEntranceType)
        {
            case BlockGroupMoveData.FromBelow:
                Run(FlyIn(initPosition - new Vector2(0, farAway), 0));
                break;
            case BlockGroupMoveData.FromLastPlace:
                Run(FlyIn(ChessManager.Instance.bottomStage!.GetBlockGroupLocation(1), 0));
                break;
            case BlockGroupMoveData.FromCorner:
                Run(FlyIn(initPosition + new Vector2(farAway, -farAway), (positionIndex + 1) * 0.12));
                break;
            case BlockGroupMoveData.UnfoldTogether:
                Run(Unfold(0, 0.45f));
                break;
            default:
                // The pieces of a tray unfold one after the other, those that an undo brings back all at once.
                Run(Unfold(RecordData.hData.revocationTag ? 0.15 : (positionIndex + 1) * 0.15, 0.35f));
                break;
        }
    }

    /// <summary>The cells spread from the middle of the piece.</summary>
    private IEnumerator<Wait> Unfold(double delay, float seconds)
    {
        Owner.Position = initPosition;
        Owner.Scale = Vector2.Zero;
        yield return Wait.Seconds(delay);
        Owner.Scale = new(RestScale);
        foreach (var block in blocks) block.InitBlockAnimaition(seconds);
        TellOfTray();
    }

    private IEnumerator<Wait> FlyIn(Vector2 start, double delay)
    {
        (Owner.Position, Owner.Scale) = (start, new(RestScale));
        yield return Wait.Seconds(delay);
        Fly(0.33f, Ease.CubicOut);
        TellOfTray();
    }

    private void TellOfTray()
    {
        if (positionIndex == 1) EventCenter.Broadcast(EventId.CreateBlockGroupEnd);
    }
}
