/*
 * Takes both numbers from the record and keeps no score itself. setScore jumps to the current
 * points, while addScore rolls there from whatever the label reads. OnEnabled jumps first, then
 * has ScoreManager's events call either.
 */
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>How far a score level is: the points count up to its goal and no further, and the water follows them.</summary>
public sealed class JourneyScoreShow : Component
{
    [FromDrawing] private Label sliderText = null!;
    [FromDrawing] private Label targetScoreText = null!;
    [FromDrawing("score-water")] private Picture slider = null!;

    private static int Goal => RecordData.hData.journeyNeedScore;

    /// <summary>
    /// With 620 points and a goal of 500 this gives 500, so the fill ends at 1 and ScoreChange can
    /// test for equality.
    /// </summary>
    private static int Score => Math.Min(RecordData.hData.currentJourneyScore, Goal);

    public void setScore()
    {
        StopRoutines();
        targetScoreText.Text = $"/ {StringTools.ScoreToString(Goal)}";
        Show(Score);
    }

    public void addScore()
    {
        // Two rolls at once would both write to the label.
        StopRoutines();
        Run(ScoreChange(Score));
    }

    protected override void OnEnabled()
    {
        setScore();
        var score = ScoreManager.Instance;
        Listen(call => score.AddJourneyScoreEvent += call, call => score.AddJourneyScoreEvent -= call, addScore);
        Listen(call => score.SetJourneyScoreEvent += call, call => score.SetJourneyScoreEvent -= call, setScore);
    }

    private IEnumerator<Wait> ScoreChange(int targetScore)
    {
        // The label's text is the starting point, so StringToScore must be able to read what Show
        // writes.
        ScoreRoll roll = new(StringTools.StringToScore(sliderText.Text), targetScore, IsOfLevel: true);
        for (var seconds = 0f; seconds < roll.Seconds; seconds += Time.StepTime)
        {
            Show(roll.At(seconds));
            yield return Wait.NextFrame;
        }

        Show(targetScore);
        // Points beyond the goal start a roll from goal to goal, which stays silent.
        if (roll.From < roll.Target && targetScore == Goal) AudioManager.Instance.playJourneySingleGoalComplete();
    }

    private void Show(int score)
    {
        sliderText.Text = StringTools.ScoreToString(score);
        // Without a goal the division would give no usable number.
        slider.Fill = Goal > 0 ? (float)score / Goal : 0;
    }
}
