/*
 * Sends what is known of a classic round when it ends, and the events of the page that follows.
 * roundOverData leads: it writes the full report, then the single measures, then the milestones
 * that depend on how many rounds have been played. The steps share the record behind High and Low,
 * and some of them change it, so their order counts. Only the full report and the one for going on
 * run inside Try; an exception in another step isn't caught here.
 */
using Patio.Engine;
using Platform.ESEvents;
using Tools;
using ZaroRivi;

namespace Patio.Game;

/// <summary>The end of a classic round: how it went, and what the player has reached with it.</summary>
public sealed partial class EventDataManger
{
    /// <summary>Closes the count of a round in which a piece was placed, also when the player starts anew in the middle.</summary>
    public void roundOverData(bool replayGame)
    {
        // ScoringRate divides whole numbers by this count, so a round without a piece would throw
        // there. None of the measures and milestones below are sent for it either.
        if (High.placedBlock.Count == 0) return;
        var day = TimeTools.GetLoginDay(true);
        // The record is built inside the lambda, so that a failure in building it is caught as
        // well. When Events is null, it isn't built.
        Try(() => Events?.Log("RoundOver", RoundOverRecord(replayGame)), "RoundOver ESEvent Error!", "RoundOver", "LogData");
        // Only after the report, whose FixedBlockRound still reads the flag that this clears.
        EndTestRound();

        GameOverLogTopicEvents();
        QXCustomAudienceProperty.GameOverSendAudienceProperty();
        // The first round can send three events: with day 0, sumCount 1 and CurrentRound 1 they
        // are round_1st_over_d0, round_1st_over_lifetime and rount_1st_over.
        if (day == 0 && High.sumCount == 1) round_1st_over_d0();
        ReportLifetime(High.sumCount);
        ReportDay(High.CurrentRound);
        if (High.newHightScore) ReportBestScoreInterval();
        roundOverGameUIEvent();
        Roun_Over_MotEvent();
    }

    /// <summary>The measures of the round for the services that compare variants of the game.</summary>
    public void GameOverLogTopicEvents()
    {
        PlatformBridge.LogAppEvent("round_over");
        // Some values go out twice under different names: placedBlock.Count as round_move and
        // placeblock_round, oldScore as original_score and checkpoint_level.
        Measure(
            ("round_time", High.gameTime), ("round_score", High.score), ("round_move", High.placedBlock.Count), ("round_eliminate", High.eliminateNumber),
            ("block_per_step", BlockPerStep), ("original_score", High.oldScore), ("placeblock_round", High.placedBlock.Count),
            ("round_rotate_get", High.rotateGetCount), ("round_rotate_left", High.rotateBlockGroupCount), ("round_rotate_use", High.rotateUserCount),
            ("round_hold_use", High.holdBlockTimes), ("pickup_time", High.pickup_time), ("round_step", High.CreateBlockGroupStep),
            ("checkpoint_level", High.oldScore));
        if (High.newHightScore) Measure(("original_score_highest", High.bestScore));
        Measure(
            ("combo3", High.awesomeNumber), ("combo4", High.excellentNumber), ("combo5", High.fantasticNumber),
            ("banner_show_classic", High.normalShowBannerCount), ("clear_board_num", High.ClearBoardNum),
            ("grey_fit_combo_num", High.gray_fit_combo_time), ("grey_num", High.unavailable_random_times), ("fit_num", High.fitblock_times),
            ("fit_to_clear_num", High.fitTwo_times), ("flipped_fit_num", High.flipped_fitblock_time), ("combo_chance_num", High.combo_chance_times),
            ("multi_clear_num", High.multi_clear_times), ("switch_set_num", High.switch_set_times));
        PlatformBridge.SetCustomUserPropertyLevel("round_over", High.sumCount);
        Measure(("combo_toast_show_num", High.ComboShowNum), ("streak_toast_show_num", High.StreakShowNum));
    }

    /// <summary>The measures of the round for the topic that sets how hard it was.</summary>
    public void LogRoundOverTopicEvent() => MeasureFor(
        GameConfig.EASYMODE_DIFF_TOPIC_ID,
        ("round_leftspace_ex", LeftSpaceSpread), ("leftspace_gameover", Tool.GetResidueBlockCount()), ("placeblock_round", High.placedBlock.Count),
        ("interfere_round", High.InterveneCount), ("placeblock_firstremove", High.PlaceBlockFirstClear), ("original_score", High.oldScore));

    /// <summary>How the cat took the round.</summary>
    public void roundOverGameUIEvent() => MeasureFor(
        GameConfig.GAME_UI,
        ("round_nervous_times", High.Nervous_Num), ("round_appreciation_level_1_times", High.Appreciation_1_NUM),
        ("round_appreciation_level_2_times", High.Appreciation_2_NUM));

    public void Roun_Over_MotEvent() => Events?.Log("Round_Over_Mot", EsTables.Round_Over_MotTable());

