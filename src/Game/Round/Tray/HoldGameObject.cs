using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The hold slot itself: where a piece lies in it, and whether one is over it.</summary>
public sealed class HoldGameObject : Component
{
    /// <summary>Shines while a piece is over the slot; whoever drags the piece switches it.</summary>
    [FromDrawing("hold-over")] public SceneObject holdBlockOpacity = null!;

    /// <summary>Invites the player to use it.</summary>
    [FromDrawing] public SceneObject holdLight = null!;

    /// <summary>The middle of its dish.</summary>
    [FromDrawing("slot-hold")] public SceneObject Dish = null!;

    /// <summary>Whether the piece would fall into the slot if it were let go now. As long as its own place is nearer it goes back there.</summary>
    public bool ChekBlockGroupIfCanAddHold(BlockGroup piece)
    {
        var way = piece.Owner.Parent!.PlaceOf(Dish) - piece.Owner.Position;
        return way.Length() < Vector2.Distance(piece.Owner.Position, piece.initPosition)
            && IsOver(piece.Piece.Shape, BlockGroupMoveData.Instance.GroupClickScale, way, Dish.Size);
    }

    /// <summary>A large piece is over the slot as soon as its rim is: the hand can't go farther down than the window.</summary>
    /// <param name="scale">The piece's size in the hand.</param>
    /// <param name="way">From the middle of the piece to that of the slot.</param>
    /// <param name="size">The slot's.</param>
    public static bool IsOver(Shape shape, float scale, Vector2 way, Vector2 size)
    {
        var reach = way.X > size.X / 2
            ? size.X / 2 + scale * (GameConfig.blockLength * (shape.Width / 2))
            : size.Y / 2 + scale * GameConfig.blockHeight * (shape.Height / 2);
        return way.Length() <= reach;
    }
}
