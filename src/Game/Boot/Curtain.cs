using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Takes the start screen along into the game screen, and lets it melt away there as soon as everything behind it is drawn.
/// Until then it keeps touches from what nobody sees yet.
/// </summary>
public sealed class Curtain : Component
{
    /// <summary>The game screen has the same wall. In front, it hides what still lacks its picture.</summary>
    [FromDrawing] public SceneObject Wall = null!;

    private bool wasDrawn;

    protected override void OnCreated()
    {
        Wall.CatchesTouches = true;
        Owner.GetOrAdd<DontDestoryCanvas>();
        Run(Open());
    }

    protected override void OnFrame(float seconds) => wasDrawn = !Owner.Stage.Scenes.IsOpen("loading");

    private IEnumerator<Wait> Open()
    {
        yield return Wait.Until(() => wasDrawn && !Owner.Stage.IsUnfinished);
        Log.Info("The game screen is complete");
        Owner.GetOrAdd<Group>().CatchesTouches = false;

        // The slab lies where the board will. Before any other page it would be a strange sight, so there it goes with the wall.
        Wall.Active = GameFacts.PopupIsOpen();
        yield return Owner.FadeTo(0, 0.1f);
        Owner.Destroy();
    }
}
