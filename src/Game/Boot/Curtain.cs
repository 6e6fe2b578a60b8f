using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Takes the start screen along into the game screen, and lets it melt away there when its bar is full. Nobody has to
/// wait for it, since touches go through.
/// </summary>
public sealed class Curtain : Component
{
    /// <summary>The game screen has the same wall. In front, it hides what still lacks its picture.</summary>
    [FromDrawing] public SceneObject Wall = null!;

    [FromDrawing("water-level")] public WaterLevel Progress = null!;

    protected override void OnCreated()
    {
        Owner.GetOrAdd<Group>().CatchesTouches = false;
        Owner.GetOrAdd<DontDestoryCanvas>();
        Run(Open());
    }

    private IEnumerator<Wait> Open()
    {
        var stage = Owner.Stage;
        yield return Wait.Until(() => !stage.Scenes.IsOpen("loading") && !stage.IsUnfinished);
        Wall.Active = false;
        yield return Wait.Until(() => Progress.IsStill);
        yield return Owner.FadeTo(0, 0.3f);
        Owner.Destroy();
    }
}
