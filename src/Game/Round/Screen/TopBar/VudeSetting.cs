using Patio.Engine;

namespace Patio.Game;

/// <summary>A top bar that marks a new record: its crown shines until the round is over, and the best score rises with the score.</summary>
public sealed class VudeSetting : Setting
{
    [FromDrawing] public SceneObject best = null!;
    [FromDrawing] public SceneObject newBest = null!;

    protected override void initRecordLabel() => Show(RecordData.hData.newHightScore);

    protected override void NewRecord()
    {
        Show(true);
        newBest.PopIn();
    }

    protected override void RemoveNewRecord() => Show(false);

    private void Show(bool isNew) => (best.Active, newBest.Active) = (!isNew, isNew);
}
