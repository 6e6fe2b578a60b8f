using Patio.Engine;

namespace HotFixTag;

/// <summary>A ring that fills, with a count in it until it is full.</summary>
public sealed class CircleProgress : Component
{
    [FromDrawing] private Picture progress = null!;
    [FromDrawing] private SceneObject finish = null!;
    [FromDrawing("count", Optional = true)] public Label? font;

    public void SetProgress((int Value, int Target) count)
    {
        var isFull = count.Value >= count.Target;
        progress.Fill = isFull ? 1 : Math.Max(count.Value / (float)count.Target, 0);
        finish.Active = isFull;
        font?.Text = $"{count.Value}";
        font?.Owner.Active = !isFull;
    }
}
