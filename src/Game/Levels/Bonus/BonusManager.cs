using System.Text.Json;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using Plugins;
using Tools;

namespace HotFixTag.Bonus;

/// <summary>Where the player comes back to from a bonus level.</summary>
public enum BonusReturn
{
    Home,
    Classic,
    Journey,

    /// <summary>Straight to the piece in mind: the level came in the middle of a classic round.</summary>
    Round,
}

/// <summary>
/// Bonus levels as the rest of the game knows them: whether there are any, which of them are open today, and how one is entered
/// and left.
/// </summary>
public sealed partial class BonusManager : MonoSingleton<BonusManager>
{
    /// <summary>Turns fly to their tool before anything lies over it.</summary>
    private const float secondsToSeeTurns = 2.2f;

    /// <summary>As the plan of interstitials knows these levels.</summary>
    private const string adPlacement = "bonusround";

    private float _runningTime;

    /// <summary>The level was chosen in the list, which opens again afterwards.</summary>
    private bool isFromList;

    /// <summary>The list is about to open again.</summary>
    private Routine? list;

    static BonusManager() => StaticState.OnReset(() => IsThere = false);

    /// <summary>The tables are read. Who only wants to report something doesn't make them be read while the program starts.</summary>
    public static bool IsThere { get; private set; }

    public BonusSettings Settings { get; private set; } = null!;

    public BonusDay Day { get; private set; } = null!;

    /// <summary>There are bonus levels today.</summary>
    public bool Switch => (Settings.TotalSwitch || High.isOpenedBouns || High.firstShowBonus) && Day.IsPossible;

    /// <summary>The level that is played, or is to be entered.</summary>
    public LevelData? CurrentLevelData { get; set; }

    public BonusReturn isBackHome { get; set; }

    /// <summary>The task that was finished last, by its slot.</summary>
    public int bonusTaskIndex { get; set; }

    /// <summary>The task that was finished last, with its level as long as that waits: it may be won by now, or a new day have begun.</summary>
    public CurrentBonusItemData? Finished =>
        Day.UnderwayItemData.ElementAtOrDefault(bonusTaskIndex) is { ItemData.UnlockState: BonusUnlockState.Ready } item ? item : null;

    /// <summary>The player is being told of a finished task.</summary>
    public bool UnlockPopupTag { get; set; }

    /// <summary>Seconds of play in bonus levels since their last interstitial.</summary>
    public float AdTime { get; set; }

    /// <summary>The level's clock runs.</summary>
    public bool RunningTag { get; private set; }

    /// <summary>Whole seconds in this level.</summary>
    public int RunningTime => (int)_runningTime;

    /// <summary>There is something to learn about tasks. In some days the first level is open from the start.</summary>
    public bool CompleteGuide => Settings.Design.unLockDegree is not [[100, ..], ..];

    /// <summary>For who is to be led to his first level.</summary>
    public BonusFirstWay? FirstWay { get; private set; }

    /// <summary>What a way to the levels counts down to. A countdown shows a second more than there is, which here would be too many.</summary>
    public static DateTime NextList => High.BonusRefreshDataTime.AddSeconds(-1);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public override void OnSingletonInit()
    {
        Read();
        IsThere = true;
        Listen<Action<string>>(call => RevenueReports.InterstitialPaid += call, call => RevenueReports.InterstitialPaid -= call, BeginPause);
        this.Listen(EventId.ClickBlockGroup, () => list?.Stop());
        Listen(call => TimeTools.DayReset += call, call => TimeTools.DayReset -= call, EventDataManger.Instance.BonusUnlockState);

        // A first visit that was left unfinished isn't led anew. Who still waits for his, and whom the settings lead no longer,
        // must get his levels all the same: at 0 they are hidden.
        var isLed = !High.isOpenedBouns && High.BonusGuideSuccessIds.Count == 0 && EventDataManger.Instance.LeadsToBonus();
        High.BonusGuideState = isLed ? 0 : BonusFirstWay.Finished;
        if (isLed) FirstWay = Owner.Add<BonusFirstWay>();
    }

    /// <summary>Other settings have come. They matter only as long as there are no levels: the player may be in one.</summary>
    public void RefreshBonusData()
    {
        if (!Switch) Read();
    }

    /// <summary>Gives the day its levels if it has none yet.</summary>
    public void InitBonusData()
    {
        if (!Switch || !Day.IsOver) return;
        if (High._BonusItemDatas.Count > 0)
        {
            SendBonusEvents.SendBonusPreDayFinishItemCount();
            SendBonusEvents.SendBonusPreDayFinishPorgressCount();
        }

        var collected = LevelCollection.IsThere ? LevelCollection.Load().Won : [];
        Day.Draw();
        BonusTasks.Settle();

        // Who has won two of the collection's three needn't win them again tomorrow.
        High.SuccessLevelID.AddRange(collected);
        DataStorage.setHdata();
        EventCenter.Broadcast(EventId.SetTopButtonCircleProgressState);
        EventCenter.Broadcast(EventId.CheckButtonState);
    }

