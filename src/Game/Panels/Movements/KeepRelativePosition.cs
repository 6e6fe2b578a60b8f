using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Keeps one object as far from another as it was drawn, wherever that one goes.</summary>
public sealed class KeepRelativePosition : Component
{
    /// <summary>The one that follows.</summary>
    public SceneObject Object1 = null!;

    public SceneObject Object2 = null!;

    private Vector2 initialRelativePosition;

    protected override void OnCreated() => initialRelativePosition = Object1.Position - Object2.Position;

    protected override void OnFrame(float seconds) => Object1.Position = Object2.Position + initialRelativePosition;
}
