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
    public void A_new_day_begins_once_with_the_first_return()
    {
        Surroundings.Clock = host.Clock;
        RecordData.lData = new() { upLoginTime = Surroundings.Now };
        var days = 0;
        EventManager.Instance.NewDay += () => days++;

        Return();
        Assert.Equal(0, days);
        host.Clock.Turn(TimeSpan.FromDays(1));
        Return();
        Return();
        Assert.Equal(1, days);
    }

    private void Return()
    {
        host.Stage.Pause(true);
        host.Stage.Pause(false);
        host.Step();
    }
}
