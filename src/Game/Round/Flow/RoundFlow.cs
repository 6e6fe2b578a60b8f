using HotFixTag.BaseDifficult;
using HotFixTag.EventSystem;
using Patio.Engine;
using Tools;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// In which order a round begins, goes on, ends and begins anew. The lists below are all there is to it; each step is one
/// of the methods at the end. The order matters: records change before the screen does, and a tray is dealt only when
/// the offer knows of the new round.
/// </summary>
/// <remarks>
/// At the start: <see cref="Open"/>, <see cref="Start"/>, <see cref="ChangeModel"/>. As soon as the layout has put the tray
/// in place, still within the change, <see cref="BeginOrGoOn"/>. The tray calls <see cref="End"/>.
/// </remarks>
public sealed class RoundFlow(GameScene scene)
{
    static RoundFlow() => StaticState.OnReset(() => StepTaken = null);

    /// <summary>Hears the name of each step right before it is taken.</summary>
    public static event Action<string>? StepTaken;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The game screen comes to life.</summary>
    public void Open() => Take(ReadSettings, CheckDay, MakeRoomForBanner, ReportScreen, StartSoundAndAds);

    /// <summary>Everything on the game screen is there.</summary>
    public void Start()
    {
        Take(EventDataManger.Instance.ShowGameScene, TellOfRound, ChooseBoardSize, TakeUpOffer);
        if (Low.gameState != RoundStage.NewPlayer) Take(OpenStartPage);
        ChangeModel(GameConfig.GameModel);
    }

    public void ChangeModel(int model)
    {
        Take(CountWaitingPoints, CloseComboReward);
        GameConfig.GameModel = model;
        Take(SetMode, TellOfMode, EndStreak, TakeUpRecord, ClearScreen, CheckBoard, PrepareBed, LayOutScreen, ShowScores, CloseOldPopups);
    }

    /// <summary>The tray is in place.</summary>
    public void BeginOrGoOn()
    {
        switch (Low.gameState)
        {
            case RoundStage.NewPlayer: Take(BeginOrGoOnAfterLessons, ReportStart); break;
            case RoundStage.Playing: Take(Save, ReportStart, PutToolsAway, scene.readRecord); break;
            case RoundStage.Over: Take(Save, PutToolsAway); Renew(isPlayAnimation: false); break;
        }
    }

    /// <summary>The saved round, as it was left. Who had nothing in the tray gets a new one.</summary>
    public void Restore()
    {
        Take(ShowTarget, RestoreBoard);
        if (ChessManager.Instance.readBottomArrRecord()) Take(LookForMoves);
        else Take(EmptyTray, Deal, TellOfReplay);
    }

    /// <summary>A new round in the mode on screen. Levels of Journey and Bonus begin elsewhere.</summary>
    /// <param name="isPlayAnimation">Bar and tray come in first, and the tray is dealt when it has arrived.</param>
    public void Renew(bool isPlayAnimation)
    {
        Take(TellOfRestart, FreeTray, EndPackage, CheckDay);
        switch (scene.Mode)
        {
            case PlayMode.Journey or PlayMode.Bonus: return;
            case PlayMode.Daily: Take(RenewRecord); return;
        }

        Take(CloseComboReward, EndStreak, RenewRecord, scene.removeNewRecordEffect, SoundStart, AskForStars, ClearScreen, Save, ShowNoPoints, PrepareEarlierModels, ChooseOffer);
        if (isPlayAnimation) Take(EnterAndDeal, scene.PostRestartGame);
        else Take(Deal);
        Take(ReportStart, TellOfRound, TellOfReplay);
    }

    /// <summary>A classic round in which nothing can be placed any more.</summary>
    public void End()
    {
        Take(LeaveRound, CloseMenu);
        if (GameConfig.propsBombIsUser == 1 || GameConfig.propsRocketIsUser == 1) return;
        if (GameConfig.forTamsel) scene.Run(Delay.Run(OpenLastPage, 0.8f));
        else Take(OpenLastPage);
    }

