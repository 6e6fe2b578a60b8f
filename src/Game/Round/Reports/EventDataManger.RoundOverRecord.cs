/*
 * Builds the two tables that roundOverData and Result_Page_Continue_Click send: the full report of
 * a round, and a shorter one for going on from its page. RoundOverRecord fills in the common
 * values, then hands the same dictionary to the Add methods, which write many of their keys only
 * where the round or the mode gives them something to tell. A missing key therefore doesn't mean
 * the same as zero. The values are read from the shared record as it stands at that moment, and
 * both callers make sure first that a piece was placed.
 */
using System.Globalization;
using BlockGroupDifficult.ScriptDifficulty;
using BlockGroupDifficulty.ScriptDifficult;
using HotFixTag.BaseDifficult;
using ZaroRivi;
using ZaroRivi.TopUi;
using static HotFixTag.BaseDifficult.InterferenceData;

namespace Patio.Game;

// How a classic round went. Designers search these names in their reports, so each stands here as it is written there.
public sealed partial class EventDataManger
{
    /// <summary>
    /// GameOverBlock1 to GameOverBlock4 are written for this many places, however many pieces are
    /// left.
    /// </summary>
    private const int TrayPlaces = 4;

    /// <summary>Placed cells for each piece.</summary>
    private static float BlockPerStep => Tool.FloatRetainN(Share(High.placeBlockCount, High.placedBlock.Count), 2);

    /// <summary>
    /// Whole division: 1000 points with 30 pieces give 33. With no piece placed it throws, so
    /// callers check placedBlock first.
    /// </summary>
    private static int ScoringRate => High.oldScore / High.placedBlock.Count;

    /// <summary>How much the free space went up and down.</summary>
    private static int LeftSpaceSpread => (int)Tool.CalculateStdDev(High.residueBlockCount);

