using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// For an icon with a number behind it: keeps the row in the middle of where it was drawn, however long the number is.
/// </summary>
public sealed class Balance : Component
{
    private Label number = null!;
    private float width;

    protected override void OnCreated()
    {
        number = Owner.GetAll<Label>(hiddenToo: true)[0];
        width = number.TextSize.X;
    }

    protected override void OnFrame(float seconds)
    {
        Owner.X += (width - number.TextSize.X) / 2;
        width = number.TextSize.X;
    }
}
