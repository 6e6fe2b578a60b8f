using Patio.Engine;

namespace HotFixTag.MyUI;

/// <summary>A bar that says how much of something is done.</summary>
public sealed class MyProgress : Component
{
    public enum TextType
    {
        /// <summary>In percent.</summary>
        Progress,

        /// <summary>As 3/5.</summary>
        Count,
    }

    /// <summary>The full bar.</summary>
    public int Length = 100;

    public TextType _textType;

    [FromDrawing] private SceneObject progressImage = null!;
    [FromDrawing(Optional = true)] public Label? progressLabel;

    public void SetProgress(int value, int sum)
    {
        if (sum == 0) return;
        var part = Math.Clamp(value / (float)sum, 0, 1);
        progressImage.Size = progressImage.Size with { X = part * Length };
        progressLabel?.Text = _textType == TextType.Count ? $"{value}/{sum}" : $"{part * 100:0}%";
    }
}