    /// <param name="replayGame">The player has left the round for a new one: it didn't come to its end.</param>
    private static Dictionary<string, object?> RoundOverRecord(bool replayGame)
    {
        // Several values stand here under two names, such as PlaceBlockNumber and
        // placeblock_round, or BlockLeft and leftspace_gameover. A change to one has to be made to
        // the other, or the report contradicts itself.
        Dictionary<string, object?> report = new()
        {
            ["CurrentScore"] = (double)High.score,
            ["BestScore"] = (double)High.bestScore,
            ["BestOriginalScore"] = High.oldBestScore,
            ["original_score"] = (double)High.oldScore,
            ["ScoringRate"] = ScoringRate,
            ["CurrentRound"] = High.CurrentRound,
            ["ReplayGame"] = Word(replayGame),
            ["FixedBlockRound"] = High.IsAutoTestRound,
            ["GameMode"] = GameConfig.GameModel,
            ["ChessRank"] = GameConfig.chessRank,
            ["InningTime"] = (int)High.gameTime,
            ["TotalTime"] = (int)High.gameAllTime,
            ["CoinsGet"] = High.userGood,
            ["LevelUpUser"] = Low.difficultLevelUp,
            ["PopupEntranceBonus"] = High.popupEntranceBonues,
            ["EntranceEndLevel"] = High.entranceEndLevel,

            ["PlaceBlockNumber"] = High.placedBlock.Count,
            ["placeblock_round"] = High.placedBlock.Count,
            ["placeblock_firstremove"] = High.PlaceBlockFirstClear,
            ["PlaceBlockType"] = High.placeBlockType,
            ["block_per_step"] = BlockPerStep,
            ["unavailable"] = High.unavailableBlockCount,
            ["AlmostDieTimes"] = High.AlmostDieTimes,
            ["MiniBlockNum"] = High.MiniBlockNum,
            ["BigCubeNum"] = High.BigCubeNum,
            ["LBlockNum"] = High.LBlockNum,
            ["TBlockNum"] = High.TBlockNum,
            ["ZBlockNum"] = High.ZBlockNum,
            ["LongBlockNum"] = High.LongBlockNum,
            ["UBlockNum"] = High.UBlockNum,
            ["RectBlockNum"] = High.RectBlockNum,

            ["EliminateNumber"] = High.eliminateNumber,
            ["Sprite9EliminateNumber"] = High.sprite9EliminateNumber,
            ["ClearBoardNum"] = High.ClearBoardNum,
            ["Combo2Number"] = High.goodNumber,
            ["Combo3Number"] = High.awesomeNumber,
            ["Combo4Number"] = High.excellentNumber,
            ["Combo5Number"] = High.fantasticNumber,
            ["combo_toast_show_num"] = High.ComboShowNum,
            ["Streak2Num"] = High.StreakNum2,
            ["Streak3Num"] = High.StreakNum3,
            ["Streak4Num"] = High.StreakNum4,
            ["Streak5Num"] = High.StreakNum5,
            ["Streak6Num"] = High.StreakNum6,
            ["Streak7Num"] = High.StreakNum7,
            ["Streak8Num"] = High.StreakNum8,
            ["StreakNumMax"] = High.StreakNumMax,
            ["StreakModeStartCount"] = High.StreakModeStartCount,
            ["TimeInStreakMode"] = High.TimeInStreakMode,
            ["BlocksInStreakMode"] = High.BlocksInStreakMode,
            ["streak_toast_show_num"] = High.StreakShowNum,
            ["Nervous_Num"] = Text(High.Nervous_Num),
            ["Appreciation_1_NUM"] = Text(High.Appreciation_1_NUM),
            ["Appreciation_2_NUM"] = Text(High.Appreciation_2_NUM),

            ["chessData"] = Tools.ArrayTools.IntArrayToString(RecordData.ChessData),
            ["BlockLeft"] = Tool.GetResidueBlockCount(),
            ["leftspace_gameover"] = Tool.GetResidueBlockCount(),
            ["round_leftspace_ex"] = LeftSpaceSpread,
            ["TopComplexity"] = High.ClassicTopComplexity,

            ["DynamicDifficultStep"] = High.dynamicDifficultStepEsValue,
            ["set_leftspace"] = High.EasyDifficultStepData,
            ["interfere_round"] = High.InterveneCount,
            ["GreyFitComboNum"] = High.gray_fit_combo_time,
            ["GreyNum"] = High.unavailable_random_times,
            ["FitNum"] = High.fitblock_times,
            ["FlippedFitNum"] = High.flipped_fitblock_time,
            ["ComboChanceNum"] = High.combo_chance_times,
            ["MultiClearNum"] = High.multi_clear_times,
            ["SwitchSetNum"] = High.switch_set_times,
            ["Fit2Num"] = High.fitTwo_times,
            ["GreyCanPutNum"] = High.nonfatal_grey_times,
            ["AddComplexityNum"] = High.entropy_production_times,

            ["Game_UI_Case"] = $"{GameConfig.GAME_UI}_{GameUITopicData.GetCase()}",
            ["if_holder_exist"] = Word(GameUITopicData.if_holder_exist),
            ["InterstitialCase"] = Instance.GetInterAdsCase(),
            ["traffic_control_case"] = TrafficControl.GetTrafficControlCase(),
            ["lt_topround_puzzle_round_design_case"] = RoundDesignCase,
            ["reward_ads_classic_case"] = RewardAdsCase,
            ["rotate_consume_strategy_case"] = RotateStrategyManager.Current.RotateCase,
            ["thenewscore_case"] = Instance.GetTheNewScoreCase(),
            ["classic_lv_difficulty_case"] = GameConfig.classic_lv_difficulty_case,
            ["classic_script_lib_case"] = GameConfig.classic_script_lib_case,
            ["inter_lv_difficulty_strategy_case"] = GameConfig.inter_lv_difficulty_strategy_case,
        };
        // A round that was left has no final position to judge, so both keys are missing from its
        // report.
        if (!replayGame)
        {
            report["DieComplexity"] = (int)Tool.getWeightValue(High.chessData);
            report["StepBeforeDieComplexity"] = (int)High.classicStepBeforeDieComplexity;
        }

        // These write into the same dictionary through its indexer, so a key that is there already
        // takes the later value instead of throwing.
        AddOffer(report);
        AddLists(report);
        AddPlayerLevel(report);
        AddJourney(report);
        if (GameConfig.GameModel is 6 or 8 or 9) AddTools(report);
        // IsReady is asked only when ScriptDifficulty is on, so without scripts the manager isn't
        // touched.
        if (GameConfig.ScriptDifficulty && ScriptDifficultyManager.Instance.IsReady) AddScript(report);
        return report;
    }

