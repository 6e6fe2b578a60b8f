using Patio.Engine;

namespace Patio.Game;

/// <summary>A top bar that marks a new record: crown and best score shine until the round is over.</summary>
public sealed class VudeSetting : Setting
{
    [FromDrawing] public SceneObject best = null!;
    [FromDrawing] public SceneObject newBest = null!;

    protected override void initRecordLabel() => Show(RecordData.hData.newHightScore);

    protected override void NewRecord()
    {
        Show(true);
        newBest.Scale = new(0.7f);
        newBest.Sequence()
            .Then(newBest.ScaleTo(1.08f, 0.2f))
            .Then(newBest.ScaleTo(1, 0.1f).Ease(Ease.SineInOut));
    }

    protected override void RemoveNewRecord() => Show(false);

    private void Show(bool isNew) => (best.Active, newBest.Active) = (!isNew, isNew);
}
