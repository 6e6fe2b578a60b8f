/*
 * Drags a slider and sets it from code, and checks that value, knob and fill agree. The
 * constructor builds the parts that the tests look at and lets the value run from 0 to 10, over a
 * track on which the knob goes from -200 to 200.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class SliderTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Slider slider;
    private readonly SceneObject knob;
    private readonly Picture fill;

    public SliderTests()
    {
        var target = new SceneObject("volume") { Size = new(460, 80), Position = new(50, 0), Scale = new(0.5f) };
        _ = new SceneObject("track", target) { Size = new(400, 20) };
        knob = new SceneObject("knob", target) { Size = new(60) };
        fill = new SceneObject("fill", target).Add<Picture>();
        slider = target.Add<Slider>();
        slider.Most = 10;
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_knob_follows_the_hand_to_the_ends_of_its_track()
    {
        var heard = new List<float>();
        slider.Changed += heard.Add;

        host.Press(new(50, 0));
        Assert.Equal(5, slider.Value, 0.01f);
        host.MoveTo(new(400, 300));

        // At half scale the hand is 700 to the right of the slider's middle, far past the track's
        // end at 200, so value and knob stop at their limits.
        Assert.Equal(10, slider.Value);
        Assert.Equal(200, knob.X, 0.01f);
        Assert.Equal(heard.Order(), heard);
    }

    [Fact]
    public void Code_moves_knob_and_fill()
    {
        slider.Value = 2.5f;

        Assert.Equal(-100, knob.X, 0.01f);
        Assert.Equal(0.25f, fill.Fill);
    }
}
