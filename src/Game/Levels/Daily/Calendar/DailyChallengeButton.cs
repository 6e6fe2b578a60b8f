using System.Numerics;
using Patio.Engine;
using SkiaSharp;
using Tools;

namespace Patio.Game;

/// <summary>A day of the calendar.</summary>
public sealed class DailyChallengeButton : Component
{
    private static readonly SKColor openInk = new(0x5C, 0x4D, 0x3A), todayInk = new(0x0A, 0x64, 0x70), laterInk = new(0xB5, 0xA5, 0x8A);

    [FromDrawing] private SceneObject open = null!;
    [FromDrawing] private SceneObject today = null!;
    [FromDrawing] private SceneObject won = null!;
    [FromDrawing] private Label number = null!;

    private DateTime date;

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    /// <param name="isToShow">It was just won, which <see cref="ShowAnimation"/> will tell.</param>
    public void SetDate(DateTime day, bool isToShow)
    {
        date = day;

        // The gem may still be falling when another month comes.
        won.StopTweens();
        won.Scale = Vector2.One;
        won.Get<Group>()?.Alpha = 1;
        var (isOpen, isToday, isWon) = (Daily.Days.IsOpen(day), day == Daily.Days.Today, Daily.Days.IsWon(day) && !isToShow);
        (open.Active, today.Active, won.Active) = (isOpen && !isToday && !isWon, isToday && !isWon, isWon);
        number.Text = $"{day.Day}";
        number.Owner.Active = !isWon;
        (number.Color, number.Weight) = isToday ? (todayInk, 800) : isOpen ? (openInk, 800) : (laterInk, 700);
        foreach (var old in won.Children.ToArray()) old.DestroyNow();

        // A gem for each day of the month would hold up the calendar.
        if (isWon || isToShow) DailyChallengeCollection.Lay(won, Daily.GemOf(day), hasTile: true);
    }

    /// <summary>The day's gem falls into its place.</summary>
    public void ShowAnimation()
    {
        won.Active = true;
        won.Scale = new(1.9f);
        won.GetOrAdd<Group>().Alpha = 0;
        won.FadeTo(1, 0.15f);
        won.Sequence()
            .Then(won.ScaleTo(0.94f, 0.3f).Ease(Ease.QuadIn))
            .Then(() => (open.Active, today.Active, number.Owner.Active) = (false, false, false))
            .Then(won.ScaleTo(1, 0.14f));
    }

    /// <summary>A day to come says how long that will be.</summary>
    public void OnButtonClick()
    {
        if (Daily.Days.Until(date) is { Ticks: > 0 } wait)
        {
            Explanation.Open(new("journey_opens_in", StringTools.GetTimeStrHM((float)wait.TotalSeconds)), Owner, 1);
            return;
        }

        Daily.selectDateTime = date;
        PopupManger.Instance.IsExistDialog(DudoZuza.DailyChallengePopup)?.Get<PopupDailyChallengle>()?.SetShadowPosition(date);
    }
}
