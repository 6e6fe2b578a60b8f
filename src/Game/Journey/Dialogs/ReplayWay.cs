using Patio.Engine;

namespace Patio.Game;

/// <summary>What the button that ends the last page of a round says: it leads home while Journey is about to open there.</summary>
public sealed class ReplayWay : Component
{
    [FromDrawing] private SceneObject againSign = null!;
    [FromDrawing] private SceneObject homeSign = null!;
    [FromDrawing] private Label replayText = null!;

    /// <summary>The round that has just ended counts by now.</summary>
    protected override void OnStarted()
    {
        if (!JourneyInvitation.IsNext) return;
        (againSign.Active, homeSign.Active) = (false, true);
        replayText.Key = "continue_button";
    }
}
