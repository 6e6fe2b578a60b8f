/*
 * Checks that Ease.Parse turns a name or four numbers into a curve from 0 to 1, and throws a
 * FormatException that quotes text it can't read.
 */
namespace Patio.Engine.Tests;

public sealed class EaseTests
{
    /// <summary>
    /// The four numbers are the two control points of a Bézier curve: with "0, 0, 0, 1", x = t³
    /// reaches 0.5 at t ≈ 0.794, where y ≈ 0.89.
    /// </summary>
    [Theory]
    [InlineData("linear", 0.5f)]
    [InlineData("sine-in", 0.2929f)]
    [InlineData("quad-out", 0.75f)]
    [InlineData("cubic-in", 0.125f)]
    [InlineData("quart-out", 0.9375f)]
    [InlineData("quint-in", 0.03125f)]
    [InlineData("circ-in", 0.134f)]
    [InlineData("back-in", -0.0877f)]
    [InlineData("back-in-out", 0.5f)]
    [InlineData("0.25 0.25 0.75 0.75", 0.5f)]
    [InlineData("0, 0, 0, 1", 0.8899f)]
    public void A_drawing_names_an_ease_or_gives_its_curve(string text, float half)
    {
        var ease = Ease.Parse(text);

        Assert.Equal(half, ease.At(0.5f), 3);
        Assert.Equal(0, ease.At(0));
        Assert.Equal(1, ease.At(1));
    }

    [Theory]
    [InlineData("cubic")]
    [InlineData("0.3 1.4 0.6")]
    [InlineData("0.3 1.4 0.6 one")]
    public void A_text_that_is_no_ease_is_named_in_the_error(string text) =>
        Assert.Contains(text, Assert.Throws<FormatException>(() => Ease.Parse(text)).Message);
}