    /// <summary>1 if the way to the levels is to be seen. Who has seen it once keeps it.</summary>
    public int GetBonusEntranceState()
    {
        if (!Switch || High.BonusGuideState == 0 || !(isBonusOpenByCondition() || High.firstShowBonus)) return 0;
        High.isOpenedBouns = true;
        return 1;
    }

    public bool isBonusOpenByCondition() => Settings.unlock_condition.All(static condition => condition.Name switch
    {
        "round" => High.sumCount + High.journeyTotalSuccessCount >= condition.Value,
        "session" => Low.sessionCount >= condition.Value,
        "best_original_score" => High.oldBestScore >= condition.Value,
        _ => true,
    });

    public int GetBonusTotalCount() => Day.CurrentItemDatas.Count;

    public int GetBonusFinishCount() => Day.Count(BonusUnlockState.Finish);

    /// <summary>Levels that wait to be played.</summary>
    public int CheckRedTipsTxt() => Day.Count(BonusUnlockState.Ready);

    /// <summary>What a way to the levels says on its badge: how many can be played, or "!" to who hasn't looked today. None if there is no news.</summary>
    public string? GetBadge() => CheckRedTipsTxt() is > 0 and var ready ? $"{ready}" : TimeTools.isToday(High.clickBonusTime) ? null : "!";

    /// <summary>Whether a way to the levels is marked because all of the day are won, which the settings must want.</summary>
    public bool ShowsAllWon() => EventDataManger.Instance.HasBonusLooks() && GetBonusFinishCount() == GetBonusTotalCount();

    /// <summary>Remembers where the player is, to bring him back there, and closes what he leaves. Gives the name that reports have for it.</summary>
    public string ChooseReturn()
    {
        var popups = PopupManger.Instance;
        isFromList = popups.IsExistDialog(DudoZuza.PopupBonusEntrance) is not null;
        if (popups.IsExistDialog(DudoZuza.JourneyPopupHome) is { } home)
        {
            isBackHome = BonusReturn.Home;
            home.Get<BasePopup>()!.ClosePopup();
            return "homepage_icon";
        }

        var isJourney = GameScene.Instance.IsJourney || popups.IsExistDialog(DudoZuza.JourneyPopupMain) is not null;
        isBackHome = isJourney ? BonusReturn.Journey : BonusReturn.Classic;
        if (popups.IsExistDialog(DudoZuza.GameOverDialog) is not null) return "endgame_icon";
        return isJourney ? "journey_after_exit_bonus_level" : "classic_after_exit_bonus_level";
    }

