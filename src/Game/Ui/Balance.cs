using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// For an icon with a text beside it, the icon drawn first: however long the text is, the middle of the row stays at the
/// pivot that the drawing gives it.
/// </summary>
public sealed class Balance : Component
{
    private SceneObject icon = null!;
    private Label number = null!;
    private float middle;

    protected override void OnCreated()
    {
        icon = Owner.Children[0];
        number = Owner.GetAll<Label>(hiddenToo: true)[0];
        middle = Owner.X;
    }

    protected override void OnFrame(float seconds)
    {
        // Who reads from right to left has the text on the other side of the icon.
        var text = number.Owner.X + number.Offset.X - (number.Anchor == TextAnchor.End ? number.TextSize.X : 0);
        var (left, right) = icon.Active ? (PlaceOf(icon.Bounds.Min), PlaceOf(icon.Bounds.Max)) : (text, text);
        Owner.X = middle - (Math.Min(left, text) + Math.Max(right, text + number.TextSize.X)) / 2;
    }

    private float PlaceOf(Vector2 corner) => Vector2.Transform(corner, icon.Local).X;
}
