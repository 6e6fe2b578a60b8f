using Patio.Engine;

namespace Patio.Game;

/// <summary>Begins a new round at one press while little would be lost. Later it unfolds into a question first.</summary>
public sealed class RestartButton : Component
{
    private const int piecesWorthAsking = 5;
    private const float secondsToAnswer = 3;

    /// <summary>The second click of a double click is no answer.</summary>
    private const float secondsToRead = 0.5f;

    [FromDrawing] private SceneObject restartButton = null!;
    [FromDrawing] private SceneObject restartQuestion = null!;

    /// <summary>What the question covers in part.</summary>
    [FromDrawing("bestScore")] private SceneObject best = null!;
    [FromDrawing] private SceneObject scoreNumber = null!;

    public void RestartClick()
    {
        if (RecordData.hData.placedBlock.Count < piecesWorthAsking)
        {
            Restart();
            return;
        }

        Ask(true);
        var answer = restartQuestion.Get<Button>()!;
        answer.IsClickable = false;
        After(secondsToRead, () => answer.IsClickable = true);
        After(secondsToAnswer, () => Ask(false));
    }

    public void Restart()
    {
        Ask(false);
        Setting.Instance!.refreshClick();
    }

    private void Ask(bool isAsking)
    {
        CancelCalls();
        (restartButton.Active, restartQuestion.Active) = (!isAsking, isAsking);
        foreach (var covered in (SceneObject[])[best, scoreNumber]) covered.FadeTo(isAsking ? 0.15f : 1, 0.15f);
    }
}