    /// <summary>Plays <see cref="CurrentLevelData"/> from its beginning. What lies over the board goes.</summary>
    public void EntranceBonusGame()
    {
        if (CurrentLevelData is not { } level) return;
        SendBonusEvents.SendBonusLevelStart();
        GameScene.Instance.ChangeGameModel(GameConfig.BonusModel);
        PopupManger.Instance.show(DudoZuza.PopupBonusTarget);
        EventCenter.Broadcast(EventId.CloseBonusPopup);
        StartRunningTime();
        if (!High.BonusIdLevels.TryGetValue(level.id, out var plays)) PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "level_start");
        High.BonusIdLevels[level.id] = plays + 1;
        foreach (var popup in new[] { DudoZuza.PreventClickPopup, DudoZuza.GameOverDialog, DudoZuza.JourneyPopupSuccess, DudoZuza.JourneyPopupWellDone })
            PopupManger.Instance.recyclePopLayer(popup);
    }

    /// <summary>The level on screen is won. True if its jars are still full: they are for the first time only.</summary>
    public bool SetCurrentItemFinish()
    {
        var level = CurrentLevelData!;
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "level_pass");
        if (!High.BonusIdSuccessLevels.TryGetValue(level.id, out var wins)) CountFirstWin();
        High.BonusIdSuccessLevels[level.id] = wins + 1;
        var isFirst = !High.SuccessLevelID.Contains(level.id);
        High.SuccessLevelID.Add(level.id);
        Day.Finish(level.id);
        StopRunningTime();
        InitBonusData();
        DataStorage.setHdata();
        EventCenter.Broadcast(EventId.PlayReadyAnimation, false);
        return isFirst && Settings.RewardSwitch;
    }

    /// <summary>The level's clock begins anew.</summary>
    public void StartRunningTime() => (_runningTime, RunningTag) = (0, true);

    public void StopRunningTime() => RunningTag = false;

    /// <summary>Whether an interstitial may come at this place.</summary>
    public bool DisplayAd(eBonusInterstitial place) =>
        Settings.Ads.BonusInterstitials.Contains(place) && Low.sumClickBonus >= Settings.Ads.first_show_level && AdTime >= Settings.Ads.cooldown_time;

    /// <summary>Shows an interstitial if one may come here. False if none does.</summary>
    public bool OfferAd(eBonusInterstitial place)
    {
        if (!Settings.IntersitialSwitch || !PlatformBridge.isInterstitialReady() || !DisplayAd(place)) return false;
        return PlatformBridge.Ads?.ShowInterstitialAds(adPlacement, "bonus_round") == true;
    }

    /// <summary>Leaves the level for where the player has come from. Turns that he has won arrive there.</summary>
    public void ExitBonusGame(int openedJars = 0, int turns = 0)
    {
        StopRunningTime();
        GameScene.Instance.ChangeNormalGame();

        // Who had lost the level was on no round.
        GameScene.Instance.EnterRound(GameConfig.GameModel);
        SendBonusEvents.BonusRoundEsData(openedJars, turns);
        DataStorage.setLdata();
        var target = isBackHome;
        isBackHome = BonusReturn.Home;
        switch (target)
        {
            case BonusReturn.Classic when PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null:
                break;
            case BonusReturn.Classic:
            case BonusReturn.Journey when JourneyManager.Instance.EntranceGame(isNeedRefreshData: false, isInsertBonusList: isFromList):
                ShowTurns();
                if (isFromList) list = Run(BringList(RoundState.Current.Here(ShowList)));
                break;
            case BonusReturn.Round:
                ShowTurns();
                break;
            default:
                GameScene.curGameState = Whereabouts.BetweenRounds;
                PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
                break;
        }
    }

    protected override void OnStep()
    {
        // The menu leads home, too, and from there to another mode.
        if (!RunningTag || RoundState.Current.Mode.Kind != PlayMode.Bonus) return;
        _runningTime += Time.StepTime;
        AdTime += Time.StepTime;
    }

    private void BeginPause(string placement)
    {
        if (placement == adPlacement) AdTime = 0;
    }

    private static void ShowTurns()
    {
        if (RoundState.Current.Turns.Coming is > 0 and var turns) EventCenter.Broadcast(EventId.GetBonusBoxRotate, turns);
    }

    /// <summary>Once his turns have arrived, and the card that names a goal has left by itself. Who presses anything before wants to play on.</summary>
    private static IEnumerator<Wait> BringList(Action show)
    {
        var presses = Stage.Current.Pointer.Presses;
        yield return Wait.Seconds(RoundState.Current.Turns.Coming > 0 ? secondsToSeeTurns : 0);
        yield return Wait.Until(static () => !PopupManger.ShowLayer.Any(static popup => PopupManger.Instance.IsStaying(popup.Key) && popup.Value.Get<InPassing>() is not null));
        if (Stage.Current.Pointer.Presses == presses) show();
    }

    /// <summary>Who has begun to turn pieces or opened something meanwhile wants to go on with that.</summary>
    private static void ShowList()
    {
        if (GameScene.Instance.GameRotateGuideStart || BlockGroupRotate.Instance is { rotateSwitch: true } || PopupManger.Instance.IsAnyStaying()) return;
        PopupManger.Instance.ShowUnasked(DudoZuza.PopupBonusEntrance);
    }

    private static void CountFirstWin()
    {
        High.bonusGameLevels++;
        if (High.isAddPlayDays) return;
        High.isAddPlayDays = true;
        High.bonusGamePlayDays++;
    }

    private void Read()
    {
        Settings = new(Settings);
        var (levels, tasks) = ReadTables();

        // A source of its own: the pieces of a round must not depend on when the day's levels are drawn.
        Random random = new((int)(Surroundings.Now.Ticks / TimeSpan.TicksPerDay));
        Day = new(High, levels, tasks, Settings.Design, Surroundings.Clock, random) { JourneyLevelsLeft = JourneyLevelsLeft };
        AdTime = Settings.Ads.cooldown_time;
    }

    private static int JourneyLevelsLeft() =>
        JourneyManager.Instance is { IsJourneyOpen: true, CurrentJourneyItem: { } map } journey ? map.level_count - journey.GetMapLevel() : 0;

    /// <summary>Without its tables the game has no bonus levels, but all else.</summary>
    private static (BonusAllLevelData Levels, BonusUnlockDatas Tasks) ReadTables() =>
        (Json.FindTable(BonusAllLevelData.Load) ?? new([]), Json.FindTable(BonusUnlockDatas.Load) ?? new([]));
}
