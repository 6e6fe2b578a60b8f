/*
 * Turns game events into vibrations. Once enabled it subscribes to them, and each handler picks a
 * key of VibratorTopicData and hands it to VibratorManager, which looks up the pattern and answers
 * false if it plays none. The manager adds this component only after it has built its patterns,
 * because the handlers need them.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using static HotFixTag.VibratorTopicData;

namespace HotFixTag;

/// <summary>Says which vibration belongs to what happens.</summary>
public sealed class VibratorEventTrigger : Component
{
    private const int mostLines = 5;

    private static VibratorManager Vibrator => VibratorManager.Instance;

    protected override void OnEnabled()
    {
        foreach (var (id, key) in (ReadOnlySpan<(EventId, string)>)
        [
            (EventId.NewRecord, BestScore), (EventId.Pick_block, Pick_block), (EventId.Place_block_in_board, Place_block_in_board),
            (EventId.Block_put_back, Block_put_back), (EventId.Put_in_holder, Put_in_holder), (EventId.Button_click, General_button_click),
            (EventId.End_classic_game, End_classic_game), (EventId.Round_over, VibratorTopicData.RoundOver), (EventId.BonusEntranceDialogATEnd, BonusPopup),
            (EventId.GetProgressBox, GetBox),
        ])
        {
            this.Listen(id, () => Vibrator.DoRibrator(key));
        }

        // Scale rules go by rounds and days, so both events have them applied anew. That starts
        // from the patterns as read, so repeated calls don't add up.
        this.Listen(EventId.GameOverDialog, Vibrator.ApplicationPause);
        Listen(static call => EventManager.Instance.NewDay += call, static call => EventManager.Instance.NewDay -= call, Vibrator.ApplicationPause);
        // The built-in settings have no journey_round_over, so with them the first call gives
        // false and round_over plays.
        this.Listen(EventId.Journey_round_over, static () => _ = Vibrator.DoRibrator(Journey_RoundOver) || Vibrator.DoRibrator(VibratorTopicData.RoundOver));
        this.Listen<int>(EventId.ClearCount, Clear);
        this.Listen<int>(EventId.ContinuousClear, static clears =>
        {
            // Strike keys run from 3 to 5: 7 clears in a row play strike5.
            if (clears > 2) Vibrator.DoRibrator(Strike(Math.Min(clears, mostLines)));
        });
        foreach (var (id, leaving, arriving) in (ReadOnlySpan<(EventId, string, string)>)
        [
            (EventId.Journey_bird_collect, Journey_bird_eliminate, Journey_bird_collect),
            (EventId.Journey_gem_collect, Journey_gem_eliminate, Journey_gem_collect),
            (EventId.Journey_apple_collect, Journey_apple_eliminate, Journey_apple_collect),
            (EventId.GetStar, Special_Star_Eliminate, GetStar),
        ])
        {
            this.Listen<int>(id, count => Run(Collect(leaving, arriving, count)));
        }
    }

    private static void Clear(int lines)
    {
        if (lines is < 1 or > mostLines) return;
        // A pattern of zeros counts as played: the built-in journey_combo2 gives true and keeps
        // combo2 from being tried.
        if (RoundState.Current.Mode.Kind != PlayMode.Journey || !Vibrator.DoRibrator(JourneyCombo(lines))) Vibrator.DoRibrator(Combo(lines));
    }

    /// <summary>Things leave the board together and arrive at their counter one by one.</summary>
    private static IEnumerator<Wait> Collect(string leaving, string arriving, int count)
    {
        Vibrator.DoRibrator(leaving);
        // With the built-in 50, three stars start their patterns about 0, 50 and 100 ms after the
        // leaving one, and each rests 1300 ms before its tick.
        var delay = Vibrator.GetShakeDelayIntervar(arriving, count) / 1000f;
        for (; count > 0; count--)
        {
            Vibrator.DoRibrator(arriving);
            yield return Wait.Seconds(delay);
        }
    }
}
