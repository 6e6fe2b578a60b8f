/*
 * Builds the report that is logged when a Journey level is won, lost or begun anew.
 * CreateJourneyData starts from the entries of OnTheWay, adds the counters of the round and
 * measures of the board, then hands the same dictionary on to AddGoal, AddWeapons and
 * AddJourneyScript. It has to run before EndTry, which changes journeyRoundsPlayed and clears
 * journeyEliminateGoalSequence; after that PlayTimes would count another try and the goal entries
 * would be empty.
 */
using BlockGroupDifficulty.ScriptDifficult;
using ZaroRivi;
using ZaroRivi.TopUi;

namespace Patio.Game;

public sealed partial class EventDataManger
{
    /// <summary>How a level went, when it is over.</summary>
    /// <param name="status">"success", "fail" or "restart". After a win the player stands at the next level already.</param>
    private static Dictionary<string, object?> CreateJourneyData(string status)
    {
        // Decides which level the report names: if GetMapLevel gives 8, a win is reported as level
        // 7, a loss or restart as level 8.
        var isWon = status == "success";
        var board = RecordData.ChessData;
        // Entries set by index replace those of the same key, so a key that OnTheWay has written
        // too takes the value from here instead of throwing.
        Dictionary<string, object?> report = new(OnTheWay(LevelDesign))
        {
            ["JourneyID"] = Journey.GetCurrentMap(),
            ["JourneyLevelID"] = isWon ? Journey.GetWinLevel() : Journey.GetLevel(),
            ["JourneyCurrentLevelID"] = Journey.GetMapLevel() - (isWon ? 1 : 0),
            ["LevelDegree"] = High.journeyLevelDegree,
            ["PlayTimes"] = High.journeyRoundsPlayed,
            ["SumJourneyRoundCount"] = High.journeyTotalSuccessCount + High.journeyTotalFailCount,
            ["JourneyTime"] = High.journeyGameTime,
            ["StepNum"] = High.journeyPlaceCount,
            ["BlockSequence"] = string.Join(',', High.journeyPlaceIdList),
            ["Eliminate"] = High.journeyEliminateNumber,
            ["Combo2Num"] = High.journeyCombo2Number,
            ["Combo3Num"] = High.journeyCombo3Number,
            ["Combo4Num"] = High.journeyCombo4Number,
            ["FirstEliminateBlock"] = High.journeyFirstClearTime,
            ["FirstCollectBlock"] = High.journeyFirstCollectBlock,
            ["RotateUseCount"] = High.journeyRotateUserCount,
            ["HoldBlockTimes"] = High.journeyAddHoldNumber,
            ["AlmostDieTimes"] = High.journeyAlmostDieTimesNumber,
            ["ReviveTimes"] = High.reviveCountRound,
            ["MiniBlockNum"] = High.JourneyMiniBlockNum,
            ["LBlockNum"] = High.JourneyLBlockNum,
            ["BigCubeNum"] = High.JourneyBigCubeNum,
            ["TBlockNum"] = High.JourneyTBlockNum,
            ["ZBlockNum"] = High.JourneyZBlockNum,
            ["LongBlockNum"] = High.JourneyLongBlockNum,
            ["UBlockNum"] = High.JourneyUBlockNum,
            ["chessData"] = Tools.StringTools.Array2DToString(board),
            ["GemNumLeftOnBoard"] = board.Cast<int>().Count(static cell => cell is >= 110 and <= 115),
            ["EdgeNum"] = Tool.GetChessEdge(board),
            ["DieComplexity"] = (int)Tool.getWeightValue(board),
            ["StepBeforeDieComplexity"] = (int)High.journeyStepBeforeDieComplexity,
            ["TopComplexity"] = High.JourneyTopComplexity,
            ["traffic_control_case"] = TrafficControl.GetTrafficControlCase(),
            ["if_holder_exist"] = Word(GameUITopicData.if_holder_exist),
            ["journey_script_lib_case"] = GameConfig.journey_script_lib_case,
            ["journey_single_lv_difficulty_strategy_case"] = GameConfig.journey_single_lv_difficulty_strategy_case,
            ["journey_inter_lv_difficulty_case"] = GameConfig.journey_inter_lv_difficulty_case,
            ["journey_lv_difficulty_case"] = GameConfig.journey_lv_difficulty_case,
        };
        // With no values gathered the key is left out, not sent empty.
        if (High.journeyComplexitys.Count > 0) report["Complexity"] = High.journeyComplexitys;
        // Progress is asked for only without a win, because after one the player no longer stands
        // at the level reported.
        if (isWon) report["end_game_condition"] = GameConfig.EndGameBlockState;
        else report["JourneyProgress"] = Journey.GetLevelProgress();
        AddGoal(report);
        AddWeapons(report, WeaponRecord.Journey);
        AddJourneyScript(report, isWon);
        return report;
    }

    private static void AddGoal(Dictionary<string, object?> report)
    {
        // The sequence holds one entry for each counted elimination, zero where it gathered
        // nothing: 0,2,0,1 gives an EliminateNumber of 4 and an EliminateWithGoalNumber of 2.
        var (level, sequence) = (Journey.CurrentLevelData, High.journeyEliminateGoalSequence);
        (report["level_type"], report["level_goal_num"], report["EliminateNumber"]) = (level?.level_type, High.journeyCollectionSum, sequence.Count);
        // A score level ends with the three entries above. Without a level the type is null and
        // the sequence is still reported.
        if (level is { IsScore: true }) return;
        report["EliminateGoalSequence"] = string.Join(',', sequence);
        report["EliminateWithGoalNumber"] = sequence.Count(static gathered => gathered > 0);
    }

    private static void AddJourneyScript(Dictionary<string, object?> report, bool isWon)
    {
        if (!GameConfig.JourneyScriptDifficulty) return;
        // A win with a shift of 1 or more reports 555, with 0 it reports 666; a loss or restart
        // reports what GetTargetGap makes of the shift.
        var shift = High.journeyFuuuTarget;
        (report["fuuu_target"], report["Script"]) = (shift, High.journeyScriptName);

        // A won level has no gap. These two numbers say whether it had been made easier.
        report["target_gap"] = isWon ? shift >= 1 ? 555 : 666 : Journey.GetTargetGap(shift);
    }
}
