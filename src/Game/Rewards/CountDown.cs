using Patio.Engine;
using Patio.Game;

/// <summary>A label that counts down to a moment. It goes by the clock, not by the game's time, which stands still in a minimised window.</summary>
public sealed class CountDown : Component
{
    /// <summary>From the moment until whoever waits hears of it.</summary>
    private const int secondsToEnd = 2;

    /// <summary>A text with a place for the time. Without one the label shows the time alone.</summary>
    public string? Sentence;

    /// <summary>What lasts some minutes at most, and says so. Elsewhere "3:58" might be hours.</summary>
    public bool IsBrief;

    private DateTime target;
    private int shown;

    /// <summary>It runs.</summary>
    private bool tag;

    private Action? EndCallback;

    /// <summary>Begins anew. A countdown that would be over already changes nothing.</summary>
    public void StartCounDown(DateTime target, Action? callback = null)
    {
        var now = Surroundings.Now;
        var left = (target - now).TotalSeconds;
        if (left < -secondsToEnd) return;

        // In whole seconds from now, or five minutes would begin with 5:01.
        this.target = now.AddSeconds(Math.Floor(left));
        (EndCallback, tag, shown) = (callback, true, -1);

        // Whoever waits hears of it in the next frame at the earliest: he may begin anew, and with a moment that has nearly come there
        // would be no end to it.
        ShowRest();
    }

    /// <summary>Shows so much time without counting.</summary>
    public void Stop(int seconds)
    {
        tag = false;
        Show(seconds);
    }

    protected override void OnStep()
    {
        if (!tag || ShowRest() >= 1 - secondsToEnd) return;
        tag = false;
        var call = EndCallback;
        EndCallback = null;
        call?.Invoke();
    }

    /// <summary>A second more than there is: who sees 0:00 may be sure that the time is up.</summary>
    private double ShowRest()
    {
        var seconds = (target - Surroundings.Now).TotalSeconds + 1;
        Show(Math.Max((int)Math.Ceiling(seconds), 0));
        return seconds;
    }

    private void Show(int seconds)
    {
        if (seconds == shown) return;
        shown = seconds;
        var time = IsBrief && seconds < 3600 ? $"{seconds / 60}:{seconds % 60:00}" : $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
        var label = Get<Label>()!;
        if (Sentence is null) label.Text = time;
        else label.Key = new(Sentence, time);
    }
}
