using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Writes on a row of the developer's panel. All rows of a kind are one drawing, and what each says stands where it is linked.
/// </summary>
public sealed class Caption : Component
{
    [FromDrawing] private Label caption = null!;

    public string Text
    {
        get;
        set
        {
            field = value;
            if (caption is not null) caption.Text = value;
        }
    } = "";

    protected override void OnCreated() => caption.Text = Text;
}
