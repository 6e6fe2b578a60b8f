namespace Patio.Game;

/// <summary>Tells something in passing: it leaves by itself, and sooner for who clicks it away.</summary>
public abstract class DailyBanner : DailyDialog
{
    protected abstract float Seconds { get; }

    public void Skip() => Leave(GoOn);

    protected override void OnStarted() => After(Seconds, Skip);

    protected abstract void GoOn();
}
