namespace Patio.Game;

/// <summary>What happens to the records when a round, a level or a day begins.</summary>
public static partial class RecordData
{
    private const int Lines = 20;

    /// <summary>Cells a side. Some levels are laid while the player is still on the board of nine.</summary>
    private const int LevelRank = 10;

    /// <summary>A new classic round has begun. What the last one scored is still in the record.</summary>
    public static event Action? RoundReset;

    /// <summary>With which score a round on the usual board begins. It is 0 unless rounds are rated.</summary>
    public static int FirstScore { get; set; }

    /// <summary>A classic round that has earned no point counts as never played.</summary>
    public static bool IsRoundPlayed => hData.score != 0 && (Board != 0 || hData.score != FirstScore);

    /// <summary>
    /// Begins a classic round, or the Bonus level on screen. Journey and daily levels have boards, scores and counters of
    /// their own and leave those of the classic round alone.
    /// </summary>
    /// <param name="isClickRefresh">The player asked for it, which makes no difference.</param>
    /// <param name="gameModelChange">The round gives way to another mode: it ends, but no new one is counted.</param>
    public static void resetData(bool isClickRefresh, bool gameModelChange)
    {
        switch (ModeOnScreen())
        {
            case PlayMode.Classic: break;
            case PlayMode.Bonus: resetBonusData(); return;
            case PlayMode.Journey or PlayMode.Daily: return;
            case var unknown: throw new InvalidOperationException($"Nobody has said what a new round of the mode {unknown} leaves alone");
        }

        ChangeRecordData();
        CloseRound(gameModelChange);
        OpenRound();
        RoundReset?.Invoke();
        SaveBoth();
    }

    /// <summary>Empties a Journey level. Doesn't save: the tiles that lie there at its beginning are still to come.</summary>
    public static void resetJourneyData()
    {
        BeginAnew<PerJourneyLevelAttribute>(hData);
        hData.journeyChessData = EmptyBoard(LevelRank);
        hData.journeyFuuuTarget = -100;
        Array.Clear(hData.journeyBottomBlock);
        Array.Clear(hData.journeyHoldBottomBlock);
    }

    public static void resetBonusData()
    {
        lData.gameState = RoundStage.Playing;
        hData.BonusUseHintCount = 0;
        hData.bonusChessData = EmptyBoard(LevelRank);
        SaveBoth();
    }

    /// <summary>Begins or ends a jigsaw. Doesn't save.</summary>
    public static void PuzzleResetData() => BeginAnew<PerJigsawAttribute>(hData);

    /// <summary>Counts turns that the player gets. To be called by his stock alone, which knows what an undo makes of them.</summary>
    public static void AddFreeRotateCount(int count)
    {
        hData.rotateBlockGroupCount += count;
        hData.rotateGetCount += count;
    }

    /// <summary>Gives Bonus hints to the player, whose count is −1 before the first one. Doesn't save.</summary>
    public static void AddBonusHintCount(int count) => hData.bonushintCount = Math.Max(hData.bonushintCount, 0) + count;

    /// <summary>Decides whether the next classic round gets its pieces from the list of test pieces.</summary>
    public static void JudegeIsAutoTestRound() => hData.IsAutoTestRound =
        GameConfig.IsOpenAutoTestRound && !hData.IsPlayedAutoTestRound &&
        GameConfig.ClassicRoundMinNum >= 0 && GameConfig.ClassicRoundMinNum < hData.sumCount &&
        GameConfig.BestOriginalScore >= 0 && GameConfig.BestOriginalScore <= hData.bestScore &&
        Surroundings.Random.NextSingle() <= GameConfig.ReplaceRatio;

    /// <summary>Counts records that come one after the other.</summary>
    private static void ChangeRecordData()
    {
        if (hData.LTBestpreviousGameCount == hData.gameOverCount) hData.LTBestUserCount++;
        hData.ContinuousBreakLTBest = hData.newHightScore ? hData.ContinuousBreakLTBest + 1 : 0;
    }

    private static void CloseRound(bool gameModelChange)
    {
        lData.upRoundScore = hData.score;
        lData.upPlaceBlockCount = hData.placeBlockCount;
        lData.SumPlaceBlockGroupCount += hData.CreateBlockGroupStep;
        lData.updifficultRandom = lData.difficultRandomEnum;
        lData.upRoundIndex = lData.roundIndex;
        hData.oneDayRestartGame++;
        if (!IsRoundPlayed) return;

        // The way to the next chest goes on in the next round.
        hData.firstCurrScore += hData.CurrProgressScore;

        hData.createBlockID = 0;
        hData.gameOverCount++;
        if (gameModelChange) return;

        hData.sumCount++;
        hData.round_all_count++;
        JudegeIsAutoTestRound();
    }

    private static void OpenRound()
    {
        BeginAnew<PerRoundAttribute>(hData);
        BeginAnew<PerRoundAttribute>(lData);
        hData.chessData = EmptyBoard(GameConfig.chessRank);
        Array.Clear(hData.bottomBlock);
        Array.Clear(hData.holdBottomBlock);
        hData.gameOverBlock1 = hData.gameOverBlock2 = hData.gameOverBlock3 = hData.gameOverBlock4 = -1;
        hData.placeBoardSegmentFirstAll = [.. new int[Lines]];
        hData.placeBoardSegmentSecondAll = [.. new int[Lines]];
        hData.NewScoreInflationCount = 1;
        hData.IQCount = -1;
        hData.showBestScoreDialog = true;

        lData.gameState = RoundStage.Playing;
        lData.roundIndex = lData.steerlaneCool = lData.clickSecondChance = -1;
        lData.breakBestType = 5;
        lData.revokeData = lData.revokeScore = lData.revocationTipsType = null;
        GameConfig.propsBombIsUser = GameConfig.propsRocketIsUser = 0;
    }

    private static int[,] EmptyBoard(int size) => new int[size, size];

    /// <summary>
    /// Sets what is marked with <typeparamref name="TSpan"/> to zero or nothing. Lists are replaced and not emptied, since
    /// somebody may still look at the old ones.
    /// </summary>
    private static void BeginAnew<TSpan>(object record) where TSpan : Attribute
    {
        foreach (var field in record.GetType().GetFields())
        {
            if (field.IsDefined(typeof(TSpan), false)) field.SetValue(record, field.FieldType == typeof(string) ? "" : Activator.CreateInstance(field.FieldType));
        }
    }

    private static void SaveBoth()
    {
        DataStorage.setHdata();
        DataStorage.setLdata();
    }
}
