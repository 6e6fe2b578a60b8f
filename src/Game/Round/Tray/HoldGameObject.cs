using Patio.Engine;

namespace Patio.Game;

/// <summary>The hold slot itself: where it is, and whether a piece is over it.</summary>
public sealed class HoldGameObject : Component
{
    /// <summary>Shines while a piece is over the slot; whoever drags the piece switches it.</summary>
    public SceneObject holdBlockOpacity = null!;

    /// <summary>Whether the piece would fall into the slot if it were let go now.</summary>
    public bool ChekBlockGroupIfCanAddHold(BlockGroup blockGroup) => false;
}
