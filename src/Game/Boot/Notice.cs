using Patio.Engine;

namespace Patio.Game;

/// <summary>Tells on the start screen why the game doesn't go on, with one or two ways out.</summary>
public sealed class Notice : Component
{
    [FromDrawing] public Label Message = null!;

    [FromDrawing] public Button MainButton = null!;

    [FromDrawing] public Label MainText = null!;

    [FromDrawing] public Button OtherButton = null!;

    [FromDrawing] public Label OtherText = null!;

    /// <param name="parent">What it is put on.</param>
    /// <param name="message">The key of its text, as are those of the buttons.</param>
    /// <param name="main">What it is good to do.</param>
    /// <param name="other">What may be done instead.</param>
    public static Notice Show(SceneObject parent, string message, (string Text, Action Press) main, (string Text, Action Press)? other = null)
    {
        var notice = Drawings.Load("notice").Copy(parent).Get<Notice>()!;
        notice.Message.Key = message;
        notice.MainText.Key = main.Text;
        notice.MainButton.Clicked += main.Press;
        notice.OtherButton.Owner.Active = other is not null;
        if (other is not { } second)
        {
            notice.MainButton.Owner.X = 0;
            return notice;
        }

        notice.OtherText.Key = second.Text;
        notice.OtherButton.Clicked += second.Press;
        return notice;
    }
}
