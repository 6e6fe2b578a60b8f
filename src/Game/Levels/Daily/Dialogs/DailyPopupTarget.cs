/*
 * Names the goal over the level that is already shown, and closes after two seconds or a click
 * with nothing to follow.
 */
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>Says what the day's level asks for.</summary>
public sealed class DailyPopupTarget() : DailyBanner(2)
{
    [FromDrawing] private Label goalText = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        // For a gem neither line applies, and the label keeps its text.
        if (Daily.Wanted is DailyCollectType.tiles) goalText.Key = "level_goal_tiles";
        if (Daily.Wanted is DailyCollectType.flowers) goalText.Key = "level_goal_flowers";
        After(0.2f, AudioManager.Instance.PlayDefaultStartAudio);
    }

    protected override void GoOn() { }
}
