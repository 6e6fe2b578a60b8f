/*
 * Builds sequences of tweens, waits and calls on a headless stage, and checks when and in which
 * order their parts take effect. Callbacks made by Say write words into the shared list heard,
 * which the tests compare with the expected order after running the host. Looping, pausing,
 * restarting, completing and stopping are covered, also when a sequence's own callback asks for
 * them.
 */
namespace Patio.Engine.Tests;

public sealed class SequenceTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject star = new("star");
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void Everything_comes_at_its_time_and_in_its_order_however_long_a_picture_takes(int stepsInAPicture)
    {
        // The timeline: "moved" at 0.1, "inserted" at 0.2 + 0.05, "scaled" at 0.3, "called" after
        // the wait at 0.4, "starts" after the delay at 0.5, "done" at 0.6. With six steps in a
        // picture, "inserted" and "scaled" fall into the same Advance and must still come in this
        // order.
        star.Sequence()
            .Then(star.MoveXTo(10, 0.1f).OnDone(Say("moved")))
            .With(star.ScaleTo(2, 0.3f).OnDone(Say("scaled")))
            .Wait(0.1)
            .Then(Say("called"))
            .Then(star.MoveXTo(50, 0))
            .Then(star.MoveXTo(20, 0.1f).Delay(0.1f).OnStart(Say($"starts")))
            .At(0.2, Timer("inserted"))
            .OnDone(Say("done"));

        for (var passed = 0; passed < 60; passed += stepsInAPicture) host.Stage.Advance(stepsInAPicture / 60.0);

        Assert.Equal(["moved", "inserted", "scaled", "called", "starts", "done"], heard);
        Assert.Equal(20, star.X);
    }

    [Fact]
    public void An_endless_loop_begins_again_with_the_start_values()
    {
        star.X = 5;
        var loop = star.Sequence().Then(star.MoveXTo(10, 0.1f)).Then(star.MoveXTo(20, 0.1f)).With(star.MoveBy(new(0, 7), 0.1f)).Loop();

        // The second move is half done here, and the default ease has covered three quarters by
        // then: 10 + 0.75 × 10 = 17.5.
        host.Run(0.15);
        Assert.Equal(17.5f, star.X, 2);
        // 20.25 seconds are 101 rounds of 0.2 and a quarter: X is again on its way from 5 to 10,
        // at 5 + 0.75 × 5. Y is back at 0 because MoveBy's 7 is taken back at each new round
        // instead of adding up.
        host.Run(0.1 + 20);
        Assert.Equal(8.75f, star.X, 2);
        Assert.Equal(0, star.Y, 3);
        Assert.False(loop.IsOver);
    }

    [Fact]
    public void It_pauses_and_restarts_with_its_delay_even_when_it_was_over()
    {
        var blink = star.Sequence().Then(star.MoveXTo(10, 0.2f).Ease(Ease.Linear)).Delay(0.5f);
        host.Run(0.6);
        Assert.Equal(5, star.X, 2);

        blink.Pause();
        host.Run(1);
        Assert.Equal(5, star.X, 2);

        // Restart puts the start value back at once, before any step, and the delay of 0.5 seconds
        // has to pass again.
        blink.Restart();
        Assert.Equal(0, star.X, 2);
        host.Run(0.5);
        Assert.Equal(0, star.X, 2);
        host.Run(1);
        Assert.Equal(10, star.X, 2);

        blink.Restart();
        host.Run(0.6);
        Assert.Equal(5, star.X, 2);
    }

    [Fact]
    public void Stopping_leaves_everything_where_it_is_and_completing_brings_it_to_the_end()
    {
        var moon = new SceneObject("moon");
        // This sequence belongs to no object. Stopping the star's tweens therefore ends only the
        // star's move within it, while the moon's move goes on and the sequence still reports its
        // end.
        var free = host.Stage.Game.Tweens.Sequence();
        free.Then(star.MoveXTo(10, 0.2f).Ease(Ease.Linear)).With(moon.MoveXTo(10, 0.2f)).OnDone(Say("free"));
        star.Sequence().Then(Timer("a")).Then(Say("b")).Then(star.ScaleTo(3, 0.2f)).Named("shine").OnDone(Say("shine"));
        host.Run(0.1);

        host.Stage.Game.Tweens.Complete("shine");
        Assert.Equal(["a", "b", "shine"], heard);
        Assert.Equal(3, star.Scale.X);

        star.StopTweens();
        host.Run(1);
        Assert.Equal(5, star.X, 2);
        Assert.Equal(10, moon.X);
        Assert.Equal("free", heard[^1]);

        moon.MoveXTo(0, 0.2f).Named("set").OnDone(Say("set"));
        host.Stage.Game.Tweens.Stop("set");
        host.Run(1);
        Assert.Equal(10, moon.X);
        Assert.Equal("free", heard[^1]);
    }

    [Theory]
    [InlineData("stop", "1")]
    [InlineData("destroy", "1")]
    [InlineData("complete", "1 2 done")]
    [InlineData("restart", "1 1 2 done")]
    [InlineData("fail", "1 failed 2 done")]
    public void A_call_may_do_anything_to_its_own_sequence(string what, string expected)
    {
        host.Stage.Faulted = _ => heard.Add("failed");
        var sequence = star.Sequence();
        sequence.Wait(0.1).Then(() =>
        {
            heard.Add("1");
            // A restarted sequence comes through here a second time; without this return it would
            // restart forever.
            if (heard.Count > 1) return;
            switch (what)
            {
                case "stop": sequence.Stop(); break;
                case "destroy": star.DestroyNow(); break;
                case "complete": sequence.Complete(); break;
                case "restart": sequence.Restart(); break;
                default: throw new InvalidOperationException();
            }
        }).Then(Say("2")).OnDone(Say("done"));

        host.Run(1);

        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_routine_waits_for_a_sequence_and_goes_on_if_it_is_stopped()
    {
        var sequence = star.Sequence().Then(star.MoveXTo(10, 0.2f)).Wait(5);
        star.Add<Waiter>().Run(WaitForIt());
        host.Run(1);
        Assert.Empty(heard);

        // The sequence would last 5.2 seconds, so only the stop can release the routine, which
        // goes on in the next step.
        star.StopTweens();
        host.Step();
        Assert.Equal(["went on"], heard);

        IEnumerator<Wait> WaitForIt()
        {
            yield return sequence;
            heard.Add("went on");
        }
    }

    private Action Say(string what) => () => heard.Add(what);

    private Tween Timer(string name) => star.Timer(0.05f).OnDone(Say(name));

    private sealed class Waiter : Component;
}