    public void ClearScreen()
    {
        ChessManager.Instance.ClearChessData();
        ClearLayer(LayerManager.Instance.shadowBlockLayer, ObjectPool.recycleObj);
        RoundRules.Current.Tray.Clear();
        if (GameConfig.GameModel > 100) AutoChangeUI.Instance.stopFinger();
        EventCenter.Broadcast(EventId.DestroyBlockGroup);
        ClearLayer(LayerManager.Instance.chessBoardBonusLayer, static mark => mark.Destroy());
    }

    /// <summary>What ads may do is counted by the day, and the day of a round is that on which it was begun or taken up.</summary>
    public void CheckAdsOfTheDay()
    {
        if (High.lastOpenTime.Date == Surroundings.Now.Date) return;
        High.lastOpenTime = Surroundings.Now;
        High.ResetESData();
        High.ResetAdGetRotateData();
    }

    private static void Take(params ReadOnlySpan<Action> steps)
    {
        foreach (var step in steps)
        {
            StepTaken?.Invoke(step.Method.Name);
            step();
        }
    }

    private static void ClearLayer(SceneObject layer, Action<SceneObject> away)
    {
        for (var i = layer.Children.Count - 1; i >= 0; i--) away(layer.Children[i]);
    }

    private static void ReadSettings()
    {
        var restart = EventDataManger.Instance.RestartBonusLevel();
        if (restart != Low.restartBonusLevel) (Low.restartBonusLevel, Low.completeBonusLevel) = (restart, 0);
        DataStorage.setLdata();
        GameConfig.EntryGameInitData();
    }

    private static void CheckDay() => TimeTools.CheckIsToday();

    private void MakeRoomForBanner()
    {
        if (GameConfig.BannerLocation == "top") scene.Owner.Y -= 100;
    }

    private static void ReportScreen()
    {
        if (!Low.StartAppTag) PlatformBridge.logESEvent("ShowGameScene");
        Low.StartAppTag = true;
    }

    /// <summary>Once for each start of the program.</summary>
    private static void StartSoundAndAds()
    {
        ids.IDs.Instance.Init();
        if (!GameConfig.ColdbootTag) return;
        GameConfig.ColdbootTag = false;
        AudioManager.Instance.initStatus();
        PlatformBridge.InitMopub();
        var now = TimeTools.GetCurrentMSTime();
        PlatformBridge.logESEvent("LoadingSceneTime", new Dictionary<string, object?>
        {
            ["loadingSceneTime"] = now - GameConfig.TSLoadingSceneTime,
            ["loadingTime"] = now - GameConfig.TSStartGameTime,
            ["RealtimeSinceStartup"] = (int)(DateTime.Now - System.Diagnostics.Process.GetCurrentProcess().StartTime).TotalMilliseconds,
        });
    }

    private static void TellOfRound() => EventCenter.Broadcast(EventId.StartRound);

    private static void ChooseBoardSize() => GameConfig.chessRank = GameConfig.GameModel == 2 ? 9 : 10;

    private void OpenStartPage() => scene.RecoverGamePage(0);

    private static void CountWaitingPoints() => ScoreManager.Instance.AddWaitingScore();

    private static void CloseComboReward() => EventCenter.Broadcast(EventId.CloseComboRotate);

    private void SetMode()
    {
        scene.Mode = GameConfig.GameModel switch
        {
            > 300 => PlayMode.Journey,
            201 => PlayMode.Daily,
            > 100 => PlayMode.Bonus,
            _ => PlayMode.Classic,
        };
        High.isInNormalGame = GameConfig.GameModel < 100;
        if (GameConfig.GameModel is <= 100 or >= 200) return;
        High.entranceEndLevel++;
        Low.sumClickBonus++;
        Low.oneDayEntranceBonusCount++;
    }

    private void TellOfMode() => scene.PostChangeModel();

    private static void EndStreak() => RoundRules.Current.Streak.ChangeModel();

    private void TakeUpRecord() => ModeRecord.TakeUp(GameConfig.GameModel, scene.Mode);

    /// <summary>A board of another size, from another version of the game, can't be played on.</summary>
    private static void CheckBoard()
    {
        if (RecordData.ChessData.GetLength(0) == GameConfig.chessRank) return;
        RecordData.resetData(false, false);
        High.score = 0;
    }

    private static void PrepareBed() => ChessManager.Instance.initChessStatus();

