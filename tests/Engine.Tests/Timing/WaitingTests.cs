namespace Patio.Engine.Tests;

public sealed class WaitingTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<string> heard = [];
    private readonly Waiter waiter;

    public WaitingTests() => waiter = new SceneObject("waiter").Add<Waiter>();

    public void Dispose() => host.Dispose();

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
        var advert = new SceneObject("advert", host.Stage.Overlay).Add<Waiter>();
        waiter.Run(Say("game", 0.5));
        host.Stage.IsFrozen = true;
        advert.After(1, () => host.Stage.IsFrozen = false);

        host.Run(1.2);
        Assert.Equal(["game begins"], heard);
        host.Run(0.35);
        Assert.Equal(["game begins", "game ends"], heard);
    }

    [Fact]
    public void An_awaited_delay_comes_back_on_the_games_thread()
    {
        var thread = Environment.CurrentManagedThreadId;
        var back = 0;
        _ = WaitAndNote();
        host.Run(6.9);
        Assert.Equal(0, back);
        host.Run(0.2);
        Assert.Equal(thread, back);

        async Task WaitAndNote()
        {
            await Task.Delay(TimeSpan.FromSeconds(7), host.Clock);
            back = Environment.CurrentManagedThreadId;
        }
    }

    private IEnumerator<Wait> Say(string who, double seconds)
    {
        heard.Add(who + " begins");
        yield return Wait.Seconds(seconds);
        heard.Add(who + " ends");
    }

    private sealed class Waiter : Component;
}
