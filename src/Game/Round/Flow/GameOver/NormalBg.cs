using Patio.Engine;

namespace Patio.Game;

/// <summary>When the score has counted up, it gets its star, and the button for the next round comes.</summary>
public sealed class NormalBg : Component
{
    [FromDrawing] private SceneObject star = null!;
    [FromDrawing] private SceneObject replayButton = null!;

    protected override void OnEnabled() =>
        Listen(call => ScoreManager.Instance.ScoreChangeEndEvent += call, call => ScoreManager.Instance.ScoreChangeEndEvent -= call, ScoreChangeEndEvent);

    /// <summary>The score in the top bar may count up at the same time.</summary>
    private void ScoreChangeEndEvent()
    {
        if (replayButton.Active) return;
        foreach (var part in (ReadOnlySpan<SceneObject>)[star, replayButton])
        {
            part.Active = true;
            part.PopIn();
        }
    }
}