    private static void LayOutScreen() => AutoChangeUI.Instance.ChangeGameModelUI();

    private static void ShowScores()
    {
        ScoreManager.Instance.setScore(High.score);
        ScoreManager.Instance.setBestScore(High.bestScore);
        ScoreManager.Instance.setJourneyScore(High.currentJourneyScore);
        if (High.showStarScore == -1) High.showStarScore = High.score;
    }

    private static void CloseOldPopups()
    {
        PopupManger.Instance.recyclePopLayer(DudoZuza.RateUs);
        PopupManger.Instance.recyclePopLayer(DudoZuza.PuzzleLevelUnlockPopup);
    }

    private static void Save() => DataStorage.setLdata();

    private static void BeginOrGoOnAfterLessons() => PopupManger.Instance.judgeShow(DudoZuza.Guide);

    private static void ReportStart() => EventDataManger.Instance.startGameScene();

    private static void PutToolsAway() => GameConfig.propsBombIsUser = GameConfig.propsRocketIsUser = 0;

    private static void ShowTarget() => EventCenter.Broadcast(EventId.BestScoreTargetDialog);

    private static void RestoreBoard() => ChessManager.Instance.readChessRecord();

    /// <summary>The round may have been left without a move: then it ends now.</summary>
    private static void LookForMoves()
    {
        var popups = PopupManger.Instance;
        if (popups.IsExistDialog(DudoZuza.SpecialCollection) is null && popups.IsExistDialog(DudoZuza.NewSpecialCollection) is null)
            ChessManager.Instance.CheckGameOver(0.6f);
    }

    private static void EmptyTray() => RecordData.BottomBlock = new string?[3];

    private static void Deal() => ChessManager.Instance.creatWaitingGroup();

    private static void TellOfReplay() => EventCenter.Broadcast(EventId.ReplayGame);

    private static void TellOfRestart() => EventCenter.Broadcast(EventId.StartReplayGame);

    private static void FreeTray() => EventCenter.Broadcast(EventId.SetClickGroupState, true);

    /// <summary>A package of pieces is lent for a time, and its last round may be played to the end.</summary>
    private static void EndPackage()
    {
        if (High.ColdTIme > Surroundings.Now) return;
        High.ColdTIme = DateTime.MinValue;
        High.InUseSwitch = High.InUseOverReset = false;
        BlockPackageManager.Current.RemoveBlockPackage(PackageType.Package_Shop);
    }

    private static void RenewRecord() => RecordData.resetData(false, false);

    private void SoundStart() => scene.Run(Delay.Run(AudioManager.Instance.PlayDefaultStartAudio, 0.2f));

    private static void AskForStars() => PopupManger.Instance.judgeShow(DudoZuza.RateUs);

    private static void ShowNoPoints()
    {
        ScoreManager.Instance.setScore(0);
        ScoreManager.Instance.SetClearCount(0);
    }

    /// <summary>The saved round goes on with the kind of pieces that it began with.</summary>
    private static void TakeUpOffer() => BaseDifficult.Instance.InitDifficultType();

    /// <summary>Before the round's configuration is known, which may name another model.</summary>
    private static void PrepareEarlierModels()
    {
        switch (GameConfig.DifficultType)
        {
            case 2:
                DifficultSegment.resetCurrGroupData();
                break;
            case 5:
                PuzzleDiffcult.Instance.PuzzleInitGroup();
                PuzzleDiffcult.Instance.initPuzzleGameConfigData();
                break;
            case 6:
                DifficultProbability.Instance.InitblockProbabilityData();
                break;
        }
    }

    private static void ChooseOffer()
    {
        BaseDifficult.Instance.InitBaseDifficult();
        BaseDifficult.Instance.InitDifficultType();
    }

    private static void EnterAndDeal() => Setting.Instance!.refreshAni();

    private void LeaveRound() => scene.curGameState = 3;

    /// <summary>The player may have opened it right after his last move.</summary>
    private static void CloseMenu() =>
        PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)?.Get<PopupMenu>()!.ClosePopupMenu();

    private static void OpenLastPage() => PopupManger.Instance.judgeShow(DudoZuza.SecondChance);
}
