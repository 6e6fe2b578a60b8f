using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Takes the start screen along into the game screen and lets it melt away there when its bar is full and all pictures
/// below it have been drawn. Nobody has to wait for it, since touches go through.
/// </summary>
public sealed class Curtain : Component
{
    /// <summary>The game screen has the same wall. In front, it would hide what slides in there.</summary>
    [FromDrawing] public SceneObject Wall = null!;

    [FromDrawing("water-level")] public WaterLevel Progress = null!;

    protected override void OnCreated()
    {
        Owner.GetOrAdd<Group>().CatchesTouches = false;
        Owner.GetOrAdd<DontDestoryCanvas>();
    }

    protected override void OnStep()
    {
        var stage = Owner.Stage;
        if (!Wall.Active || stage.Scenes.IsOpen("loading") || stage.IsUnfinished || !Progress.IsStill) return;
        Wall.Active = false;
        Owner.FadeTo(0, 0.3f).OnDone(() => Owner.Destroy());
    }
}
