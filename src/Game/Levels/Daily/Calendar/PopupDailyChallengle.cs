using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The calendar of the daily challenge: a month with its won days and its medals. The player picks a day and plays it. After a
/// won level it shows what has changed.
/// </summary>
public sealed class PopupDailyChallengle : Component
{
    /// <summary>The player knows the calendar.</summary>
    private const int guideIsOver = 3;

    private const int mostDays = 31;
    private const float rowHeight = 104;
    private const float secondsBetweenLooks = 1;

    [FromDrawing] private SceneObject page = null!;
    [FromDrawing] private SceneObject weekdays = null!;
    [FromDrawing] private SceneObject days = null!;
    [FromDrawing("day-button")] private SceneObject button = null!;
    [FromDrawing("selected-day")] private SceneObject shadow = null!;
    [FromDrawing] private Label monthText = null!;
    [FromDrawing("play-date")] private Label title = null!;
    [FromDrawing("play-button")] private SceneObject playBtn = null!;
    [FromDrawing("next-button")] private SceneObject ForWordButton = null!;
    [FromDrawing("previous-button")] private SceneObject BackWordButton = null!;
    [FromDrawing] private Button shieldLayer = null!;
    [FromDrawing] private SceneObject guideLayer = null!;
    [FromDrawing("month-progress")] private DailyChallengeProgress progress = null!;

    /// <summary>One for each day, from the first.</summary>
    private readonly List<DailyChallengeButton> buttonPool = [];

    private DayNames names = null!;
    private DateTime today;
    private bool isHurried;

    /// <summary>The picked day. Its month is the one that is shown.</summary>
    public DateTime Day { get; private set; }

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    /// <summary>1, or −1 for who reads from right to left: to him the arrow on the left means the next month.</summary>
    private int Forwards => Owner.Stage.Texts.IsLeftwards ? -1 : 1;

    public void ForWardOneMonth() => ChangeMonth(Forwards);

    public void BackWordOneMonth() => ChangeMonth(-Forwards);

    /// <summary>A day was clicked. A second click plays it.</summary>
    public void SetShadowPosition(DateTime day)
    {
        if (day == Day) OnButtonClick();
        else Pick(day);
    }

    /// <summary>Plays the picked day.</summary>
    public void OnButtonClick()
    {
        if (Daily.Days.IsWon(Day) || !Daily.Days.IsOpen(Day)) return;
        ClosePopup();
        Messenger.Broadcast(GameConfig.EnterDailyChallenge, false);
    }

    /// <summary>Home, out of a level too.</summary>
    public void CloseChallenge()
    {
        var home = EventDataManger.Instance.HasModeChooser() ? DudoZuza.PuzzleHome : DudoZuza.JourneyPopupHome;

        // The home screen takes in what he has won. The page in its place doesn't.
        if (home == DudoZuza.PuzzleHome && RoundState.Current.Turns.TakeIn() > 0) DataStorage.setHdata();
        if (GameScene.Instance.Mode != PlayMode.Classic) Daily.ChangeNormalGame();
        Daily.ChangeDailyChallengeTime();
        if (!PopupManger.Instance.IsStaying(DudoZuza.JourneyPopupHome) && !PopupManger.Instance.IsStaying(home)) PopupManger.Instance.show(home);
        ClosePopup();
    }

    /// <summary>The player doesn't want to wait while he is shown what he has won.</summary>
    public void Hurry() => isHurried = true;

    public void CloseGuideLayer()
    {
        guideLayer.Active = false;
        playBtn.AttachTo(page);
    }

    /// <summary>Only a day that isn't won yet can be played.</summary>
    public void UpdateDailyBtnState(DateTime day) => playBtn.Active = Daily.Days.IsOpen(day) && !Daily.Days.IsWon(day);

    protected override void OnEnabled() => this.Listen<DateTime>(EventId.UpdateDailyBtnState, UpdateDailyBtnState);

    protected override void OnStarted()
    {
        Daily.SetFirstRunChallenge();
        names = new(Owner.Stage.Texts.Language);
        for (var day = DayOfWeek.Sunday; day <= DayOfWeek.Saturday; day++) weekdays.Children[(int)day].Get<Label>()!.Text = names.Weekday(day);
        for (var day = 0; day < mostDays; day++) buttonPool.Add(button.Copy(days).Get<DailyChallengeButton>()!);
        ShowMonth(Daily.dailyChallenge == default ? Daily.Days.Today : Daily.dailyChallenge);
        if (Daily.ShowSuccessAnimationTag) Run(ShowWin());
        else GoOn();
        Every(secondsBetweenLooks, secondsBetweenLooks, LookAtClock);
    }

