using HotFixTag.EventSystem;
using IQ;
using Patio.Engine;
using Tools;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// In which order the game screen opens and changes its mode. The lists below are all there is to it; each step is one of the
/// methods at the end. How a round begins, goes on and ends is the matter of each <see cref="ModeScreen"/>.
/// </summary>
/// <remarks>
/// At the start: <see cref="Open"/>, <see cref="Start"/>, <see cref="ChangeModel"/>. As soon as the layout has put the tray
/// in place, still within the change, <see cref="ModeScreen.Begin"/>.
/// </remarks>
public sealed class RoundFlow(GameScene scene)
{
    /// <summary>The offer has chosen its plan for the round on that board; 0 is the usual one. None yet since the game screen has opened.</summary>
    private int? boardOfOffer;

    static RoundFlow() => StaticState.OnReset(() => StepTaken = null);

    /// <summary>Hears the name of each step right before it is taken.</summary>
    public static event Action<string>? StepTaken;

    /// <summary>The mode that is played.</summary>
    public ModeScreen Screen { get; private set; } = null!;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The game screen comes to life.</summary>
    public void Open() => Take(ReadSettings, CheckDay, MakeRoomForBanner, ReportScreen, StartSoundAndAds);

    /// <summary>Everything on the game screen is there.</summary>
    public void Start()
    {
        Take(EventDataManger.Instance.ShowGameScene, TellOfRound, ChooseBoardSize);

        // The records begin with the usual round, whatever the player was on. He may never have played it.
        if (Low.gameState != RoundStage.NewPlayer || High.sumPlaceBlockCount > 0) Take(OpenStartPage);

        // A level that was left for another scene isn't begun again, or lost tries would make it easier once more.
        High.isNewJourneyGame = false;
        ChangeModel(GameConfig.GameModel == GameConfig.UsualModel ? GameConfig.ClassicModel : GameConfig.GameModel);
    }

    /// <summary>Leaves the mode on screen as it is and brings another one, or another level of the same.</summary>
    public void ChangeModel(int model)
    {
        Take(EndLessons, CountWaitingPoints, CloseComboReward);
        GameConfig.GameModel = model;
        Take(ChooseBoardSize, SetMode, TakeUpOffer, TellOfMode, TakeUpRecord, ClearScreen, ObjectPool.ClearPoolObject, PrepareBed, LayOutScreen, ShowScores, CloseOldPopups);
    }

    /// <summary>The saved board and tray of the mode on screen. Who had nothing in the tray gets a new one.</summary>
    public void Restore()
    {
        Take(ShowTarget, RestoreBoard, LightStreak);
        if (ChessManager.Instance.readBottomArrRecord()) Take(LookForMoves);
        else Take(EmptyTray, Deal, TellOfReplay);
    }

    /// <summary>A new round or level in the mode on screen.</summary>
    public void Renew(bool isPlayAnimation)
    {
        Take(EndLessons, TellOfRestart, FreeTray, EndPackage, CheckDay);
        Screen.Renew(isPlayAnimation);
    }

    public void Restart()
    {
        Take(EndLessons, TellOfRestart, FreeTray, EndPackage, CheckDay);
        Screen.Restart();
    }

    public void ClearScreen()
    {
        Afterimage.Keep();
        ChessManager.Instance.ClearChessData();
        EffectManager.Withdraw();
        foreach (var flight in LayerManager.Instance.destroyAnimationLayer.GetAll<FlyEffect.FlyEffect>()) flight.LandAtOnce();
        ClearLayer(LayerManager.Instance.shadowBlockLayer, ObjectPool.recycleObj);

        // Tiles that still burst. All else in there is no matter of the pool, and stays.
        ClearLayer(LayerManager.Instance.EffectLayer, ObjectPool.recycleObj);
        RoundRules.Current.Tray.Clear();
        EventCenter.Broadcast(EventId.DestroyBlockGroup);
        ClearLayer(LayerManager.Instance.chessBoardBonusLayer, static mark => mark.Destroy());
    }

    /// <summary>What ads may do is counted by the day, and the day of a round is that on which it was begun or taken up.</summary>
    public void CheckAdsOfTheDay()
    {
        if (High.lastOpenTime.Date == Surroundings.Now.Date) return;
        High.lastOpenTime = Surroundings.Now;
        High.ResetESData();
    }

