/*
 * Checks routines, delayed calls, tweens and awaited tasks against the stage's clock. Time passes
 * only when a test calls Run, Step or Advance, so each can name the moment at which something is
 * due. Callbacks write into heard, and its order is part of what is checked. Most waits go through
 * one Waiter on an active object, and freezing, speed and the object's state decide whether they
 * go on.
 */
namespace Patio.Engine.Tests;

public sealed class WaitingTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> heard = [];
    private readonly Waiter waiter;

    public WaitingTests() => waiter = new SceneObject("waiter").Add<Waiter>();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Of the 0.6 seconds the object rests for the first 0.2. The component's delayed call and the
    /// game's call come at 0.5 all the same, while the routine does not reach its end. Destroying
    /// the object then takes the component's call with it, and only the game's call is left.
    /// </summary>
    [Fact]
    public void The_four_kinds_of_waiting_differ_when_their_object_rests_or_goes()
    {
        waiter.Run(Say("routine", 0.5));
        waiter.After(0.5f, () => heard.Add("delayed call"));
        host.Stage.Game.After(0.5, () => heard.Add("free call"));
        waiter.Owner.Active = false;
        host.Run(0.2);
        waiter.Owner.Active = true;
        host.Run(0.4);
        Assert.Equal(["routine begins", "delayed call", "free call"], heard);

        heard.Clear();
        waiter.After(0.5f, () => heard.Add("delayed call"));
        host.Stage.Game.After(0.5, () => heard.Add("free call"));
        waiter.Owner.Destroy();
        host.Run(1);
        Assert.Equal(["free call"], heard);
    }

    /// <summary>
    /// A routine runs up to its first wait within Run itself. What follows a wait of zero, like a
    /// call after zero seconds, comes with the next step and not at once.
    /// </summary>
    [Fact]
    public void No_seconds_still_mean_a_later_frame()
    {
        waiter.Run(Say("routine", 0));
        waiter.After(0, () => heard.Add("call"));
        Assert.Equal(["routine begins"], heard);

        host.Step();
        Assert.Equal(["routine begins", "routine ends", "call"], heard);
    }

    [Fact]
    public void Half_speed_doubles_a_wait_but_not_a_real_one()
    {
        // At half speed 0.5 game seconds take 1 real second: the real call comes within the first
        // 0.6, the other by 1.1.
        host.Stage.Game.Speed = 0.5f;
        host.Stage.Game.After(0.5, () => heard.Add("game"));
        host.Stage.Game.After(0.5, () => heard.Add("real"), real: true);

        host.Run(0.6);
        Assert.Equal(["real"], heard);
        host.Run(0.5);
        Assert.Equal(["real", "game"], heard);
    }

    [Fact]
    public void A_frozen_game_knows_nothing_of_the_span_while_the_overlay_goes_on()
    {
        // The overlay keeps its time while the game is frozen, so a component there can end the
        // freeze.
        var advert = new SceneObject("advert", host.Stage.Overlay).Add<Waiter>();
        waiter.Run(Say("game", 0.5));
        host.Stage.Freeze();
        advert.After(1, () => host.Stage.Thaw());

        // The thaw comes at 1, so the game has used 0.2 of its 0.5 seconds here, and 0.55 after
        // the next run.
        host.Run(1.2);
        Assert.Equal(["game begins"], heard);
        host.Run(0.35);
        Assert.Equal(["game begins", "game ends"], heard);
    }

    /// <summary>
    /// The tween sets its first value when it is made, even in a frozen game. Otherwise the tile
    /// would show at full size until the thaw.
    /// </summary>
    [Fact]
    public void What_comes_into_a_frozen_game_is_seen_as_it_begins()
    {
        host.Stage.Freeze();
        var tile = new SceneObject("tile");
        tile.Animate(0, 1, 0.5f, size => tile.Scale = new(size));

        host.Run(1);
        Assert.Equal(default, tile.Scale);
        host.Stage.Thaw();
        host.Run(0.5);
        Assert.Equal(1, tile.Scale.X, 2);
    }

    /// <summary>
    /// The tween must have landed exactly on its target before the routine wakes, however long a
    /// picture lasts. If the routine came first, X would still be short of 100 and the next
    /// movement would start from the wrong place.
    /// </summary>
    [Theory]
    [InlineData(1 / 144.0)]
    [InlineData(1 / 60.0)]
    [InlineData(0.1)]
    public void A_movement_is_over_when_a_wait_of_the_same_length_ends(double picture)
    {
        waiter.Run(MoveAndWait());

        // Two movements of 0.3 seconds need 0.6; the rest is room for rounding up to whole
        // pictures.
        for (var passed = 0.0; passed < 0.8; passed += picture) host.Stage.Advance(picture);

        Assert.Equal(["100", "200"], heard);

        IEnumerator<Wait> MoveAndWait()
        {
            for (var place = 100; place <= 200; place += 100)
            {
                waiter.Owner.MoveXTo(place, 0.3f);
                yield return Wait.Seconds(0.3);
                heard.Add($"{waiter.Owner.X}");
            }
        }
    }

    /// <summary>
    /// One long picture is worked off in several game steps. A freeze in the second must drop the
    /// remaining ones, which both the calls and the frame counter show.
    /// </summary>
    [Fact]
    public void What_freezes_the_game_in_the_middle_of_a_long_picture_stops_its_steps_there()
    {
        waiter.Every(0, 0.01f, () =>
        {
            heard.Add("step");
            if (heard.Count == 2) host.Stage.Freeze();
        });

        host.Stage.Advance(0.1);

        Assert.Equal(["step", "step"], heard);
        Assert.Equal(2, host.Stage.Game.Frame);
    }

    [Fact]
    public void A_repeated_call_goes_on_until_its_name_is_cancelled()
    {
        // The first number is the delay, the second the interval: ticks come at 0.1, 0.3 and 0.5,
        // and the next would come at 0.7, before the bell.
        waiter.Every(0.1f, 0.2f, () => heard.Add("tick"), "clock");
        waiter.After(0.8f, () => heard.Add("bell"), "bell");
        host.Run(0.55);
        Assert.Equal(["tick", "tick", "tick"], heard);

        waiter.CancelCalls("clock");
        host.Run(1);
        Assert.Equal("bell", heard[^1]);
        Assert.Equal(4, heard.Count);
    }

    /// <summary>
    /// Deactivating the object does not break off the running step: "closing" is still noted. At
    /// the next wait the routine is ended, and its finally block runs although the lines after the
    /// wait do not.
    /// </summary>
    [Fact]
    public void Steps_that_deactivate_their_own_object_end_at_their_next_wait_and_clean_up()
    {
        waiter.Run(Close());
        host.Run(1);

        Assert.Equal(["closing", "cleaned up"], heard);

        IEnumerator<Wait> Close()
        {
            try
            {
                yield return Wait.NextFrame;
                waiter.Owner.Active = false;
                heard.Add("closing");
                yield return Wait.NextFrame;
                heard.Add("never");
            }
            finally
            {
                heard.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void One_failing_callback_is_reported_once_and_hurts_nobody_else()
    {
        host.Stage.Faulted = error => heard.Add(error.Message);
        waiter.Run(WaitUntil(() => throw new InvalidOperationException("condition")));
        waiter.After(0.1f, () => throw new InvalidOperationException("call"));
        waiter.Owner.Timer(0.1f).OnDone(() => throw new InvalidOperationException("tween"));
        waiter.Owner.MoveXTo(100, 0.2f);
        waiter.After(0.2f, () => heard.Add("later call"));

        host.Run(1);

        // The tween and the call are both due at 0.1; the tween's error comes first because tweens
        // are served before delayed calls. The healthy movement and the later call still finish.
        Assert.Equal(["condition", "tween", "call", "later call"], heard);
        Assert.Equal(100, waiter.Owner.X);

        static IEnumerator<Wait> WaitUntil(Func<bool> condition)
        {
            yield return Wait.Until(condition);
        }
    }

    [Fact]
    public void An_awaited_delay_comes_back_on_the_games_thread_when_the_game_runs()
    {
        var thread = Environment.CurrentManagedThreadId;
        var back = 0;
        // The method runs up to its await at once, on this thread. Zero in back means that it has
        // not returned.
        _ = WaitAndNote();
        host.Run(6.9);
        Assert.Equal(0, back);
        host.Stage.Freeze();
        // The clock has now passed 7 seconds, but the continuation has to wait for the game to
        // thaw.
        host.Run(0.2);
        Assert.Equal(0, back);
        host.Stage.Thaw();
        host.Step();
        Assert.Equal(thread, back);

        async Task WaitAndNote()
        {
            await Task.Delay(TimeSpan.FromSeconds(7), host.Clock);
            back = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public async Task Another_thread_that_waits_for_the_game_hears_of_its_error()
    {
        var game = SynchronizationContext.Current!;
        // Send holds the worker until the game's thread has run the callback, so this thread must
        // keep stepping or neither would get on. The error then belongs to the worker that called
        // Send.
        var worker = Task.Run(() => game.Send(_ => throw new InvalidOperationException("no"), null), TestContext.Current.CancellationToken);

        while (!worker.IsCompleted) host.Step();

        Assert.Equal("no", (await Assert.ThrowsAsync<InvalidOperationException>(() => worker)).Message);
    }

    private IEnumerator<Wait> Say(string who, double seconds)
    {
        heard.Add(who + " begins");
        yield return Wait.Seconds(seconds);
        heard.Add(who + " ends");
    }

    /// <summary>
    /// Adds nothing of its own; it only gives the tests a component to wait with.
    /// </summary>
    private sealed class Waiter : Component;
}
