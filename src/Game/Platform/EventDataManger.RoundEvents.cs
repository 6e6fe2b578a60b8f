/*
 * Reports how classic rounds begin and end, from the counters in High and Low. The closing path is
 * roundOverData: it leaves at once when no piece was placed, sends the long report, moves the
 * auto-test flag on, then lets three helpers pick lifetime, day and best-score events. Those
 * helpers compare the counters as they stand, so the counters have to be up to date before the
 * call. The small methods beside it are single events that Fire hands to the named channels in
 * order.
 */
using Tools;

namespace Patio.Game;

/// <summary>The start and the end of classic rounds.</summary>
public sealed partial class EventDataManger
{
    private static readonly int[] roundMilestones = [1, 5, 7, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60];

    public void startGameScene() => Fire("game_start", Flurry);

    public void ShowGameScene() => Send("ShowGameScene", new { gameScene = "1" });

    /// <summary>
    /// The best score is told in tens, rounded up: 1234 gives 123.4 and is sent as 124. Dividing by
    /// 10.0 keeps the fraction that Ceiling needs.
    /// </summary>
    public void roundStartData() => Send("RoundStart", new
    {
        BestScore = Math.Ceiling(High.bestScore / 10.0),
        High.sumScore,
        RoundId = Low.roundIndex,
    });

    /// <summary>In the very first round, every twentieth piece.</summary>
    public void FirstRoudData()
    {
        if (High.sumCount <= 1 && High.placedBlock.Count % 20 == 0) Send("FristRoundEver", new { FristRoundEver = High.placedBlock.Count / 20 });
    }

    /// <summary>Closes the count of a round in which a piece was placed, also when the player starts anew in the middle.</summary>
    public void roundOverData(bool replayGame)
    {
        // A round without a piece leaves no trace: no report, no milestone, and the auto-test flag
        // stays as it is.
        if (High.placedBlock.Count == 0) return;
        var day = TimeTools.GetLoginDay(true);
        SendLong("RoundOver", replayGame);
        // Stands after the long report, so while that is sent IsAutoTestRound still speaks of the
        // round that is ending.
        if (High.IsAutoTestRound) (High.IsPlayedAutoTestRound, High.IsAutoTestRound) = (true, false);

        if (day == 0 && High.sumCount == 1) Fire("round_1st_over_d0", ES, App, AF, FB);
        ReportLifetime(High.sumCount);
        ReportDay(High.CurrentRound);
        if (High.newHightScore) ReportBestScoreInterval();
        SendLong("Round_Over_Mot");
    }

    /// <summary>The measures of the round for the topic that sets how hard it was.</summary>
    public void LogRoundOverTopicEvent()
    {
        foreach (var (name, value) in GameFacts.LongReport("LogRoundOverTopicEvent", null) ?? new Dictionary<string, object?>())
            PlatformBridge.LogTopicEvent(GameConfig.EASYMODE_DIFF_TOPIC_ID, name, Convert.ToDouble(value));
    }

    public void Result_Page_Show() => Fire("Result_Page_Show", ES);

    public void Result_Page_Continue_Click()
    {
        if (High.placedBlock.Count > 0) SendLong("roundover_replay_click");
    }

    public void roundover_replay_click() => Fire("roundover_replay_click", App);

    public void best_roundover_replay_click() => Fire("best_roundover_replay_click", App);

    public void roundover_page_show() => Fire("roundover_page_show", App);

    public void best_roundover_page_show()
    {
        Fire("best_roundover_page_show", App);
        PlatformBridge.LogAppEvent("best_round", High.bestScore);
    }

    public void SendRoundAllEvent()
    {
        if (roundMilestones.Contains(High.round_all_count)) Fire($"round_all_{High.round_all_count}st_over_lifetime", AF);
    }

    public void SendReplayEvent() => SendSpecialRoundEvent();

    /// <summary>Players who are good early.</summary>
    public void SendSpecialRoundEvent()
    {
        // The count must match exactly, while the score is a lower bound: (6, 10000) gives
        // "round_5_best_10000", but (6, 9999) and (7, 10000) give null and nothing is sent.
        var name = (High.gameOverCount, High.bestScore) switch
        {
            (11, >= 8000) => "round_10_best_8000",
            (6, >= 10000) => "round_5_best_10000",
            (4, >= 12000) => "round_3_best_12000",
            _ => null,
        };
        if (name is not null) Fire(name, AF);
    }

    public void logAFScore() => Fire("round_over_score", AF);

    // These take what they measure, but their channel passes on nothing but the name.
    public void placeBlockCount(int count) => Fire("place_block_number", Flurry);

    public void clearBlockCount(int count) => Fire("eliminate_block_number", Flurry);

    public void uplodeScore(int score) => Fire("user_score", Flurry);

    public void gameTime(float count) => Fire("inning_time", Flurry);

    public void eliminateClearCount(int count) => Fire("eliminate_block_time", Flurry);

    private static void ReportLifetime(int rounds)
    {
        // "st10" is what the service knows.
        if (rounds is 1 or 5 or 10 or 15 or 20) Fire(rounds == 10 ? "round_st10_over_lifetime" : $"round_{rounds}st_over_lifetime", AF);
    }

    private static void ReportDay(int rounds)
    {
        // The channels thin out as the day goes on: ES hears rounds 1 and 2, App is dropped at 15,
        // and other counts, such as 4, send nothing. The names are irregular, so they are written
        // out rather than built.
        switch (rounds)
        {
            case 1: Fire("rount_1st_over", ES, App, AF, FB); break;
            case 2: Fire("round_2nd_over", ES, App, AF, FB); break;
            case 3: Fire("round_3rd_over", App, AF, FB); break;
            case 5 or 10: Fire($"round_{rounds}th_over", App, AF, FB); break;
            case 15: Fire("round_15th_over", AF, FB); break;
        }
    }

    private static void ReportBestScoreInterval()
    {
        // A bestScoreRound of -1 means that there is no earlier best score to measure from, so the
        // first one just sets the mark. With the mark at 12 and the counter at 20, the event
        // carries 8 and the mark moves to 20. Logging has to come before the move, or the interval
        // would be 0.
        if (Low.bestScoreRound != -1) PlatformBridge.LogAppEvent("bestscore_interval", Low.surverGameOverCout - Low.bestScoreRound);
        Low.bestScoreRound = Low.surverGameOverCout;
    }
}
