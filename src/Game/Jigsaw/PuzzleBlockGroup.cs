using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>
/// A piece on the screen. It lifts, follows the hand and goes where <see cref="PuzzleSceneControl"/> sends it: to its slot in the
/// tray or to its cells, where it lies flush.
/// </summary>
public sealed class PuzzleBlockGroup : Component, IPointerDown, IPointerUp, IPointerDrag, IPressable, IHitFilter
{
    private const float LiftTime = 0.14f;
    private const float SnapTime = 0.1f;
    private const float ReturnTime = 0.22f;
    private const float FlashTime = 0.12f;

    /// <summary>
    /// In the tray the thinnest piece is caught in so wide a place, in canvas units. Between two pieces there must be room left to
    /// scroll by hand.
    /// </summary>
    private const float leastReach = 88;

    /// <summary>Of a hint, in canvas units a second.</summary>
    private const float FlightSpeed = 1400;

    [FromDrawing] private SceneObject shadow = null!;
    [FromDrawing] private SceneObject side = null!;
    [FromDrawing] private SceneObject bedding = null!;
    [FromDrawing] private SceneObject image = null!;
    [FromDrawing] private SceneObject flash = null!;
    [FromDrawing] private SceneObject seam = null!;

    /// <summary>Catches touches around a piece in the tray, where it is small.</summary>
    private SceneObject reach = null!;

    /// <summary>From the pointer to its middle, while it is in the hand.</summary>
    private Vector2? grip;
    private float height;

    /// <summary>Where it lies or is on its way to.</summary>
    private (SceneObject Parent, Vector2 Place)? home;

    public required PuzzleSceneControl Control { get; init; }

    public required BlockGroupData GroupData { get; init; }

    public int Id => GroupData.id;

    /// <summary>From its middle to that of its anchor.</summary>
    public Vector2 Anchor =>
        new Vector2(2 * (GroupData.chessIndex.Column - GroupData.minX) - (GroupData.maxX - GroupData.minX), GroupData.maxY - GroupData.minY) * PuzzleChessManager.BlockSize / 2;

    public bool CanBePressed => Control.MayTouch(this);

    private bool IsLaid => Owner.Parent == Control.Laid;

    public void OnPointerDown(in PointerEvent pointer)
    {
        if (!CanBePressed) return;
        var lift = IsLaid ? 0 : GameConfig.PuzzleTouchHeight;
        Control.GameData.TouchId = Id;
        Owner.KeepsToPixels = true;
        Rise();
        grip = Owner.Position - Control.Hand.FromWorld(pointer.Position);
        Owner.Animate(0, lift, LiftTime, now => height = now);
        Owner.Sequence().Then(Owner.ScaleTo(1.04f, 0.6f * LiftTime)).Then(Owner.ScaleTo(1, 0.4f * LiftTime));
        AudioManager.Instance.PlayLiftAudio();
    }

    public void OnDragBegin(in PointerEvent pointer) { }

    public void OnDrag(in PointerEvent pointer) { }

    public void OnDragEnd(in PointerEvent pointer) { }

    public void OnPointerUp(in PointerEvent pointer)
    {
        if (grip is null) return;
        Follow();
        grip = null;
        Owner.KeepsToPixels = false;
        Control.Drop(this, pointer.Position);
    }

    /// <summary>The cells of a laid piece; in the tray all around it.</summary>
    public bool Catches(Vector2 localPoint)
    {
        if (!IsLaid) return true;
        var cell = (localPoint - Owner.Bounds.Min) / PuzzleChessManager.BlockSize;
        var (row, column) = (GroupData.blockData.GetLength(0) - 1 - (int)cell.Y, (int)cell.X);
        return row >= 0 && column < GroupData.blockData.GetLength(1) && GroupData.blockData[row, column] == 1;
    }

    /// <summary>Puts it there without a movement.</summary>
    public void Put(SceneObject parent, Vector2 place)
    {
        Owner.StopTweens();
        home = (parent, place);
        Owner.AttachTo(parent);
        Owner.Position = place;
        Owner.Scale = new(IsLaid ? 1 : Control.Tray.PieceScale);
        (reach.Active, reach.Size) = (!IsLaid, Vector2.Max(Owner.Size, new(leastReach / Owner.Scale.X)));
        shadow.Active = side.Active = !IsLaid;
        bedding.Active = IsLaid;
        seam.Active = IsLaid && Control.Rules.IsLocked(Id);
    }

