using Patio.Engine;

namespace Patio.Game;

/// <summary>The restart button of a menu. Where something would be lost, its text becomes a question, and the next click is the answer.</summary>
public sealed class RestartQuestion : Component
{
    [FromDrawing("restart-text")] private Label text = null!;

    private bool isAsked;

    /// <summary>To be called at a click: true if the player was asked before. Else he is asked now.</summary>
    public bool IsAnswered()
    {
        if (isAsked) return true;
        isAsked = true;
        text.Key = "restart_question";
        Owner.Stage.Pointer.Surprise(Owner, isQuestion: true);
        After(RestartButton.SecondsToAnswer, () =>
        {
            isAsked = false;
            text.Key = "restart_button";
        });
        return false;
    }
}
