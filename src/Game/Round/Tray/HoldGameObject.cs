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

    /// <summary>Whether the piece would fall into the slot if it were let go now.</summary>
    public bool ChekBlockGroupIfCanAddHold(BlockGroup piece) =>
        IsOver(piece.Piece.Shape, piece.Owner.Parent!.PlaceOf(Dish) - piece.Owner.Position, Dish.Size);

    /// <summary>
    /// A large piece is over the slot when its rim touches it, for nobody can see its middle under it.
    /// </summary>
    /// <param name="way">From the middle of the piece to that of the slot.</param>
    internal static bool IsOver(Shape shape, Vector2 way, Vector2 size)
    {
        var scale = BlockGroupMoveData.Instance.GroupClickScale;
        var reach = way.X > size.X / 2
            ? size.X / 2 + scale * (GameConfig.blockLength * (shape.Width / 2))
            : size.Y / 2 + scale * GameConfig.blockHeight * (shape.Height / 2);
        return way.Length() <= reach;
    }
}
