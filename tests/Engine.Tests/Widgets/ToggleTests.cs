/*
 * Sets and clicks toggles, alone and in a group, and checks what their handlers hear and how the
 * switch looks. Add writes each change with the toggle's name into one shared list, so the order
 * between several toggles shows too.
 */
using SkiaSharp;

namespace Patio.Engine.Tests;

public sealed class ToggleTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Code_that_sets_it_runs_its_handler_as_a_click_does()
    {
        var toggle = Add("sound", 0);

        toggle.IsOn = true;
        // Setting the same value again must stay silent, or the list would hold "sound True"
        // twice.
        toggle.IsOn = true;
        host.Click("sound");

        Assert.Equal(["sound True", "sound False"], heard);
    }

    [Fact]
    public void Of_a_group_only_one_is_on()
    {
        var group = new SceneObject("tabs").Add<ToggleGroup>();
        var day = Add("day", 0, group.Owner);
        var week = Add("week", 200, group.Owner);
        day.IsOn = true;
        heard.Clear();

        host.Click("week");
        // A second click on the chosen toggle changes nothing while the group may not be empty;
        // with MayBeEmpty the same click switches it off.
        host.Click("week");

        Assert.Equal(["day False", "week True"], heard);
        Assert.Equal(week, group.Chosen);

        group.MayBeEmpty = true;
        host.Click("week");
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void Its_knob_slides_and_its_colour_comes()
    {
        var target = new SceneObject("switch") { Size = new(128, 72) };
        Block.Add("on", new(128, 72), target, SKColors.Teal);
        var knob = new SceneObject("knob", target) { X = 28 };
        target.Add<Toggle>();

        host.Step();
        // The knob was built at 28, its place when on, and an off toggle puts it at the mirrored
        // place.
        Assert.Equal(-28, knob.X);
        Assert.Equal(0, Ink.At(host, default).Alpha);

        host.Click("switch");
        host.Run(0.05);
        // After 0.05 seconds the knob must be on its way and at neither end.
        Assert.InRange(knob.X, -27, 27);
        host.Run(0.15);
        Assert.Equal(28, knob.X);
        host.MoveTo(new(400));
        Assert.Equal(SKColors.Teal, Ink.At(host, default));
    }

    private Toggle Add(string name, float x, SceneObject? parent = null)
    {
        var toggle = new SceneObject(name, parent) { X = x, Size = new(100) }.Add<Toggle>();
        toggle.Changed += on => heard.Add($"{name} {on}");
        return toggle;
    }
}
