namespace Patio.Game;

/// <summary>Tells something in passing: it leaves by itself, and sooner for who clicks it away.</summary>
public abstract class DailyBanner(float seconds) : DailyDialog
{
    /// <summary>For who doesn't click it away.</summary>
    public float Seconds = seconds;

    public void Skip() => Leave(GoOn);

    protected override void OnStarted() => After(Seconds, Skip);

    protected abstract void GoOn();
}
