/*
 * Fills a bar to value / sum and, where the drawing has a label, writes the same as percent or
 * count.
 */
using Patio.Engine;
using Tools;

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

    public TextType _textType;

    [FromDrawing] private Picture progressImage = null!;
    [FromDrawing(Optional = true)] public Label? progressLabel;

    public void SetProgress(int value, int sum)
    {
        // Avoids dividing by zero; bar and label keep what they showed.
        if (sum == 0) return;
        progressImage.Fill = Math.Clamp(value / (float)sum, 0, 1);
        // With 7 of 5 the percent stops at 100%, as it reads the clamped fill, while the count
        // still gives 7.
        progressLabel?.Text = _textType == TextType.Count ? $"{StringTools.ScoreToString(value)}/{StringTools.ScoreToString(sum)}" : $"{progressImage.Fill * 100:0}%";
    }
}