    /// <summary>What the round's page tells when the player goes on from it.</summary>
    private static Dictionary<string, object?> ContinueRecord() => new()
    {
        ["PlaceBlockType"] = High.placeBlockType,
        ["ScoringRate"] = ScoringRate,
        ["EliminateNumber"] = High.eliminateNumber,
        ["Combo2Number"] = High.goodNumber,
        ["Combo3Number"] = High.awesomeNumber,
        ["Combo4Number"] = High.excellentNumber,
        ["Combo5Number"] = High.fantasticNumber,
        ["leftspace_gameover"] = Tool.GetResidueBlockCount(),
        ["original_score"] = (double)High.oldScore,
        ["placeblock_firstremove"] = High.PlaceBlockFirstClear,
        ["placeblock_round"] = High.placedBlock.Count,
        ["InterstitialCase"] = Instance.GetInterAdsCase(),
        ["unavailable"] = High.unavailableBlockCount,
        ["lt_topround_puzzle_round_design_case"] = RoundDesignCase,
        ["reward_ads_classic_case"] = RewardAdsCase,
        ["chessData"] = Tools.ArrayTools.IntArrayToString(RecordData.ChessData),
        ["block_per_step"] = BlockPerStep,
    };

    /// <summary>
    /// RoundOverRecord and ContinueRecord both read the case here, so the two reports of a round
    /// name it alike.
    /// </summary>
    private static int RoundDesignCase => TopicInt(GameConfig.LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID, "case", 1);

    private static int RewardAdsCase => TopicInt(GameConfig.REWARD_ADS_CLASSIC_TOPIC_ID, "case", 1);

    /// <summary>Player levels stand above rounds, and write here what they know of this one.</summary>
    static partial void AddPlayerLevel(Dictionary<string, object?> report);

    /// <summary>So does Journey.</summary>
    static partial void AddJourney(Dictionary<string, object?> report);

    /// <summary>Whether the trays that were chosen for a purpose have met it, and which of them came last.</summary>
    private static void AddOffer(Dictionary<string, object?> report)
    {
        var last = (InterferenceType)BaseDifficult.Instance.CurrentInterferenceType();
        // Gives 1 if the round ended on such a tray, and 0 if such trays came but the last one was
        // of another kind.
        if (High.unavailable_random_times > 0) report["UnavailableDieNum"] = last == InterferenceType.unavailable_random ? 1 : 0;
        // Also guards the divisions: Share by zero would put NaN or infinity into the report. With
        // 4 such trays and 3 that met their purpose, Fit2PercentageNum is 0.75.
        if (High.fitTwo_times > 0)
        {
            report["Fit2EffectiveNum"] = High.Fit2EffectiveNum;
            report["Fit2PercentageNum"] = Share(High.Fit2EffectiveNum, High.fitTwo_times);
            report["Fit2PreciseFirstNum"] = Share(High.Fit2PreciseFirstNum, High.fitTwo_times);
            report["Fit2PreciseSecondNum"] = Share(High.Fit2PreciseSecondNum, High.fitTwo_times);
            report["Fit2PreciseThirdNum"] = Share(High.Fit2PreciseThirdNum, High.fitTwo_times);
        }

        // AddGreyCanPut divides by this count. It takes the last tray as unsolved, so it must know
        // whether that tray was of this kind.
        if (High.nonfatal_grey_times > 0) AddGreyCanPut(report, isLast: last == InterferenceType.grey_can_put);
        if (High.entropy_production_times > 0)
        {
            report["AddComplexityEffectiveNum"] = High.AddComplexityEffectiveNum;
            report["AddComplexityEffectiveRatio"] = Share(High.AddComplexityEffectiveNum, High.entropy_production_times);
        }
    }

    /// <summary>Trays with one or two pieces that fit nowhere at first. The player has found a way out of all but the last one.</summary>
    private static void AddGreyCanPut(Dictionary<string, object?> report, bool isLast)
    {
        // Copies, so the counts in the record stay as they are when the last tray is taken off
        // below.
        var (one, two) = (High.grey_can_put_grey1_num, High.grey_can_put_grey2_num);
        (report["GreyCanPut1GreyNum"], report["GreyCanPut2GreyNum"]) = (one, two);
        // At most the last tray is unsolved, so the ratio is one part of all: 0.25 with 4 trays,
        // and 0 if another kind came last.
        report["GreyCanPutRatio"] = isLast ? Share(1, High.nonfatal_grey_times) : 0;
        if (isLast)
        {
            // Without the data of that tray it can't be told which count to lower, so the two
            // Solve keys are left out. The totals and the ratio are already in.
            if (BaseDifficult.Instance.CurrentInterferenceData() is not InterferenceNonFatalGreyBlock tray) return;
            // With 3 trays of one such piece, 2 trays of two, and Grey2Tag set, the solved counts
            // are 3 and 1.
            if (tray.Grey2Tag) two--;
            else one--;
        }

        (report["GreyCanPutSolve1GreyNum"], report["GreyCanPutSolve2GreyNum"]) = (one, two);
    }