    internal static void Take(params ReadOnlySpan<Action> steps)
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
        IQManager.Instance.InitConfigData();
    }

    internal static void CheckDay() => TimeTools.CheckIsToday();

    private void MakeRoomForBanner() => LayerManager.MakeRoomForBanner(scene.Owner);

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
        PlatformBridge.Events?.Log("LoadingSceneTime", new Dictionary<string, object?>
        {
            ["loadingSceneTime"] = now - GameConfig.TSLoadingSceneTime,
            ["loadingTime"] = now - GameConfig.TSStartGameTime,
            ["RealtimeSinceStartup"] = (int)(DateTime.Now - System.Diagnostics.Process.GetCurrentProcess().StartTime).TotalMilliseconds,
        });
    }

    internal static void TellOfRound() => EventCenter.Broadcast(EventId.StartRound);

    private static void ChooseBoardSize()
    {
        GameConfig.chessRank = GameConfig.GameModel == GameConfig.NineModel ? 9 : 10;
        StartTables.DressFor(GameConfig.GameModel);
    }

    private void OpenStartPage() => scene.RecoverGamePage(0);

    /// <summary>Whatever begins takes their place.</summary>
    private void EndLessons()
    {
        if (scene.Guidance is { ActiveInTree: true } lessons) lessons.Get<Guidance>()!.Leave();
    }

    private static void CountWaitingPoints() => ScoreManager.Instance.AddWaitingScore();

    internal static void CloseComboReward() => EventCenter.Broadcast(EventId.CloseComboRotate);

    private void SetMode()
    {
        Screen = ModeScreen.For(GameConfig.GameModel, scene);
        var isClassic = Screen.Rules.Kind == PlayMode.Classic;
        if (isClassic) TakeUpBoard(GameConfig.OtherBoard);
        else BeginLevel(isBonus: Screen.Rules.Kind == PlayMode.Bonus);
        RoundState.Current.Enter(Screen.Rules);
    }

    /// <summary>A streak ends with its level. That of the classic round rests with it.</summary>
    private static void BeginLevel(bool isBonus)
    {
        if (isBonus)
        {
            // The first of these is told at the end of the round that waits from here on, on whatever board.
            RecordData.WakeRound(GameConfig.IsOtherBoard(GameConfig.ClassicModel) ? GameConfig.ClassicModel : 0);
            High.entranceEndLevel++;
            Low.sumClickBonus++;
            Low.oneDayEntranceBonusCount++;
        }

        RecordData.RestRound();
        EndStreak();
        (High.isInNormalGame, Low.gameState) = (false, RoundStage.Playing);
    }

    /// <summary>The classic round comes back from a level, or that of another board takes its place.</summary>
    private static void TakeUpBoard(int board)
    {
        if (RecordData.RestingForLevel is null)
        {
            if (board == RecordData.Board) return;
            RecordData.RestRound();
        }

        EndStreak();
        RecordData.WakeRound(board);
        GameConfig.ClassicModel = GameConfig.GameModel;
        StoredSettings.SetInt(GameConfig.LastBoard, board);
    }

    /// <summary>
    /// Each board has an offer of its own. It reads its plan by the mode that is played and by the round in the records: a moment
    /// earlier both could still be those of a level.
    /// </summary>
    private void TakeUpOffer()
    {
        if (Screen.Rules.Kind != PlayMode.Classic || boardOfOffer == RecordData.Board) return;
        boardOfOffer = RecordData.Board;
        RoundState.Current.Classic.Offer.GoOn();
    }

    private void TellOfMode() => scene.PostChangeModel();

    internal static void EndStreak() => RoundRules.Current.Streak.ChangeModel();

    private void TakeUpRecord() => Screen.TakeUp(GameConfig.GameModel);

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

    private static void ShowTarget() => EventCenter.Broadcast(EventId.BestScoreTargetDialog);

    private static void RestoreBoard() => ChessManager.Instance.readChessRecord();

    private static void LightStreak() => RoundRules.Current.Streak.Follow();

    /// <summary>The round may have been left without a move: then it ends now.</summary>
    private void LookForMoves()
    {
        var popups = PopupManger.Instance;
        if (popups.IsExistDialog(DudoZuza.SpecialCollection) is not null || popups.IsExistDialog(DudoZuza.NewSpecialCollection) is not null) return;
        RoundRules.Current.Tray.CountFitting();
        scene.Run(LookInTime());
    }

    /// <summary>Not before a moment can be had that may save the round: at the program's start that takes longer than a quick hand.</summary>
    private static IEnumerator<Wait> LookInTime()
    {
        yield return Wait.Seconds(0.6);
        var patience = Surroundings.Now.AddSeconds(3);
        yield return Wait.Until(() => PlatformBridge.isRewardVideoReady() || Surroundings.Now > patience);
        ChessManager.Instance.CheckGameOver(0);
    }

    private static void EmptyTray() => RecordData.BottomBlock = new string?[3];

    internal static void Deal() => ChessManager.Instance.creatWaitingGroup();

    internal static void TellOfReplay() => EventCenter.Broadcast(EventId.ReplayGame);

    private static void TellOfRestart() => EventCenter.Broadcast(EventId.StartReplayGame);

    private static void FreeTray() => EventCenter.Broadcast(EventId.SetClickGroupState, true);

    internal static void EndPackage() => ShopBlockPackageManager.Instance.BeginRound();
}
