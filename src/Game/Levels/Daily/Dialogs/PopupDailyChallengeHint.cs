/*
 * Writes today's day of the month on the icon once, at the start, so midnight doesn't change it.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>Says what the daily levels are about.</summary>
public sealed class PopupDailyChallengeHint : Component
{
    [FromDrawing] private Label hintIconDay = null!;

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted() => hintIconDay.Text = $"{DailyChallengeManager.Instance.Days.Today.Day}";
}
