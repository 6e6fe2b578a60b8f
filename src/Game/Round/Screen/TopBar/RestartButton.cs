using Patio.Engine;

namespace Patio.Game;

/// <summary>Begins a new round at one press while little would be lost. Later it unfolds into a question first.</summary>
public sealed class RestartButton : Component
{
    public const float SecondsToAnswer = 3;

    /// <summary>Names of what the question covers in part.</summary>
    public string covered = "";

    private const int piecesWorthAsking = 5;

    [FromDrawing] private SceneObject restartButton = null!;
    [FromDrawing] private SceneObject restartQuestion = null!;
    [FromDrawing] private SceneObject restartKey = null!;

    /// <summary>So much would be lost that one press isn't enough.</summary>
    public static bool MustAsk => RoundState.Current.Mode.Placed >= piecesWorthAsking;

    public void RestartClick()
    {
        if (!MustAsk)
        {
            Restart();
            return;
        }

        Ask(true);
        Owner.Stage.Pointer.Surprise(restartQuestion, isQuestion: true);
        After(SecondsToAnswer, () => Ask(false));
    }

    public void Restart()
    {
        Ask(false);
        Setting.Instance!.refreshClick();
    }

    public void TakeBack() => Ask(false);

    private void Ask(bool isAsking)
    {
        CancelCalls();
        (restartButton.Active, restartQuestion.Active, restartKey.Active) = (!isAsking, isAsking, isAsking);
        foreach (var name in covered.Split(' ')) Owner.Find(name)!.FadeTo(isAsking ? 0.15f : 1, 0.15f);
    }
}
