using Patio.Engine;

namespace Patio.Game;

/// <summary>A line of text that rises over the screen and goes away by itself. It keeps no touch from what lies below.</summary>
public sealed class Toast : Component
{
    private const float Margin = 56;
    private const float Way = 100;

    [FromDrawing] public SceneObject plate = null!;
    [FromDrawing] public Label toastText = null!;

    /// <param name="seconds">How long it stays when it has come up: a whole sentence takes its time to read.</param>
    public void Show(string text, float seconds)
    {
        toastText.Text = text;
        plate.Size = plate.Size with { X = toastText.TextSize.X + 2 * Margin };
        Owner.Scale = default;
        Owner.Y = -Way;
        Owner.Sequence()
            .Then(Owner.ScaleTo(1, 0.2f).Ease(Ease.QuadIn))
            .Then(Owner.MoveYTo(0, 0.6f))
            .Wait(seconds)
            .Then(Owner.FadeTo(0, 0.4f).Ease(Ease.QuadIn))
            .Then(() => Owner.Destroy());
    }
}
