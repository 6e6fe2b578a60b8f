using Patio.Engine;

namespace Patio.Game;

/// <summary>Today's level, and what the month has brought so far.</summary>
public sealed class DailyPopupHomeProgress : Component
{
    [FromDrawing] private Label monthText = null!;
    [FromDrawing] private Label todayIconDay = null!;
    [FromDrawing] private Label todayState = null!;
    [FromDrawing] private DailyChallengeProgress monthProgress = null!;

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    /// <summary>Today's level, or the calendar if that is won.</summary>
    public void Play() => Get<BasePopup>()!.ClosePopup(static () =>
    {
        Daily.selectDateTime = Daily.Days.Today;
        Daily.EntranceGame(isAgain: false);
    });

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        var month = Daily.dailyChallenge == default ? Daily.Days.Today : Daily.dailyChallenge;
        monthText.Text = new DayNames(Owner.Stage.Texts.Language).Month(month.Month);
        todayIconDay.Text = $"{Daily.Days.Today.Day}";
        todayState.Key = Daily.Days.IsWon(Daily.Days.Today) ? "home_daily_done" : "home_daily_new";
        monthProgress.SetLabelAndProgress(month.Year, month.Month);
    }
}
