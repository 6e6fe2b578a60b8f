using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows what can move by itself in a drawing. A click takes it away.</summary>
public sealed class MovementSheet : Component, IPointerClick
{
    public void OnPointerClick(in PointerEvent pointer) => Owner.Destroy();
}