    /// <summary>Midnight opens another day. The picked one stays, unless the clock was set back behind it.</summary>
    private void LookAtClock()
    {
        if (today != Daily.Days.Today && !shieldLayer.Owner.Active) ChangeMonth(0);
    }

    /// <summary>Nothing is left to celebrate.</summary>
    private void GoOn()
    {
        ShowCrown();
        PickOpen();
        ShowGuide();
    }

    /// <summary>Once, as soon as there is a day to play: it points to the button for that.</summary>
    private void ShowGuide()
    {
        if (RecordData.lData.dailyChallengeGuideStep >= guideIsOver || !playBtn.Active) return;
        RecordData.lData.dailyChallengeGuideStep = guideIsOver;
        DataStorage.setLdata();
        guideLayer.Active = true;
        playBtn.AttachTo(guideLayer);
    }

    private void ClosePopup()
    {
        Daily.ShowSuccessAnimationTag = false;
        Get<BasePopup>()!.ClosePopup();
    }

    /// <summary>The same day of another month, or its last one, but none that is still to come.</summary>
    private void ChangeMonth(int months) => ShowMonth(new[] { Day.AddMonths(months), Daily.Days.Today }.Min());

    private void ShowMonth(DateTime day)
    {
        (today, var first) = (Daily.Days.Today, Daily.Days.First);
        var (back, forth) = Forwards > 0 ? (BackWordButton, ForWordButton) : (ForWordButton, BackWordButton);
        back.Active = (day.Year, day.Month).CompareTo((first.Year, first.Month)) > 0;
        forth.Active = (day.Year, day.Month).CompareTo((today.Year, today.Month)) < 0;
        monthText.Text = names.Month(day.Month);
        LayDays(day);
        Pick(day);
        progress.SetLabelAndProgress(day.Year, day.Month);
    }

    private void LayDays(DateTime month)
    {
        var row = 0;
        for (var index = 0; index < mostDays; index++)
        {
            var view = buttonPool[index];
            view.Owner.Active = index < DateTime.DaysInMonth(month.Year, month.Month);
            if (!view.Owner.Active) continue;
            var day = new DateTime(month.Year, month.Month, index + 1);
            view.Owner.Position = new(days.PlaceOf(weekdays.Children[(int)day.DayOfWeek]).X, days.Bounds.Max.Y - view.Owner.Size.Y / 2 - rowHeight * row);
            view.SetDate(day, Daily.ShowSuccessAnimationTag && day == Daily.dailyChallenge);
            if (day.DayOfWeek == DayOfWeek.Saturday) row++;
        }
    }

    private void Pick(DateTime day)
    {
        Day = Daily.selectDateTime = day;
        shadow.Position = shadow.Parent!.PlaceOf(buttonPool[day.Day - 1].Owner);
        title.Text = names.Day(day);
        EventCenter.Broadcast(EventId.UpdateDailyBtnState, day);
    }

    /// <summary>The day's gem, then the way to the next medal, and the crown if no day is missing.</summary>
    private IEnumerator<Wait> ShowWin()
    {
        shieldLayer.Owner.Active = true;

        // A press that comes before the page does belongs to the one that has opened it.
        Owner.Stage.Pointer.Surprise(Owner);
        yield return Wait.Seconds(1, () => isHurried);
        buttonPool[Day.Day - 1].ShowAnimation();
        AudioManager.Instance.PlayFile("day-won");
        yield return Wait.Seconds(1.5, () => isHurried);
        Daily.ShowSuccessAnimationTag = false;
        yield return progress.Run(progress.ShowAnimation(() => isHurried));
        shieldLayer.Owner.Active = false;
        GoOn();
    }

    /// <summary>Once the picked day is won, the month's latest one that can be played: the way on is there. A full month keeps the picked one.</summary>
    private void PickOpen()
    {
        if (!Daily.Days.IsWon(Day)) return;
        for (var day = DateTime.DaysInMonth(Day.Year, Day.Month); day > 0; day--)
        {
            DateTime date = new(Day.Year, Day.Month, day);
            if (!Daily.Days.IsOpen(date) || Daily.Days.IsWon(date)) continue;
            Pick(date);
            return;
        }
    }

    /// <summary>Once for each month. Who closed the game too early sees it the next time.</summary>
    private void ShowCrown()
    {
        var (won, all) = Daily.Days.GetMonthSuccessDays(Day.Year, Day.Month);
        if (won == all && !RecordData.lData.successMonthReward.Contains($"{Day.Year}_{Day.Month}")) PopupManger.Instance.ShowUnasked(DudoZuza.DailyChallengeMonthReward);
    }
}