    public void Result_Page_Show() => Fire("Result_Page_Show", ES);

    public void Result_Page_Continue_Click()
    {
        // ContinueRecord needs ScoringRate too. Without this check, a round with no piece would
        // end as a logged error.
        if (High.placedBlock.Count == 0) return;
        // Sends the same event name as roundover_replay_click below, but with a record of the
        // round.
        Try(static () => Events?.Log("roundover_replay_click", ContinueRecord()), "ContinueClick  ESEventErro!", "ContinueClick", "LogEsError");
    }

    public void roundover_replay_click() => Fire("roundover_replay_click", App);

    public void best_roundover_replay_click() => Fire("best_roundover_replay_click", App);

    public void roundover_page_show() => Fire("roundover_page_show", App);

    public void best_roundover_page_show()
    {
        Fire("best_roundover_page_show", App);
        PlatformBridge.LogAppEvent("best_round", High.bestScore);
    }

    public void round_1st_over_d0() => Fire("round_1st_over_d0", ES, App, AF, FB);

    public void rount_1st_over() => Fire("rount_1st_over", ES, App, AF, FB);

    public void round_2nd_over() => Fire("round_2nd_over", ES, App, AF, FB);

    public void round_3rd_over() => Fire("round_3rd_over", App, AF, FB);

    public void round_5th_over() => Fire("round_5th_over", App, AF, FB);

    public void round_10th_over() => Fire("round_10th_over", App, AF, FB);

    public void round_15th_over() => Fire("round_15th_over", AF, FB);

    public void round_1st_over_lifetime() => Fire("round_1st_over_lifetime", AF);

    public void round_5st_over_lifetime() => Fire("round_5st_over_lifetime", AF);

    /// <summary>The service knows this one by another order.</summary>
    public void round_10st_over_lifetime() => Fire("round_st10_over_lifetime", AF);

    public void round_15st_over_lifetime() => Fire("round_15st_over_lifetime", AF);

    public void round_20st_over_lifetime() => Fire("round_20st_over_lifetime", AF);

    /// <summary>The pieces of this round came from a list. Those of the next one don't.</summary>
    private static void EndTestRound()
    {
        // Moves the mark from running to played in one step. A second call finds IsAutoTestRound
        // false and leaves both as they are.
        if (High.IsAutoTestRound) (High.IsPlayedAutoTestRound, High.IsAutoTestRound) = (true, false);
    }

    /// <summary>These reports ask half the game. If one can't be written, the player's round is over all the same.</summary>
    private void Try(Action report, string complaint, string name, string value)
    {
        try
        {
            report();
        }
        catch (Exception exception)
        {
            Log.Error(complaint);
            Log.Error(exception);
            ExceptionEvent(name, value);
        }
    }

    /// <summary>
    /// Each pair becomes an event of its own, with the number as its value. Whole numbers and
    /// floats widen to double by themselves, so callers pass counts as they are.
    /// </summary>
    private static void Measure(params ReadOnlySpan<(string Name, double Value)> measures)
    {
        foreach (var (name, value) in measures) PlatformBridge.LogAppEvent(name, value);
    }

    private static void MeasureFor(string topic, params ReadOnlySpan<(string Name, double Value)> measures)
    {
        foreach (var (name, value) in measures) PlatformBridge.LogTopicEvent(topic, name, value);
    }

    /// <summary>
    /// Only exact counts send something: the fifth round does, the sixth doesn't. A count that is
    /// skipped is not made up for later.
    /// </summary>
    private void ReportLifetime(int rounds)
    {
        switch (rounds)
        {
            case 1: round_1st_over_lifetime(); break;
            case 5: round_5st_over_lifetime(); break;
            case 10: round_10st_over_lifetime(); break;
            case 15: round_15st_over_lifetime(); break;
            case 20: round_20st_over_lifetime(); break;
        }
    }

    /// <summary>
    /// Takes CurrentRound where ReportLifetime takes sumCount, so the two can reach the same number
    /// in different rounds. It knows 2 and 3 as well, and stops at 15.
    /// </summary>
    private void ReportDay(int rounds)
    {
        switch (rounds)
        {
            case 1: rount_1st_over(); break;
            case 2: round_2nd_over(); break;
            case 3: round_3rd_over(); break;
            case 5: round_5th_over(); break;
            case 10: round_10th_over(); break;
            case 15: round_15th_over(); break;
        }
    }

    /// <summary>Tells after how many rounds the best score was beaten, and counts anew from here.</summary>
    private static void ReportBestScoreInterval()
    {
        // Here -1 stands for no earlier best round, so there is no interval to tell. With 12 kept
        // and a count of 20 it sends 8.
        if (Low.bestScoreRound != -1) PlatformBridge.LogAppEvent("bestscore_interval", Low.surverGameOverCout - Low.bestScoreRound);
        // Only after the subtraction, or the interval would be 0 each time.
        Low.bestScoreRound = Low.surverGameOverCout;
    }
}
