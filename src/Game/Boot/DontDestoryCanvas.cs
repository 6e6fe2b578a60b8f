using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets its object outlive every change of scene.</summary>
public sealed class DontDestoryCanvas : Component
{
    protected override void OnCreated() => Owner.KeepAcrossScenes();
}
