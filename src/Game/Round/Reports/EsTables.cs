/*
 * Gathers the streak, fit and piece counts of the round from the shared record, together with a
 * few strategy cases, into the table that Roun_Over_MotEvent sends as Round_Over_Mot.
 */
using GameStrategyModule;
using Patio.Game;

namespace Platform.ESEvents;

/// <summary>What a classic round was like to play. Not to be mistaken for <see cref="ESTable"/>.</summary>
public static class EsTables
{
    /// <summary>
    /// Makes a new dictionary at each call, so a caller may add to it without changing the record.
    /// It must run while the record still holds the finished round.
    /// </summary>
    public static Dictionary<string, object?> Round_Over_MotTable()
    {
        var high = RecordData.hData;
        // The last three cases are asked of ScriptDifficultyQxData here, whereas RoundOverRecord
        // takes the same names from GameConfig.
        return new()
        {
            ["AlmostDieTimes"] = high.AlmostDieTimes,
            ["Streak2Num"] = high.StreakNum2,
            ["Streak3Num"] = high.StreakNum3,
            ["Streak4Num"] = high.StreakNum4,
            ["StreakNumMax"] = high.StreakNumMax,
            ["FirstEliminateBlock"] = high.FirstEliminateBlock,
            ["FitEffectiveNum"] = high.FitEffectiveNum,
            ["Fit2EffectiveNum"] = high.Fit2EffectiveNum,
            ["ComboEffectiveNum"] = high.ComboEffectiveNum,
            ["MiniBlockNum"] = high.MiniBlockNum,
            ["BigCubeNum"] = high.BigCubeNum,
            ["LBlockNum"] = high.LBlockNum,
            ["TBlockNum"] = high.TBlockNum,
            ["ZBlockNum"] = high.ZBlockNum,
            ["LongBlockNum"] = high.LongBlockNum,
            ["UBlockNum"] = high.UBlockNum,
            ["RectBlockNum"] = high.RectBlockNum,
            ["thenewscore_case"] = EventDataManger.Instance.GetTheNewScoreCase(),
            ["classic_lv_difficulty_case"] = ScriptDifficultyQxData.Get_classic_lv_difficulty_case(),
            ["classic_script_lib_case"] = ScriptDifficultyQxData.Get_classic_script_lib_case(),
            ["inter_lv_difficulty_strategy_case"] = ScriptDifficultyQxData.Get_inter_lv_difficulty_strategy_case(),
        };
    }
}
