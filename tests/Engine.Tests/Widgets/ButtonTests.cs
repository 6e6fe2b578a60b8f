/*
 * Checks how a button moves, clicks, lights up and greys out. Each test acts on one red block, 200
 * by 100 around the origin, through the headless host's pointer, lets time pass and then reads the
 * object's world matrix or a pixel. The click counter is fed by the button's own event.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class ButtonTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Button button;
    private int clicks;

    public ButtonTests()
    {
        button = Block.Add("button", new(200, 100)).Add<Button>();
        button.Clicked += () => clicks++;
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Pressed, it sinks by 4 and shrinks to 97%. Released, it swings a little beyond its full size
    /// and must end exactly at the identity, without a remainder.
    /// </summary>
    [Fact]
    public void It_gives_way_under_the_finger_and_springs_back()
    {
        var target = button.Owner;
        host.Press(Vector2.Zero);
        host.Run(0.1);
        Assert.Equal(-4, target.WorldPosition.Y, 0.01f);
        Assert.Equal(0.97f, target.World.M11, 0.001f);

        host.Release();
        host.Run(0.04);
        Assert.InRange(target.World.M11, 1.001f, 1.02f);
        host.Run(0.16);
        Assert.Equal(Matrix3x2.Identity, target.World);
    }

    /// <summary>
    /// The press effect lies on top of the object's own position and scale. A button that put back
    /// values saved at the press would undo both changes made here.
    /// </summary>
    [Fact]
    public void Whoever_moves_it_meanwhile_is_not_disturbed()
    {
        button.Owner.ScaleTo(2, 0.05f);
        host.Press(Vector2.Zero);
        host.Run(0.1);
        button.Owner.Position = new(10, 20);
        host.Release();
        host.Run(0.3);

        Assert.Equal((new Vector2(10, 20), new Vector2(2)), (button.Owner.WorldPosition, new(button.Owner.World.M11, button.Owner.World.M22)));
    }

    [Fact]
    public void A_hidden_button_comes_back_unpressed()
    {
        host.Press(Vector2.Zero);
        host.Run(0.1);
        // The release comes while the button is hidden, so hiding itself must end the press.
        button.Owner.Active = false;
        host.Release();
        button.Owner.Active = true;

        Assert.False(button.IsPressed);
        Assert.Equal(Matrix3x2.Identity, button.Owner.World);
    }

    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 0)]
    public void It_clicks_and_sounds_only_while_it_may(bool clickable, bool enabled, int expected)
    {
        var sounds = 0;
        // This hook belongs to the stage and serves its buttons in common; it must keep silent
        // whenever the click does.
        host.Stage.ButtonReleased = _ => sounds++;
        button.IsClickable = clickable;
        button.Enabled = enabled;

        host.Click("button");

        Assert.Equal((expected, expected), (clicks, sounds));
    }

    [Fact]
    public void It_stands_in_the_sun_while_the_pointer_rests_on_it()
    {
        Drawing.Read("glaze.svg", new StringReader("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 80"><rect id="glaze" width="200" height="80" fill="#149C9B"/></svg>
            """)).Template.Copy(button.Owner);
        var pointer = host.Stage.Pointer;
        // The fill's green part is 0x9C = 156; a higher value means that the button is lit.
        Assert.Equal(156, Green());

        host.MoveTo(default);
        Assert.True(pointer.IsHand);
        Assert.InRange(Green(), 165, 180);

        // Now from the pixels that were lit meanwhile.
        Assert.InRange(Green(), 165, 180);

        // Something comes between them, though the pointer stands still.
        var popup = new SceneObject("popup") { Size = new(1000), CatchesTouches = true };
        // Time has to pass before the pointer notices the popup and the light is gone.
        host.Run(0.2);
        Assert.False(pointer.IsHand);
        Assert.Equal(156, Green());

        popup.DestroyNow();
        host.Step();
        Assert.True(pointer.IsHand);
        // A button that cannot be clicked loses the hand though the pointer still rests on it.
        button.IsClickable = false;
        host.Step();
        Assert.False(pointer.IsHand);

        button.IsClickable = true;
        pointer.Leave();
        host.Step();
        Assert.False(pointer.IsHand);

        // A dusk behind a popup that a click anywhere would close.
        button.Owner.Size = host.Stage.CanvasSize;
        host.MoveTo(default);
        host.Run(0.2);
        Assert.True(pointer.IsHand);
        Assert.Equal(156, Green());

        int Green() => Ink.At(host, default).Green;
    }

    [Fact]
    public void It_loses_its_colour_only_if_it_should()
    {
        button.IsClickable = false;
        Assert.Equal(255, Ink.At(host, Vector2.Zero).Red);

        button.GreysOut = true;
        var grey = Ink.At(host, Vector2.Zero);
        // Pure red has a difference of 255 between the two channels; at most 60 may be left.
        Assert.InRange(grey.Red - grey.Blue, 0, 60);

        button.IsClickable = true;
        Assert.Equal(0, Ink.At(host, Vector2.Zero).Blue);
    }
}
