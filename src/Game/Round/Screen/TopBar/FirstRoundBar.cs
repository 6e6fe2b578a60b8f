using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Keeps from the top bar what a newcomer has no use for yet. Behind his lessons it shows nothing at all, and where he plays the
/// first round on a board, there is no best score to beat.
/// </summary>
public sealed class FirstRoundBar : Component
{
    [FromDrawing] private SceneObject undoButton = null!;
    [FromDrawing] private SceneObject restartButton = null!;
    [FromDrawing("bestScore")] private SceneObject best = null!;
    [FromDrawing("currentScore")] private SceneObject score = null!;
    [FromDrawing("ScoreProcess")] private SceneObject starBar = null!;

    private static bool HasStars => !FirstRound.IsPlain || RecordData.hData is { starShowCount: > 0 } or { gatherStarCount: > 0 };

    private static bool HasBest => RecordData.hData.bestScore > 0 && RecordData.lData.changeBestScoreRoundCount != RecordData.hData.sumCount;

    protected override void OnCreated()
    {
        Show();
        this.Listen<bool>(EventId.EntryShortGuide, _ => Show());
        this.Listen(EventId.CreateBlockGroupEnd, Show);
        Listen(call => RecordData.RoundReset += call, call => RecordData.RoundReset -= call, Show);
        Listen(call => ScoreManager.Instance.SetBestScoreEvent += call, call => ScoreManager.Instance.SetBestScoreEvent -= call, Show);
    }

    private void Show()
    {
        var isLearning = !FirstRound.AreLessonsOver;
        undoButton.Active = restartButton.Active = !FirstRound.IsPlain;
        best.Active = !isLearning && !FirstRound.IsPlain && HasBest;

        // What counts in there must live unseen, too.
        score.GetOrAdd<Group>().Alpha = isLearning ? 0 : 1;
        var (bar, alpha) = (starBar.GetOrAdd<Group>(), HasStars ? 1 : 0);
        if (bar.Alpha < alpha) starBar.PopIn();
        bar.Alpha = alpha;
    }
}
