/*
 * Checks which object hears a press, a drag or a click, and when a click is ignored because the
 * hand could not have meant what lies there. Piece makes objects whose Recorder writes what it
 * hears into one shared list, so tests can compare the order across objects. The host moves a
 * pointer in stage units and lets time pass, and a few tests speak to Stage.Pointer directly, in
 * pixels. The waiting times in the test data lie on both sides of a limit, so changing such a
 * limit in the engine shows up here.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Up_comes_before_the_end_of_a_drag()
    {
        Piece("piece", Vector2.Zero);

        host.Drag("piece", new(200, 0));

        // A drag is reported many times along the way. Distinct keeps the first of each, in order.
        Assert.Equal(["piece down", "piece begin", "piece drag", "piece up", "piece end"], heard.Distinct());
    }

    [Fact]
    public void A_trembling_hand_still_taps()
    {
        Piece("piece", Vector2.Zero);

        host.Press(Vector2.Zero);
        // About 7 units away from the press, which is not yet a drag.
        host.MoveTo(new(5, 5));
        host.Release();

        Assert.Equal(["piece down", "piece up", "piece click"], heard);
    }

    [Theory]
    [InlineData(0.1, 0)]
    [InlineData(0.4, 0)]
    [InlineData(0.5, 1)]
    public void The_second_half_of_a_double_click_reaches_nothing_that_has_just_come_up(double pause, int clicks)
    {
        var (first, second) = (Block.Add("first", new(100)), Block.Add("second", new(100)));
        second.Active = false;
        // The local heard hides the list of the same name; here clicks are merely counted.
        var (heard, sounds) = (0, 0);
        host.Stage.ButtonReleased = _ => sounds++;
        // The first click swaps the buttons under the resting hand, so the second click meets one
        // that has just appeared. It is ignored after 0.4 seconds and counts after 0.5.
        first.Add<Button>().Clicked += () => (first.Active, second.Active) = (false, true);
        second.Add<Button>().Clicked += () => heard++;

        host.Click(Vector2.Zero);
        host.Run(pause);
        host.Click(Vector2.Zero);

        // A button that moves and sounds has done something, or it is broken.
        Assert.Equal((clicks, 1 + clicks, 1 + clicks), (heard, sounds, host.Stage.Pointer.Presses));
    }

    [Fact]
    public void One_button_is_clicked_as_quickly_as_a_hand_can()
    {
        Piece("button", Vector2.Zero);

        // There is no pause between the clicks, because the wait is for things that have newly
        // appeared and not for the same button.
        for (var i = 0; i < 10; i++) host.Click(Vector2.Zero);

        Assert.Equal(10, heard.Count(static what => what == "button click"));
    }

    /// <summary>It gives way under the pointer, and below it lies another one.</summary>
    [Theory]
    [InlineData(0, 49.5f)]
    [InlineData(0, -49.5f)]
    [InlineData(199, 0)]
    public void A_button_is_as_large_as_it_looks(float x, float y)
    {
        // Lies below and reaches far beyond the button, so a press or release that misses the
        // button would be heard here.
        Piece("behind", Vector2.Zero).Owner.Size = new(1000);
        var clicks = 0;
        Block.Add("button", new(400, 100)).Add<Button>().Clicked += () => clicks++;

        for (var i = 0; i < 3; i++)
        {
            host.Press(new(x, y));
            // Long enough for the button to give way before the release. The points lie at most
            // one unit inside its edges at 200 and 50, and still have to count when it has shrunk.
            // Three rounds show that it recovers.
            host.Run(0.1);
            host.Release();
        }

        Assert.Equal((3, 0), (clicks, heard.Count));
    }

    /// <summary>Its last steps are short. But what has just been uncovered is none of its own, even if it trembles.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_quick_hand_that_stops_right_inside_a_button_clicks_it(bool wasCovered, int clicks)
    {
        Piece("button", Vector2.Zero);
        var popup = Piece("popup", Vector2.Zero).Owner;
        popup.Size = new(1000);
        popup.Active = wasCovered;
        // The button ends at 50, so the hand rests 5 units above it.
        host.MoveTo(new(0, 55));
        host.Run(1);
        popup.Active = false;
        host.Step();

        // Two steps of 5 units lead inside. Where the popup has just gone they pass for trembling,
        // and the click is ignored; where nothing was covered they are the end of a movement.
        host.MoveTo(new(0, 50), 0);
        host.Click(new Vector2(0, 45));

        Assert.Equal(clicks, heard.Count(static what => what == "button click"));
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(90, 0)]
    public void What_goes_away_under_a_hand_that_stays_is_clicked_all_the_same(float way, int clicks)
    {
        var button = Piece("button", Vector2.Zero).Owner;

        host.Press(new(45, 0));
        // The button now ends at 30, and the hand at 45 is outside it. Staying within 5 units it
        // still clicks, but at 135 it has left.
        button.X -= 20;
        host.MoveTo(new(45 + way, 0));
        host.Release();

        Assert.Equal(clicks, heard.Count(static what => what == "button click"));
    }

    /// <summary>A hand that was on its way to something else may still arrive. One that has seen the popup first means it, and so does a finger.</summary>
    [Theory]
    [InlineData(0, 0.4, 0)]
    [InlineData(0, 0.5, 1)]
    [InlineData(0.25, 0.1, 1)]
    [InlineData(0.25, 0, 0)]
    [InlineData(0.35, 0, 1)]
    public void A_click_reaches_what_has_opened_by_itself_if_the_hand_has_set_out_for_it(double stays, double moves, int clicks)
    {
        host.MoveTo(new(300, 0));
        var popup = Piece("popup", Vector2.Zero).Owner;
        // Tells the pointer that the popup opened without being asked for, which starts the wait.
        host.Stage.Pointer.Surprise(popup);

        // It trembles where it is.
        host.MoveTo(new(305, 5), stays);
        // A hand that sets out at once is ignored after 0.4 seconds, as it may have been on its
        // way already. One that first stays for 0.25 and then travels for 0.1 is heard. Without a
        // movement, as with a finger, 0.25 is too early and 0.35 is enough.
        if (moves > 0) host.MoveTo(Vector2.Zero, moves);
        host.Click(Vector2.Zero);

        Assert.Equal(clicks, heard.Count(static what => what == "popup click"));
    }

    /// <summary>Its second half may slip off the button, onto the answer beside it. Whoever goes further means that.</summary>
    [Theory]
    [InlineData(0, 0.4, 0)]
    [InlineData(0, 0.46, 1)]
    [InlineData(60, 0.15, 0)]
    [InlineData(60, 0.46, 1)]
    [InlineData(120, 0.15, 1)]
    public void A_double_click_does_not_answer_the_question_that_it_has_brought(float way, double after, int answers)
    {
        var button = Block.Add("button", new(100)).Add<Button>();
        // 400 wide, it lies under the old place of the button and also beside it, so all three
        // distances end on it.
        var answer = Piece("answer", Vector2.Zero).Owner;
        (answer.Size, answer.Active) = (new(400, 100), false);
        button.Clicked += () =>
        {
            (button.Owner.Active, answer.Active) = (false, true);
            host.Stage.Pointer.Surprise(answer, isQuestion: true);
        };

        host.Click(new Vector2(45, 0));
        // At 45 and at 105 the click still counts as the second half of a double click after 0.4
        // and 0.15 seconds, and as an answer after 0.46. At 165 the hand has gone far enough to
        // mean it after 0.15.
        host.MoveTo(new(45 + way, 0), after);
        host.Click(new Vector2(45 + way, 0));

        Assert.Equal(answers, heard.Count(static what => what == "answer click"));
    }

    /// <summary>Wherever the other hand moves the pointer meanwhile.</summary>
    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(0.35, 1)]
    public void So_does_a_key_after_a_moment(double after, int presses)
    {
        var popup = Block.Add("popup", new(100));
        var heard = 0;
        var button = popup.Add<Button>();
        button.Keys = Keys.Enter;
        button.Clicked += () => heard++;
        host.Stage.Pointer.Surprise(popup);

        // 300 is outside the popup. The pointer has moved, yet the key needs no more than the
        // short wait: 0.2 is too early, 0.35 is enough.
        host.MoveTo(new(300, 0), after);
        host.Stage.Keyboard.Press(Keys.Enter);
        host.Step();

        Assert.Equal(presses, heard);
    }

    /// <summary>Later the press is meant for what lay there meanwhile, as a question that has just given way.</summary>
    [Theory]
    [InlineData(0.2, 3)]
    [InlineData(3, 1)]
    public void A_button_that_comes_back_right_after_its_press_can_be_pressed_again_at_once(double away, int clicks)
    {
        var button = Piece("button", Vector2.Zero).Owner;
        for (var i = 0; i < 3; i++)
        {
            // Away for 0.2 seconds, the button hears all three clicks. Away for 3, it hears the
            // first alone, as each later one comes a single step after its return.
            host.Click(Vector2.Zero);
            button.Active = false;
            host.Run(away);
            button.Active = true;
            host.Step();
        }

        Assert.Equal(clicks, heard.Count(static what => what == "button click"));
    }

    [Fact]
    public void A_drag_covers_the_whole_way_of_the_pointer()
    {
        var piece = Piece("piece", Vector2.Zero);

        host.Drag("piece", new(300, -120));

        // The sum of the reported steps must be the full way, including the part before the press
        // was known to be a drag.
        Assert.Equal(300, piece.Way.X, 2);
        Assert.Equal(-120, piece.Way.Y, 2);
    }

    [Fact]
    public void An_invisible_object_on_top_takes_the_touch_and_the_event_climbs()
    {
        var piece = Piece("piece", Vector2.Zero);
        // Catches touches but has nothing that listens, so the event goes up to its parent.
        _ = new SceneObject("cell", piece.Owner) { Size = new(90), CatchesTouches = true };
        // Index 0 puts it below the piece. It must hear nothing.
        Piece("behind", Vector2.Zero).Owner.SiblingIndex = 0;

        host.Click(Vector2.Zero);

        Assert.Equal(["piece down", "piece up", "piece click"], heard);
    }

    [Fact]
    public void What_is_disabled_leaves_the_event_to_its_ancestors()
    {
        var piece = Piece("piece", Vector2.Zero);
        var sticker = Piece("sticker", Vector2.Zero);
        sticker.Owner.AttachTo(piece.Owner);
        // The component is off while its object still lies on top of the piece.
        sticker.Enabled = false;

        host.Click(Vector2.Zero);

        Assert.Equal(["piece down", "piece up", "piece click"], heard);
    }

    [Fact]
    public void The_pressed_object_keeps_the_pointer_when_it_moves_to_another_parent()
    {
        var piece = Piece("piece", Vector2.Zero);
        var hand = new SceneObject("hand") { Position = new(0, 300) };

        host.Press(Vector2.Zero);
        // Moved between press and release, the piece must still get the end of its drag.
        piece.Owner.AttachTo(hand);
        host.MoveTo(new(100, -100));
        host.Release();

        Assert.Equal("piece end", heard[^1]);
    }

    [Fact]
    public void A_second_finger_does_nothing_during_a_drag()
    {
        Piece("piece", Vector2.Zero);
        Piece("other", new(400, 0));
        host.Press(Vector2.Zero);
        host.MoveTo(new(0, 100));

        // Goes to the pointer directly, because a second finger needs an id of its own.
        host.Stage.Pointer.Down(host.Stage.ToPixels(new(400, 0)), id: 2);
        host.Stage.Pointer.Up(host.Stage.ToPixels(new(400, 0)), id: 2);
        host.Step();

        Assert.DoesNotContain(heard, line => line.StartsWith("other"));
        Assert.Equal("piece", host.Stage.Pointer.Dragged?.Name);
    }

    [Theory]
    [InlineData(false, true, "behind click")]
    [InlineData(true, false, null)]
    [InlineData(true, true, "piece click")]
    public void A_group_lets_through_or_disables_what_is_below(bool catches, bool interactable, string? last)
    {
        Piece("behind", Vector2.Zero);
        var group = new SceneObject("group").Add<Group>();
        // Not catching, the group lets the click through to what is behind. Catching but not
        // interactable, it swallows the click and nobody hears it, hence the null.
        group.CatchesTouches = catches;
        group.Interactable = interactable;
        Piece("piece", Vector2.Zero).Owner.AttachTo(group.Owner);

        host.Click(Vector2.Zero);

        Assert.Equal(last, heard.LastOrDefault());
    }

    [Fact]
    public void A_click_never_reaches_what_was_uncovered_a_moment_ago()
    {
        Piece("button", Vector2.Zero);
        var popup = Piece("popup", Vector2.Zero);

        host.Click(Vector2.Zero);
        popup.Owner.Active = false;
        // 0.1 seconds after the popup went, the click still belongs to it.
        host.Run(0.1);
        host.Click(Vector2.Zero);
        Assert.DoesNotContain("button click", heard);

        // Whoever looks first means it, and so does a hand that moves it.
        host.Run(0.4);
        host.Click(Vector2.Zero);
        Assert.Equal("button click", heard[^1]);
        // Follows at once, since the button has already been clicked.
        host.Click(Vector2.Zero);
        Assert.Equal(2, heard.Count(what => what == "button click"));
    }

    /// <summary>Even if nobody could see it come there, or only in a small part of the picture.</summary>
    [Theory]
    [InlineData("the button can be pressed", 0.35, 1)]
    [InlineData("the button can be pressed", 0.2, 0)]
    [InlineData("the shield lets touches through", 0.35, 1)]
    [InlineData("the shield has gone from a vignette", 0.35, 1)]
    [InlineData("the unseen shield has gone", 0.35, 1)]
    public void A_resting_hand_is_heard_once_it_can_have_noticed_what_lies_below_it(string now, double after, int clicks)
    {
        var button = Piece("button", Vector2.Zero).Owner.Add<Group>();
        // Larger than the shield, it stays when the shield goes and must not hold the click
        // itself.
        var layer = Block.Add("layer", new(300));
        SceneObject shield = new("shield", layer) { Size = new(200), CatchesTouches = true };
        // In this case alone there is no shield, and what changes later is the button.
        if (now == "the button can be pressed") (button.Interactable, shield.Active) = (false, false);
        if (now == "the shield has gone from a vignette") layer.Add<Vignette>();
        if (now == "the unseen shield has gone") layer.Add<Group>().Alpha = 0;
        host.MoveTo(Vector2.Zero);
        host.Run(1);
        // The picture is not looked at. It is drawn so that the stage has been shown once as it
        // was before the change.
        host.Picture().Dispose();

        if (now == "the button can be pressed") button.Interactable = true;
        else if (now == "the shield lets touches through") shield.CatchesTouches = false;
        else shield.Active = false;
        host.Run(after);
        // Pressed where the hand has been resting, with no movement in between that could make the
        // click count for another reason.
        host.Stage.Pointer.Down(host.Stage.ToPixels(Vector2.Zero));
        host.Release();

        Assert.Equal(clicks, heard.Count(static what => what == "button click"));
    }

    [Fact]
    public void A_dimmer_passes_taps_through_its_hole_only()
    {
        Piece("piece", Vector2.Zero);
        var dimmer = new SceneObject("dimmer") { Size = Stage.Design, CatchesTouches = true };
        dimmer.Add<Hole>();

        // 45 is still on the piece, which reaches to 50, but outside the hole with its radius of
        // 30.
        host.Click(new Vector2(45, 0));
        Assert.Empty(heard);
        host.Click(Vector2.Zero);
        Assert.Equal("piece click", heard[^1]);
    }

    [Fact]
    public void A_release_during_a_freeze_reaches_the_game_when_time_goes_on_and_leaves_the_pointer_to_the_overlay()
    {
        Piece("piece", Vector2.Zero);
        Piece("advert", new(300, 0)).Owner.AttachTo(host.Stage.Overlay);
        host.Press(Vector2.Zero);
        host.MoveTo(new(0, 100));
        host.Stage.Freeze();
        // The release is held back for the piece until time goes on, but the pointer is free at
        // once, so the advert in the overlay can be clicked.
        host.Release();
        Assert.DoesNotContain("piece up", heard);
        host.Click("advert");
        Assert.Equal("advert click", heard[^1]);

        host.Stage.Thaw();
        host.Step();
        Assert.Equal(["piece up", "piece end"], heard[^2..]);
    }

    /// <summary>
    /// Gives back the recorder and not the object, so tests can read Way or switch it off, and
    /// reach the object through Owner.
    /// </summary>
    private Recorder Piece(string name, Vector2 position)
    {
        var recorder = new Recorder(name, heard);
        new SceneObject(name) { Position = position, Size = new(100) }.Add(recorder);
        return recorder;
    }

    private sealed class Recorder(string name, List<string> heard) : Component, IPointerDown, IPointerUp, IPointerClick, IPointerDrag
    {
        public Vector2 Way { get; private set; }

        public void OnPointerDown(in PointerEvent pointer) => heard.Add(name + " down");

        public void OnPointerUp(in PointerEvent pointer) => heard.Add(name + " up");

        public void OnPointerClick(in PointerEvent pointer) => heard.Add(name + " click");

        public void OnDragBegin(in PointerEvent pointer) => heard.Add(name + " begin");

        public void OnDrag(in PointerEvent pointer)
        {
            heard.Add(name + " drag");
            // Added up over all drags of this recorder and never set back.
            Way += pointer.Delta;
        }

        public void OnDragEnd(in PointerEvent pointer) => heard.Add(name + " end");
    }

    private sealed class Hole : Component, IHitFilter
    {
        /// <summary>
        /// The point is measured from the centre of the object. False lets the touch through to
        /// what lies below.
        /// </summary>
        public bool Catches(Vector2 localPoint) => localPoint.Length() > 30;
    }
}
