using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Takes the start screen along into the game screen and lets it melt away there, slowly at first: the pictures below it
/// are still being drawn. Nobody has to wait for it, since touches go through.
/// </summary>
public sealed class Curtain : Component
{
    /// <summary>The game screen has the same wall. In front, it would hide what slides in there.</summary>
    [FromDrawing] public SceneObject Wall = null!;

    protected override void OnCreated()
    {
        Owner.GetOrAdd<Group>().CatchesTouches = false;
        Owner.GetOrAdd<DontDestoryCanvas>();
    }

    protected override void OnStep()
    {
        if (!Wall.Active || Owner.Stage.Scenes.IsOpen("loading")) return;
        Wall.Active = false;
        Owner.FadeTo(0, 0.35f).Ease(Ease.QuadIn).OnDone(() => Owner.Destroy());
    }
}
