using Patio.Engine;

namespace Patio.Game;

/// <summary>What the home screen says of the daily challenge: today's date, and whether today's level is won.</summary>
public sealed class DailyHomeEntrance : Component
{
    private const float secondsBetweenLooks = 1;

    [FromDrawing] private Label dailyDate = null!;
    [FromDrawing] private Label dailyState = null!;

    protected override void OnEnabled()
    {
        Refresh();
        if (!GameConfig.DailyChallengeSwitch) Owner.Active = false;
    }

    /// <summary>Somebody may look at it at midnight.</summary>
    protected override void OnStarted() => Every(secondsBetweenLooks, secondsBetweenLooks, Refresh);

    private void Refresh()
    {
        var days = DailyChallengeManager.Instance.Days;
        dailyDate.Text = $"{days.Today.Day}";
        dailyState.Key = days.IsWon(days.Today) ? "home_daily_done" : "home_daily_new";
    }
}
