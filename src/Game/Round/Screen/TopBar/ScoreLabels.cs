using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>How labels show a score.</summary>
public static class ScoreLabels
{
    /// <summary>Counts a label to a score, as a routine of whoever shows it.</summary>
    public static IEnumerator<Wait> ScoreChange(this ScoreManager score, Label label, int targetScore)
    {
        ScoreRoll roll = new(StringTools.StringToScore(label.Text), targetScore);
        for (var seconds = 0f; seconds < roll.Seconds; seconds += label.Time.StepTime)
        {
            label.Text = StringTools.ScoreToString(roll.At(seconds));
            yield return Wait.NextFrame;
        }

        label.Text = StringTools.ScoreToString(targetScore);
        score.TellCounted();
    }
}
