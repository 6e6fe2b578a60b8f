/*
 * Tests the CountDown component on a label in a headless scene. Surroundings.Clock is set to the
 * host's clock, so running the host or turning its clock moves the time that the countdown reads,
 * and no test waits in real time. The clock is shared static state, which is why StaticState.Reset
 * runs before and after each test.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class CountDownTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly CountDown countDown;
    private int ended;

    public CountDownTests()
    {
        StaticState.Reset();
        Surroundings.Clock = host.Clock;
        var label = new SceneObject("label", host.Stage.Scenes.Root);
        label.Add<Label>();
        countDown = label.Add<CountDown>();
    }

    private string Text => countDown.Get<Label>()!.Text;

    public void Dispose()
    {
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void It_shows_a_second_more_than_there_is_and_calls_once_when_it_is_over()
    {
        countDown.StartCounDown(Surroundings.Now.AddSeconds(10), () => ended++);
        Assert.Equal("00:00:11", Text);
        host.Run(10.01);
        Assert.Equal("00:00:01", Text);
        host.Run(1);
        // The text reaches zero one second after the moment itself, and the call comes later
        // still.
        Assert.Equal(("00:00:00", 0), (Text, ended));
        host.Run(3);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Time_in_which_the_game_stood_still_has_passed_too()
    {
        countDown.StartCounDown(Surroundings.Now.AddHours(1).AddSeconds(4));
        Assert.Equal("01:00:05", Text);
        host.Clock.Turn(TimeSpan.FromMinutes(30));
        host.Step();
        Assert.Equal("00:30:05", Text);
    }

    [Fact]
    public void Five_minutes_that_have_just_begun_are_five_minutes()
    {
        countDown.StartCounDown(Surroundings.Now.AddMinutes(5).AddMilliseconds(-1));
        // 299.999 seconds are left. Cut to 299, with the added second they make 300.
        Assert.Equal("00:05:00", Text);
    }

    [Fact]
    public void A_moment_that_has_passed_changes_nothing()
    {
        countDown.StartCounDown(Surroundings.Now.AddMinutes(-1), () => ended++);
        host.Run(5);
        Assert.Equal(("", 0), (Text, ended));
    }

    /// <summary>Right before midnight the new day hasn't come when the countdown to it ends.</summary>
    [Fact]
    public void Who_begins_anew_at_the_end_is_called_once_a_frame()
    {
        Surroundings.Clock = new Restless();
        // A second and a half ago still counts as the end, unlike the whole minute in the test
        // above.
        var moment = Surroundings.Now.AddSeconds(-1.5);
        Again();
        host.Run(0.5);
        Assert.InRange(ended, 2, 40);

        // If the call came at once from within StartCounDown, this would run on to its limit of
        // 100 and fail the range above.
        void Again()
        {
            if (++ended < 100) countDown.StartCounDown(moment, Again);
        }
    }

    /// <summary>As a real clock it has gone on whenever one looks.</summary>
    private sealed class Restless : TimeProvider
    {
        private DateTimeOffset now = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);

        /// <summary>
        /// Each look moves the time on by one tick, so no two looks give the same moment.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => now = now.AddTicks(1);
    }
}
