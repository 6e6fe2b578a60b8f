/*
 * Pins down when EventManager raises NewDay, with a clock that the test turns by hand.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class EventManagerTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose()
    {
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void A_new_day_begins_once_with_the_first_look_at_the_game()
    {
        Surroundings.Clock = host.Clock;
        var days = 0;
        EventManager.Instance.NewDay += () => days++;

        // The start screen is up, but nothing is read yet.
        Return();
        // The last login was a day ago, so CheckNewDay raises the event. The count of 1 also shows
        // that the Return before it raised none, and the next one on the same day adds nothing.
        RecordData.lData = new() { upLoginTime = Surroundings.Now.AddDays(-1) };
        EventManager.Instance.CheckNewDay();
        Assert.Equal(1, days);

        Return();
        Assert.Equal(1, days);
        host.Clock.Turn(TimeSpan.FromDays(1));
        Return();
        Return();
        Assert.Equal(2, days);
    }

    private void Return()
    {
        host.Stage.Pause(true);
        host.Stage.Pause(false);
        host.Step();
    }
}