    /// <summary>Goes down on its cells and clicks into place.</summary>
    public void Snap(Vector2 place)
    {
        if (home == (Control.Laid, place)) return;
        Rise();
        var way = Control.Hand.PlaceOf(Control.Laid) + place;
        var isNear = Vector2.Distance(Owner.Position, way) < PuzzleChessManager.BlockSize;
        Travel(way, isNear ? SnapTime : ReturnTime, 1, Control.Laid, place, Flash);
    }

    /// <summary>Goes back to the tray, or moves up there when another one has left.</summary>
    /// <param name="tray">The tray's content.</param>
    /// <param name="place">Its slot.</param>
    /// <param name="seen">Where it goes on the canvas: the slot may lie outside of the view.</param>
    public void Return(SceneObject tray, Vector2 place, Vector2 seen)
    {
        if (home == (tray, place) && (Owner.Parent != tray || Owner.Position == place)) return;
        if (Owner.Parent == tray)
        {
            home = (tray, place);
            Owner.StopTweens();
            Owner.MoveTo(place, ReturnTime);
            return;
        }

        Rise();
        Travel(Control.Hand.FromWorld(seen), ReturnTime, Control.Tray.PieceScale * tray.World.M11 / Control.Hand.World.M11, tray, place);
    }

    /// <summary>Flies straight to its cells, and a seam of gold says that it stays there.</summary>
    /// <param name="start">Where it is first seen on the canvas.</param>
    /// <param name="place">Where it belongs.</param>
    /// <param name="landed">Called when it lies there.</param>
    public void Fly(Vector2 start, Vector2 place, Action landed)
    {
        Rise();
        Owner.Position = Control.Hand.FromWorld(start);
        var way = Control.Hand.PlaceOf(Control.Laid) + place;
        Travel(way, Vector2.Distance(Owner.Position, way) / FlightSpeed, 1, Control.Laid, place, () =>
        {
            Flash();
            seam.GetOrAdd<Group>().Alpha = 0;
            seam.FadeTo(1, 0.4f);
            landed();
        });
    }

    protected override void OnCreated() => reach = new("reach", Owner) { CatchesTouches = true };

    protected override void OnStarted()
    {
        foreach (var part in image.GetAll<Picture>(hiddenToo: true)) part.SharesPixels = true;
    }

    protected override void OnStep()
    {
        // The window was left, or something has come between hand and piece.
        if (grip is null || (Owner.Stage.Pointer.IsDown && !Control.IsCovered)) return;
        grip = null;
        Control.PutBack(this);
    }

    /// <summary>Each picture anew, so that nothing lags behind the hand.</summary>
    protected override void OnFrame(float seconds) => Follow();

    private void Follow()
    {
        if (grip is not { } held) return;
        var room = Owner.Stage.CanvasSize / 2;
        Owner.Position = Control.Hand.FromWorld(Owner.Stage.Pointer.Position) + held + new Vector2(0, height);
        Owner.WorldPosition = Vector2.Clamp(Owner.WorldPosition, -room, room);
        Control.Follow(this);
    }

    private void Rise()
    {
        Owner.StopTweens();
        home = null;
        Owner.AttachInPlace(Control.Hand);
        (shadow.Active, side.Active, bedding.Active, seam.Active) = (true, true, false, false);
    }

    /// <summary>Moves in front of all else, and belongs to its new parent from the end on.</summary>
    private void Travel(Vector2 way, float seconds, float scale, SceneObject parent, Vector2 place, Action? arrived = null)
    {
        home = (parent, place);
        Owner.ScaleTo(scale, seconds).Ease(Ease.CubicOut);
        Owner.MoveTo(way, seconds).Ease(Ease.CubicOut).OnDone(() =>
        {
            Put(parent, place);
            arrived?.Invoke();
        });
    }

    private void Flash()
    {
        flash.Active = true;
        flash.GetOrAdd<Group>().Alpha = 1;
        flash.FadeTo(0, FlashTime).OnDone(() => flash.Active = false);
    }
}
