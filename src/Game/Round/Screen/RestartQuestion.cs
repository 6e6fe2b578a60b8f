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
        var answer = Get<Button>()!;
        answer.IsClickable = false;
        After(RestartButton.SecondsToRead, () => answer.IsClickable = true);
        After(RestartButton.SecondsToAnswer, () =>
        {
            isAsked = false;
            text.Key = "restart_button";
        });
        return false;
    }
}
