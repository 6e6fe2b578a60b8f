using System.Globalization;

namespace Patio.Engine;

/// <summary>
/// A whole number that is written with the keys after a click on it. The first digit replaces what was there. Its button
/// "go", if it has one, hands the number in, and so does Enter.
/// </summary>
public sealed class NumberField : Component, IPointerClick, IPressable
{
    /// <summary>Whatever is written fits into an integer.</summary>
    private const int longest = 9;

    /// <summary>Seen while it is written in.</summary>
    [FromDrawing] public SceneObject Caret = null!;

    [FromDrawing(Optional = true)] public Button? Go;

    [FromDrawing] private Label digits = null!;
    private bool isFresh;

    /// <summary>The player, or whoever tries the game out, is done with it.</summary>
    public event Action<int>? Entered;

    /// <summary>May be empty, or a lone minus.</summary>
    public string Text
    {
        get;
        set
        {
            field = value;
            if (IsCreated) digits.Text = value;
        }
    } = "";

    /// <summary>None where nothing is written that is a number.</summary>
    public int? Number => int.TryParse(Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;

    bool IPressable.CanBePressed => true;

    private Keyboard Keyboard => Owner.Stage.Keyboard;

    /// <summary>What is no number counts as 0.</summary>
    public void Enter() => Entered?.Invoke(Number ?? 0);

    void IPointerClick.OnPointerClick(in PointerEvent pointer)
    {
        Keyboard.Field?.Leave();
        Keyboard.Field = this;
        isFresh = true;
        Caret.Active = true;
        Go?.Keys = Keys.Enter;
    }

    internal void Type(char letter)
    {
        var text = isFresh && letter != '\b' ? "" : Text;
        isFresh = false;
        if (letter == '\b') Text = text.Length > 0 ? text[..^1] : "";
        else if (char.IsAsciiDigit(letter) ? text.TrimStart('-').Length < longest : letter == '-' && text.Length == 0) Text = text + letter;
    }

    protected internal override void OnCreated()
    {
        digits.Text = Text;
        Caret.Active = false;
    }

    /// <summary>Where nobody waits for the number, somebody reads it.</summary>
    protected internal override void OnStarted() => Go?.Owner.Active = Entered is not null;

    protected internal override void OnDisabled()
    {
        if (Keyboard.Field == this) Leave();
    }

    private void Leave()
    {
        Keyboard.Field = null;
        Caret.Active = false;
        Go?.Keys = Keys.None;
    }
}
