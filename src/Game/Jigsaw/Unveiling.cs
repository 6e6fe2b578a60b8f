using Patio.Engine;

namespace PuzzleGame;

/// <summary>The bare wall in front of a new screen, until all behind it has been painted: parts would else pop up one by one.</summary>
public sealed class Unveiling : Component
{
    private const float FadeTime = 0.1f;

    protected override void OnCreated()
    {
        Owner.GetOrAdd<Group>().CatchesTouches = false;
        Run(Open());
    }

    private IEnumerator<Wait> Open()
    {
        // What it hides is asked for when it is first drawn.
        yield return Wait.Seconds(0.05f);
        yield return Wait.Until(() => !Owner.Stage.IsUnfinished);
        Log.Info("The new screen is painted");
        yield return Owner.FadeTo(0, FadeTime);
        Owner.Destroy();
    }
}