    private static void AddLists(Dictionary<string, object?> report)
    {
        // The three lists become text such as "3,9,14". An empty list leaves no key, rather than
        // an empty text.
        if (High.CurrentRoundCombo3Id.Count > 0) report["Combo3step"] = string.Join(',', High.CurrentRoundCombo3Id);
        if (High.CurrentRoundCombo4Id.Count > 0) report["Combo4step"] = string.Join(',', High.CurrentRoundCombo4Id);
        if (High.CurrentRoundCombo5Id.Count > 0) report["Combo5step"] = string.Join(',', High.CurrentRoundCombo5Id);
        ReadOnlySpan<(string Name, string Shapes)> offered =
        [
            ("GreyFitComboList", High.GreyFitComboList), ("GreyList", High.GreyList), ("FitList", High.FitList), ("FlippedFitList", High.FlippedFitList),
            ("Fit2List", High.Fit2List), ("ComboChanceList", High.ComboChanceList), ("MultiClearList", High.MultiClearList), ("SwitchSetList", High.SwitchSetList),
        ];
        foreach (var (name, shapes) in offered)
        {
            // The last character is cut off, whatever it is: "12,7," becomes "12,7". An empty text
            // must be left out first, as the range would throw on it.
            if (shapes.Length > 0) report[name] = shapes[..^1];
        }

        // Not by the game's own random source: who listens to reports must get the same pieces as who doesn't.
        if (High.complexitys.Count > 0 && Random.Shared.NextSingle() <= GameConfig.ComplexityRatio) report["Complexity"] = High.complexitys;
    }

    /// <summary>Stars, turns, the hold slot, and the pieces that were left.</summary>
    private static void AddTools(Dictionary<string, object?> report)
    {
        report["StarShowCount"] = High.starShowCount;
        report["StarGetCount"] = High.starGetCount;
        report["RotateGetCount"] = High.rotateGetCount;
        report["RotateUseCount"] = High.rotateUserCount;
        report["RotateLeftCount"] = High.rotateBlockGroupCount;
        report["HoldBlockTimes"] = High.holdBlockTimes;
        int[] left = [.. RoundRules.Current.Tray.All.Select(static piece => piece.Id)];
        // Two pieces with the ids 5 and 11 give 5, 11, -1, -1. Places without a piece still get a
        // key, and a piece beyond the fourth isn't reported.
        for (var place = 0; place < TrayPlaces; place++) report[$"GameOverBlock{place + 1}"] = place < left.Length ? left[place] : -1;
    }

    private static void AddScript(Dictionary<string, object?> report)
    {
        if (!string.IsNullOrEmpty(High.classicScriptName)) report["Script"] = High.classicScriptName;
        // Without a target above zero there is no gap to tell, and the division below would throw
        // on zero.
        if (High.classicScriptTs is > 0 and var target)
        {
            report["TargetScore"] = target;
            // Negative when the target was missed: 900 points against 1200 give -300 here and 0.75
            // as the ratio.
            report["TargetGapScore"] = High.oldScore - target;
            // Decimal, unlike Share, so that the two places are exact. Halves go to the even
            // digit: 0.125 becomes 0.12.
            report["TargetGapRatio"] = decimal.Round((decimal)High.oldScore / target, 2);
        }

        report["ModuleList"] = High.classicModuleList;
        // Matches only a list with at least one entry, so neither null nor an empty list gives a
        // DieModule.
        if (High.classicModuleList is [.., var last]) report["DieModule"] = last;
        report["ModuleChangePoint"] = High.ClassicModuleChangePoint;
        AddWeapons(report, WeaponRecord.Classic);
    }

    private static void AddWeapons(Dictionary<string, object?> report, WeaponRecord weapons)
    {
        // The names come from WeaponRecord, and one that is in the report already is overwritten.
        foreach (var (name, value) in weapons.Report(High)) report[name] = value;
    }

    /// <summary>
    /// The cast must come before the division: 3 / 4 in whole numbers would be 0 rather than 0.75.
    /// Zero as the whole doesn't throw but gives NaN or infinity, so it has to be checked before
    /// the call.
    /// </summary>
    private static float Share(int part, int whole) => (float)part / whole;

    /// <summary>
    /// Invariant, so that the player's language doesn't change how the number is written.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
