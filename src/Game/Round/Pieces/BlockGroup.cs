using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// A piece on the screen. It waits in its slot, follows the hand and lands on the board or goes back. The tray copies the
/// piece template and sets <see cref="Piece"/> and <see cref="initPosition"/>; the cells come before its first frame.
/// </summary>
public sealed partial class BlockGroup : Component
{
    /// <summary>Nobody holds the piece.</summary>
    public const int NoPointer = -100;

    /// <summary>What the rules know of this piece: its shape as it lies now, its slot, its star.</summary>
    public TrayPiece Piece = null!;

    /// <summary>Where it rests, in the layer of the pieces.</summary>
    public Vector2 initPosition;

    /// <summary>The hold slot has taken the piece: it goes there without the sound of a return.</summary>
    public bool addHold;

    /// <summary>The shape that was dealt, counted from 1. A turn doesn't change it.</summary>
    public int blockId => Piece.Id;

    /// <summary>−1, 0 and 1 for the slots from left to right, 2 for the hold slot.</summary>
    public int positionIndex => Piece.Position;

    /// <summary>Shapes that are turns of one another share it.</summary>
    public int blockGroupType => Piece.Shape.Type;

    /// <summary>The shape after a turn, −1 if it lies as it was dealt.</summary>
    public int upRotateBlockId => Piece.IsTurned ? Piece.Shape.Id : -1;

    /// <summary>Each cell's picture, in the order of <see cref="Shape.Offsets"/>.</summary>
    public List<SceneObject> blocks { get; } = [];

    /// <summary>It has been dropped on the board.</summary>
    public bool isPlaced { get; private set; }

    /// <summary>It would fit where it is held now.</summary>
    public bool isCanPlace { get; private set; }

    public bool isBeginDrag { get; private set; }

    public int pointerId { get; private set; } = NoPointer;

    /// <summary>It is shown as a piece that fits nowhere.</summary>
    public bool IsSetGray { get; private set; }

    /// <summary>What it is known as: a placed piece by the shape it was turned to, any other by the one that was dealt.</summary>
    public int BlockId => isPlaced && upRotateBlockId != -1 ? upRotateBlockId : blockId;

    public void setGrayColor() => IsSetGray = true;

    public void setNormalColor() => IsSetGray = false;

    /// <summary>Sends it to its slot, from wherever it is.</summary>
    public void backToPosition() { }

    /// <summary>The rotate tool turns it by that many quarters, clockwise, into another shape of its family.</summary>
    public void changeBlockGroupData(Shape shape, int step) { }

    /// <summary>Shows a turn that isn't allowed, and back.</summary>
    public void changeRotateLoopBlockGroupData() { }

    /// <summary>Lays it as it was dealt.</summary>
    public void resetBlockGroupData() { }

    /// <summary>Draws attention to it, for a hint.</summary>
    public void ShowHintAnimation() { }

    public void HidHintAnimation() { }

    /// <summary>Takes it off the screen; its cells go back to where they are kept.</summary>
    public void RecycleObj() => Owner.Destroy();
}
