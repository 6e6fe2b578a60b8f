using IQ;
using Patio.Game;

namespace ZaroRivi.BestScore;

// Reports of beaten best scores. They go by records of their own, which no period ends, and are sent whether rounds have
// something to beat or not.
public sealed partial class BestScoreManager
{
    private static readonly string[] names = ["all_time", "yearly", "monthly", "weekly", "daily"];

    /// <summary>The round is over, or left for a new one.</summary>
    public void BeatBestScore()
    {
        if (High.bestScore == 0 || IQManager.IsRated) return;
        for (var period = BestScoreType.LTScore; period < BestScoreType.End; period++) LogESBestScore(period, High.score);
    }

    /// <summary>The first score of a period is only noted.</summary>
    private void LogESBestScore(BestScoreType period, int newScore)
    {
        while (Low.CurBestScore.Count < periods) Low.CurBestScore.Add(0);
        while (Low.LastRecordBreakingGameCount.Count < periods) Low.LastRecordBreakingGameCount.Add(High.sumCount);
        while (Low.CurChangeBestScoreTimeList.Count < periods) Low.CurChangeBestScoreTimeList.Add(round.Now.DateTime);
        var (index, now) = ((int)period, round.Now.DateTime);
        var last = Low.CurBestScore[index];
        if (last >= newScore) return;
        if (last > 0)
        {
            var since = Low.CurChangeBestScoreTimeList[index];
            PlatformBridge.Events?.Log("Beat_Best_Score", new Dictionary<string, object?>
            {
                ["type"] = names[index],
                ["CurrentBestScore"] = newScore,
                ["BestScoreGrowth"] = (float)(newScore - last) / last,
                ["IntervalRound"] = High.sumCount - Low.LastRecordBreakingGameCount[index],
                ["IntervalDay"] = since == default ? 0 : (now - since).Days,
                ["classic_lv_difficulty_case"] = GameConfig.classic_lv_difficulty_case,
                ["classic_script_lib_case"] = GameConfig.classic_script_lib_case,
                ["inter_lv_difficulty_strategy_case"] = GameConfig.inter_lv_difficulty_strategy_case,
                ["lt_topround_puzzle_round_design_case"] =
                    int.TryParse(PlatformBridge.GetStringToTestNow(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "case", "1"), out var number) ? number : 1,
            });
            Low.LastRecordBreakingGameCount[index] = High.sumCount;
        }

        Low.CurBestScore[index] = newScore;
        Low.CurChangeBestScoreTimeList[index] = now;
    }
}
