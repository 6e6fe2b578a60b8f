/*
 * Checks how a ClipPlayer moves a small drawn cat, calls its methods and puts it back. The
 * constructor builds the cat with a tail, two mouth pictures and three clips, and each test then
 * plays clips and lets time pass on the host. What the clips call and which of them end goes into
 * one shared list, so the order of both can be compared. Clip values are relative to the drawn
 * pose: positions are added to it and scales multiplied with it.
 */
namespace Patio.Engine.Tests;

public sealed class ClipPlayerTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> heard = [];
    /// <summary>
    /// Inactive until its clips and the component they call are in place, because they are checked
    /// against the drawing when it becomes active.
    /// </summary>
    private readonly SceneObject cat = new("cat") { Active = false };
    private readonly SceneObject tail;
    private readonly SceneObject mouth;
    private readonly ClipPlayer player;

    public ClipPlayerTests()
    {
        tail = new SceneObject("tail", cat) { Position = new(30, 40), Scale = new(2) };
        mouth = new SceneObject("mouth", cat);
        _ = new SceneObject("smile", mouth);
        _ = new SceneObject("frown", mouth) { Active = false };
        player = cat.Add<ClipPlayer>();
        player.Ended += name => heard.Add(name + " ended");
        // Wag runs in rounds of 0.2 seconds and moves the tail 10 units out and back. Sulk also
        // fades the cat itself, which is what the empty target means. Cheer shows its picture only
        // after 0.1 seconds, so the one before can be seen to stay.
        player.Clips = new ClipSet(
            new Clip("wag", 0.2f,
                [
                    new("tail", ClipValue.Position, [new(0, new(0, 0)), new(0.1f, new(10, 0)), new(0.2f, new(0, 0))]),
                    new("tail", ClipValue.Scale, [new(0, new(1)), new(0.2f, new(0.5f, 1), Ease.QuadOut)]),
                ], [new(0, nameof(Cat.Purr)), new(0.1f, nameof(Cat.Say), "miaow")], Loops: true),
            new Clip("sulk", 0.1f, [new("mouth", ClipValue.Picture, [new(0, default, Picture: "frown")]), new("", ClipValue.Alpha, [new(0, new(0.5f))])], []),
            new Clip("cheer", 1, [new("mouth", ClipValue.Picture, [new(0.1f, default, Picture: "smile")])], []));
        cat.Add(new Cat(heard));
        cat.Active = true;
        host.Step();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_clip_moves_from_the_drawn_pose_loops_and_calls_methods_by_name()
    {
        player.Play("wag");
        host.Run(0.1);
        // Half way through, the tail is at 30 + 10. QuadOut has covered 0.75 of the way from 1 to
        // 0.5 by then, which gives 0.625, times the drawn scale of 2.
        Assert.Equal(40, tail.X, 2);
        Assert.Equal(2 * 0.625f, tail.Scale.X, 3);
        Assert.Equal(["purr", "miaow"], heard);

        host.Run(0.15);
        // 0.25 seconds are 0.05 into the second round: 30 + 5. The end of a round is told before
        // the calls of the next one.
        Assert.Equal(35, tail.X, 2);
        Assert.Equal(["purr", "miaow", "wag ended", "purr"], heard);
    }

    [Fact]
    public void What_is_skipped_calls_nothing()
    {
        player.Play("wag");
        // Half of the way back, so 30 + 5. The calls at 0 and 0.1 have been jumped over and must
        // not be made up for.
        player.GoTo(0.15f);
        Assert.Equal(35, tail.X, 2);

        host.Run(0.1);
        Assert.Equal(["wag ended", "purr"], heard);
    }

    [Fact]
    public void A_picture_stays_until_the_next_clip_shows_another()
    {
        player.Play("sulk");
        // Sulk has shown its frown at once, although no time has passed.
        player.Play("cheer");
        host.Run(0.05);
        Assert.Equal("frown", Shown());
        host.Run(0.1);
        Assert.Equal("smile", Shown());

        string Shown() => mouth.Children.Single(child => child.Active).Name;
    }

    [Fact]
    public void A_slow_movement_needs_fewer_pictures_and_no_more_time()
    {
        // A step is 1/60 of a second, so a new pose comes every fourth frame. Each shows the true
        // time of its frame: the seventh is at 0.117 seconds, where the tail is at 30 + 8.3.
        player.Rate = 15;
        player.Play("wag");
        var places = new List<float>();
        for (var frame = 0; frame < 16; frame++)
        {
            host.Step();
            places.Add(MathF.Round(tail.X, 1));
        }

        // It goes up to 40 and back within 12 frames, then once more.
        Assert.Equal([30, 30, 35, 35, 35, 35, 38.3f, 38.3f, 38.3f, 38.3f, 31.7f, 31.7f, 31.7f, 31.7f, 35, 35], places);
    }

    [Fact]
    public void It_rests_in_its_drawn_pose_while_nobody_is_there()
    {
        cat.Add(new StillWhenIdle { Seconds = 1 });
        player.Play("wag");
        host.Run(1);
        Assert.Equal(30, tail.X);
        // A second is five whole rounds and would end at 30 anyway. 0.05 more would show 35 if the
        // clip were still running.
        host.Run(0.05);
        Assert.Equal(30, tail.X);

        // What is played meanwhile has its say.
        player.Play("sulk", done: () => heard.Add("sulked"));
        host.Run(0.5);
        Assert.Contains("sulked", heard);

        player.Play("wag");
        host.Run(1);
        Assert.Equal(30, tail.X);
        // A moving pointer wakes it.
        host.MoveTo(new(5, 5), 0.05);
        Assert.NotEqual(30, tail.X);
    }

    [Fact]
    public void What_is_in_line_follows_a_finished_round_and_finds_the_drawn_pose()
    {
        player.Play("wag");
        host.Run(0.1);
        // Waits for the running round to end, though the clip loops, and does not cut it short.
        player.Queue("sulk", done: () => heard.Add("sulked"));
        Assert.Equal("wag", player.Playing?.Name);

        host.Run(0.1);
        Assert.Equal("sulk", player.Playing?.Name);
        // Sulk does not touch the tail, so the player itself must have put it back.
        Assert.Equal(new(30, 40), tail.Position);
        Assert.Equal(new(2), tail.Scale);
        Assert.False(mouth.Find("smile")!.Active);

        host.Run(0.1);
        Assert.Null(player.Playing);
        // The callback of the one who asked comes before the event.
        Assert.Equal(["sulked", "sulk ended"], heard[^2..]);
        Assert.True(mouth.Find("frown")!.Active);

        // The frown stays after the clip has ended; it takes a Reset to bring back the smile and
        // the full alpha.
        player.Reset();
        Assert.True(mouth.Find("smile")!.Active);
        Assert.False(mouth.Find("frown")!.Active);
        Assert.Equal(1, cat.Get<Group>()!.Alpha);
    }

    [Fact]
    public void It_can_be_frozen_on_its_first_frame_and_sped_up()
    {
        player.Play("wag");
        player.Speed = 0;
        host.Run(1);
        Assert.Equal(new(30, 40), tail.Position);
        // Not even the call at time 0 is made while the speed is 0.
        Assert.Empty(heard);

        player.Speed = 2;
        // At double speed this is 0.1 seconds of the clip, its furthest point.
        host.Run(0.05);
        Assert.Equal(40, tail.X, 2);
    }

    [Fact]
    public void What_the_game_has_moved_between_two_clips_stays_where_it_is()
    {
        // The argument overrides the clip's own looping, so it is over after 0.2 seconds.
        player.Play("wag", loop: false);
        host.Run(1);
        tail.Position = new(100, 0);

        player.Play("wag", loop: false);
        host.Run(0.1);
        // The new place counts as the drawn one: 100 + 10.
        Assert.Equal(110, tail.X, 2);
    }

    [Fact]
    public void A_copy_made_in_the_middle_of_a_clip_stands_as_drawn()
    {
        player.Play("wag");
        host.Run(0.1);

        // The copy gets the drawn values and not those of the moment, and the tail it was made
        // from keeps moving.
        var copy = tail.Parent!.Copy().Find("tail")!;

        Assert.Equal(40, tail.X, 2);
        Assert.Equal((new(30, 40), new(2)), (copy.Position, copy.Scale));
    }

    [Fact]
    public void A_clip_that_is_missing_ends_at_once_with_a_line_in_the_log()
    {
        // Nothing is thrown, and whoever waits for the end is still called.
        player.Play("yawn", done: () => heard.Add("done"));
        host.Step();

        Assert.Equal(["done", "yawn ended"], heard);
    }

    [Theory]
    [InlineData("ear", "Purr", "ear")]
    [InlineData("tail", "Bark", "Bark")]
    public void A_clip_that_does_not_fit_its_drawing_is_an_error_that_names_the_place(string target, string method, string culprit)
    {
        var dog = new SceneObject("dog") { Active = false, Origin = "dog.svg, line 7" };
        _ = new SceneObject("tail", dog);
        // One case names an object that the dog does not have, the other a method that Cat does
        // not have.
        dog.Add<ClipPlayer>().Clips = new ClipSet(new Clip("wag", 1, [new(target, ClipValue.Rotation, [new(0, default)])], [new(0, method)]));
        dog.Add(new Cat(heard));

        // Thrown when the dog becomes active, before anything is played.
        var error = Assert.Throws<DrawingException>(() => dog.Active = true);

        Assert.Contains("dog.svg, line 7", error.Message);
        Assert.Contains(culprit, error.Message);
    }

    /// <summary>
    /// Clips find its methods by name, and Say gets the text written beside the name in the clip.
    /// </summary>
    internal sealed class Cat(List<string> heard) : Component
    {
        public Cat() : this([]) { }

        public void Purr() => heard.Add("purr");

        public void Say(string what) => heard.Add(what);
    }
}
