using Patio.Engine;

namespace Patio.Game;

/// <summary>Today's level, and what the month has brought so far.</summary>
public sealed class DailyPopupHomeProgress : Component
{
    private const float secondsBetweenLooks = 1;

    [FromDrawing] private Label monthText = null!;
    [FromDrawing] private Label todayIconDay = null!;
    [FromDrawing] private Label todayState = null!;
    [FromDrawing] private DailyChallengeProgress monthProgress = null!;

    private DateTime today;

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    /// <summary>Today's level, or the calendar if that is won.</summary>
    public void Play() => Get<BasePopup>()!.ClosePopup(Daily.PlayToday);

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        Show();
        Every(secondsBetweenLooks, secondsBetweenLooks, Show);
    }

    /// <summary>Midnight brings another level, and maybe another month.</summary>
    private void Show()
    {
        if (today == Daily.Days.Today) return;
        today = Daily.Days.Today;
        var month = Daily.dailyChallenge == default ? today : Daily.dailyChallenge;
        monthText.Text = new DayNames(Owner.Stage.Texts.Language).Month(month.Month);
        todayIconDay.Text = $"{today.Day}";
        todayState.Key = Daily.Days.IsWon(today) ? "home_daily_done" : "home_daily_new";
        monthProgress.SetLabelAndProgress(month.Year, month.Month);
    }
}
