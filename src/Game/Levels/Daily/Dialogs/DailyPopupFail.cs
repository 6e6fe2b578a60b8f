/*
 * Takes what was gathered as the goal less what is left, shows it as text and as a rising fill,
 * and leads back to the same day's level or home.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>The level is lost: shows how far the player came, and lets him try again.</summary>
public sealed class DailyPopupFail : DailyDialog
{
    [FromDrawing] private Label title = null!;
    [FromDrawing] private Label reached = null!;
    [FromDrawing("goal-water")] private Picture water = null!;

    public void EntranceGame() => Leave(static () =>
    {
        PlatformBridge.logESEvent("DailyChallengeFail");
        Messenger.Broadcast(GameConfig.EnterDailyChallenge, true);
    });

    public void GotoMain() => Leave(static () => PopupManger.Instance.show(DudoZuza.JourneyPopupHome));

    protected override void OnStarted()
    {
        AudioManager.Instance.PlayFile("level-lost");
        var gathered = Daily.Goal - Daily.Level.Left;
        // It takes more than half: 11 of 20 gives round_over_close, 10 of 20 still no_room_left.
        title.Key = gathered * 2 > Daily.Goal ? "round_over_close" : "no_room_left";
        reached.Text = $"{gathered} / {Daily.Goal}";
        // Without the cast, whole-number division would give 0 for anything short of the goal.
        water.Owner.Animate(0, (float)gathered / Daily.Goal, 0.5f, part => water.Fill = part);
    }
}
