/*
 * Counts the seconds of an offer down on a ring and a label, and ends in a revive or in the loss
 * of the level. OnStarted takes the duration and lays out the buttons; OnStep first uses up a
 * short wait, then runs the time down and leaves with Lose at 0. The free button leaves at once
 * and then takes the revive, while the other one keeps the dialog open until ReviveSuccess is
 * called with the answer.
 */
using System.Globalization;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Offers a second chance for some seconds. The level is lost when they are over.</summary>
public sealed class JourneyCountDown : JourneyDialog
{
    [FromDrawing("countdown-number")] private Label CountDownTxt1 = null!;
    [FromDrawing("countdown-water")] private Picture FillCoverImg = null!;
    [FromDrawing("watch-button")] private SceneObject AdReviveBtn = null!;
    [FromDrawing("free-button")] private SceneObject FreeReviveBtn = null!;
    [FromDrawing("free-left-count")] private Label FreeReviveLeftCountTxt = null!;

    /// <summary>Seconds until the ring begins to empty.</summary>
    private float waits = 0.8f;

    private readonly ReviveOffer revive = new("journey_revive_countdown", "countdown_page");
    /// <summary>
    /// The full duration stays fixed, as the ring and the reported click time are measured against
    /// it; only currentTime runs down.
    /// </summary>
    private float fillTime;
    private float currentTime;

    public void OnClickFreeRevive() => Leave(() =>
    {
        TellClick();
        revive.TakeFree();
    });

    /// <summary>Time stands still while the moment is on, and nothing is lost if there is none.</summary>
    public void OnClickAdRevive()
    {
        TellClick();
        revive.Watch(ReviveSuccess);
    }

    protected override void OnStarted()
    {
        fillTime = currentTime = Journey.Strategy.Revive.ReviveCountDownDuration;
        PlatformBridge.LogTopicEvent(GameConfig.JOURNEY_STRATEGY, "revive_countdown_page_show");
        revive.Offer(FreeReviveBtn, FreeReviveLeftCountTxt, AdReviveBtn);
        ReviveOffer.Report("Revive_CountDown_Page", hasPlace: false, ("Action", "Show"));
        ShowTime(isTick: false);
    }

    protected override void OnStep()
    {
        // At 0 the dialog is already leaving. Another step must not report and lose a second time.
        if (currentTime <= 0) return;
        if (waits > 0)
        {
            waits -= Time.StepTime;
            return;
        }

        // Who reads that there is no moment to see must not lose his level meanwhile.
        if (PopupManger.Instance.IsExistDialog(DudoZuza.PopupNetworkOutage) is not null) return;
        // A tick belongs to a change of the number shown, not to each step: from 3.02 to 2.99 the
        // label goes from 4 to 3 and ticks, from 2.99 to 2.97 it stays silent.
        var before = MathF.Ceiling(currentTime);
        currentTime = Math.Max(currentTime - Time.StepTime, 0);
        ShowTime(isTick: MathF.Ceiling(currentTime) < before);
        if (currentTime > 0) return;
        PlatformBridge.LogAppEvent("journey_revive_like_click", 0);
        Leave(Lose);
    }

    /// <summary>
    /// Needs the Journey screen to be the current one, or the cast throws.
    /// </summary>
    private static void Lose() => ((JourneyScreen)GameScene.Instance.Screen).Lose();

    private void ReviveSuccess(bool granted) => Leave(granted ? static () => { } : Lose);

    private void TellClick()
    {
        PlatformBridge.LogAppEvent("journey_revive_like_click", 1);
        // Whole seconds are taken off the duration: of 5 seconds with 3.4 left, 2 are reported.
        // The wait before the ring empties isn't counted.
        ReviveOffer.Report("Revive_CountDown_Page", hasPlace: false, ("Action", "Click"), ("Click_Time", fillTime - MathF.Round(currentTime)));
        PlatformBridge.LogTopicEvent(GameConfig.JOURNEY_STRATEGY, "revive_countdown_page_click");
    }

    private void ShowTime(bool isTick)
    {
        FillCoverImg.Fill = currentTime / fillTime;
        CountDownTxt1.Text = MathF.Ceiling(currentTime).ToString(CultureInfo.CurrentCulture);
        if (!isTick) return;
        AudioManager.Instance.playSoundJourneyRevive();
        CountDownTxt1.Owner.Scale = new(1.15f);
        CountDownTxt1.Owner.ScaleTo(1, 0.2f);
    }
}
