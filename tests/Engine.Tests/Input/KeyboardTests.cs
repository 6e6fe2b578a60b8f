/*
 * Checks which button a pressed key reaches, and when. Buttons made by Add write their names into
 * the shared list when they are clicked, so its order is the order of the clicks. Press hands over
 * its keys and then runs a single step, which puts several keys into the same frame.
 */
namespace Patio.Engine.Tests;

public sealed class KeyboardTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> clicked = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_key_presses_the_topmost_button_that_has_it()
    {
        Add("menu", Keys.Escape, 300);
        // Made later, it lies above the menu button although the two do not touch, and takes the
        // key alone.
        Add("close", Keys.Escape, 0);
        Add("go on", Keys.Enter, -300);

        Press(Keys.Escape, Keys.Enter);

        Assert.Equal(["close", "go on"], clicked);
    }

    [Fact]
    public void What_lies_over_a_button_keeps_its_key_from_it()
    {
        Add("menu", Keys.Escape, 0);
        // It has no button, yet it covers the menu button and swallows the key.
        var dimmer = new SceneObject("dimmer") { Size = new(1000), CatchesTouches = true };
        Press(Keys.Escape);
        Assert.Empty(clicked);

        Add("ok", Keys.Enter | Keys.Escape, 0);
        Press(Keys.Escape, Keys.Enter);
        Assert.Equal(["ok", "ok"], clicked);

        dimmer.DestroyNow();
        host.Find("ok").Active = false;
        Press(Keys.Escape);
        Assert.Equal("menu", clicked[^1]);
    }

    /// <summary>Two keys between two pictures, while the computer is busy.</summary>
    [Fact]
    public void What_a_key_opens_has_started_when_the_next_one_reaches_it()
    {
        Add("shop", Keys.Enter, 0).Clicked += () =>
        {
            // Lies on top of the shop button, so the second Enter of the same frame goes to it.
            // Were it not started by then, its counter would still say 0.
            var gift = Add("gift", Keys.Enter, 0);
            var counter = gift.Owner.Add<Counter>();
            gift.Clicked += () => clicked.Add($"{counter.Left} left");
        };

        Press(Keys.Enter, Keys.Enter);

        Assert.Equal(["shop", "gift", "3 left"], clicked);
    }

    [Fact]
    public void What_can_not_be_clicked_has_no_key()
    {
        var button = Add("menu", Keys.Escape, 0);
        var group = button.Owner.Add<Group>();

        group.Interactable = false;
        Press(Keys.Escape);
        // Set back first, so that the second press tests IsClickable alone.
        group.Interactable = true;
        button.IsClickable = false;
        Press(Keys.Escape);

        Assert.Empty(clicked);
    }

    [Fact]
    public void Where_a_slip_would_cost_something_a_key_asks_before_it_presses()
    {
        var button = Add("give up", Keys.Escape, 0);
        var question = new SceneObject("question", button.Owner) { Active = false };

        // The first press opens the question and the second comes too early to answer it. So does
        // the one after 0.3 seconds; after 0.6 it counts.
        Press(Keys.Escape, Keys.Escape);
        host.Run(0.3);
        Press(Keys.Escape);
        Assert.Equal((true, 0), (question.Active, clicked.Count));

        host.Run(0.3);
        Press(Keys.Escape);
        Assert.Equal(["give up"], clicked);
    }

    private Button Add(string name, Keys keys, float x)
    {
        var button = Block.Add(name, new(200, 100)).Add<Button>();
        (button.Owner.X, button.Keys) = (x, keys);
        button.Clicked += () => clicked.Add(name);
        return button;
    }

    private void Press(params Keys[] keys)
    {
        // No step lies between the keys.
        foreach (var key in keys) host.Stage.Keyboard.Press(key);
        host.Step();
    }

    private sealed class Counter : Component
    {
        public int Left { get; private set; }

        protected override void OnStarted() => Left = 3;
    }
}
