using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>A label that counts up when its number grows, and just shows it when it is set.</summary>
public abstract class NumberShow : Component
{
    protected abstract int Number { get; }

    protected override void OnEnabled() => Set();

    protected void Add()
    {
        StopRoutines();
        Run(ScoreManager.Instance.ScoreChange(Get<Label>()!, Number));
    }

    protected void Set()
    {
        StopRoutines();
        Get<Label>()!.Text = StringTools.ScoreToString(Number);
    }
}
