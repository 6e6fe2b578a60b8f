/*
 * Holds one field's multiplier and its text, set together by the row that copies it from a
 * template.
 */
using Patio.Engine;

namespace HotFixTag;

/// <summary>A field of the <see cref="ArrowLuckyDraw"/>.</summary>
public sealed class FreeRotateItem : Component
{
    [FromDrawing("field-text")] private Label Label = null!;

    public int MultiplyingPower { get; private set; }

    public void SetLabel(int count)
    {
        MultiplyingPower = count;
        Label.Text = $"×{count}";
    }

    /// <summary>The pointer has stopped here.</summary>
    public void Choose()
    {
        // A long row shrinks its fields, so the pulse is relative: with nine, 0.78 swells to 0.87
        // and returns.
        var size = Owner.Scale;
        Owner.Sequence().Then(Owner.ScaleTo(1.12f * size, 0.1f)).Then(Owner.ScaleTo(size, 0.1f));
    }
}
