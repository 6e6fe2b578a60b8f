using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// For an icon with a number behind it, the icon drawn first: however long the number is, the middle of the row stays at
/// the pivot that the drawing gives it.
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
        var left = Vector2.Transform(icon.Bounds.Min, icon.Local).X;
        var right = number.Owner.X + number.Offset.X + number.TextSize.X;
        Owner.X = middle - (left + right) / 2;
    }
}
