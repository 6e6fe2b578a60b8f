namespace Patio.Engine;

/// <summary>Keys that can stand for a button. In a drawing: <c>data-button.keys="enter"</c>, or both: <c>"enter, escape"</c>.</summary>
[Flags]
public enum Keys
{
    None = 0,

    /// <summary>Enter or the space bar: goes on.</summary>
    Enter = 1,

    /// <summary>Closes, goes back, or opens the menu where there is nothing to close.</summary>
    Escape = 2,

    /// <summary>F12: the developer's panel. Players have no button for it.</summary>
    Developer = 4,
}

/// <summary>
/// Lets keys press buttons. A key reaches what a click would reach: whatever lies over a button, a popup or a shield or a
/// page that is fading away, keeps keys from it as well. So nobody has to say what is on top.
/// </summary>
public sealed class Keyboard
{
    private readonly Stage stage;
    private readonly Queue<(Keys Key, char Letter)> pressed = [];

    internal Keyboard(Stage stage) => this.stage = stage;

    /// <summary>Where letters go: the field that was clicked last, as long as it is there.</summary>
    public NumberField? Field { get; internal set; }

    public void Press(Keys key) => pressed.Enqueue((key, default));

    /// <summary>A digit, a minus, or '\b' for the backspace key. Nobody hears it unless there is a field to write in.</summary>
    public void Type(char letter) => pressed.Enqueue((Keys.None, letter));

    /// <summary>The topmost button that has that key and can be clicked now, on the whole stage or below an object.</summary>
    public Button? ButtonOf(Keys key, SceneObject? within = null)
    {
        var buttons = within?.GetAll<Button>() ?? stage.GetAll<Button>();
        return buttons.FindLast(button => (button.Keys & key) != 0 && stage.Pointer.CanClick(button.Owner));
    }

    /// <summary>Hands out what came in since the last frame.</summary>
    internal void Deliver()
    {
        while (pressed.TryDequeue(out var input))
        {
            // What a click or another key has just opened: its buttons must be able to do what they say.
            stage.StartNew();
            if (input.Key == Keys.None) Field?.Type(input.Letter);
            else if (ButtonOf(input.Key) is { } button) stage.Guard(button, static button => button.PressByKey());
        }
    }
}
