using System.Globalization;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Plugins;
using static HotFixTag.Bonus.BonusUnlockType;

namespace Patio.Game;

/// <summary>
/// Journey as the rest of the game knows it: which map and level the player is at, how a level is entered, won and lost, and the
/// medals on the way. All of it stands in the record, so a restarted game goes on at the same place.
/// </summary>
public sealed partial class JourneyManager : MonoSingleton<JourneyManager>
{
    private const float secondsBetweenTurns = 1;

    /// <summary>It may come over the home screen: whoever goes on to Journey leaves there what has waited for a moment.</summary>
    private readonly Opening reminder = new(OpeningRank.Alert, DudoZuza.JourneyPopupUrge)
    {
        Page = DudoZuza.JourneyPopupHome,
        Seen = static () => High.isShowedUrgeDialog = true,
    };

    /// <summary>The level that is played has been celebrated.</summary>
    private bool isShowedWellDoneDialog;

    /// <summary>The map is entered from a won level: it shows the step.</summary>
    public bool IsOnSuccessClick { get; set; }

    /// <summary>The medal was looked at.</summary>
    public bool IsAwardPopupClick { get; set; }

    /// <summary>The level before was won: a good moment to ask for something.</summary>
    public bool IsSuccessjourneyPreRound { get; private set; }

    public JourneyStrategyManager Strategy { get; private set; } = null!;

    public JourneyAdData AdData { get; private set; } = null!;

    /// <summary>Seconds of play since the last Journey interstitial.</summary>
    public float AdTime { get; set; }

    public JourneyMap JourneyMap { get; private set; } = new([]);

    public JourneyLevelDataList LevelDatas { get; private set; } = new(new([]), "", High);

    public JourneyCalendar Calendar { get; private set; } = null!;

    public JourneyGoal Goal { get; private set; } = null!;

    /// <summary>The map that is open, or was the last; none before the first.</summary>
    public JourneyItem? CurrentJourneyItem => JourneyMap.journey.ElementAtOrDefault(Math.Max(High.journeyCurrentMap, 0));

    /// <summary>The level that is played.</summary>
    public LevelData? CurrentLevelData { get; private set; }

    /// <summary>A map that the table lacks counts as closed. Should it come back, the player goes on where he was.</summary>
    public bool IsJourneyOpen => High.isJourneyOpen && CurrentJourneyItem is not null;

    /// <summary>The number of the next level as the player reads it: along the whole way, or within its map where each stands alone.</summary>
    public int LevelNumber => 1 + (Strategy.IsJourneyMainLine ? LevelDatas.GetJourneyPassLevelIndex() : High.journeyLevel);

    /// <summary>The id of the next level, 0 for none.</summary>
    public int GetLevel() => Levels?.ElementAtOrDefault(High.journeyLevel)?.level_id ?? 0;

    /// <summary>Of the open map.</summary>
    public int LevelCount => Levels?.Count ?? 0;

    /// <summary>All levels of this map are won.</summary>
    public bool IsFinishedAllLevel => Levels is { Count: > 0 } levels && High.journeyLevel >= levels.Count;

    /// <summary>All levels of all maps are won. It lasts until the table has a new map.</summary>
    public bool IsComplete => High.journeyIsFinish && IsFinishedAllLevel;

    /// <summary>The level before this one brought a medal.</summary>
    public bool IsAwardNode => Medals.ContainsKey(High.journeyLevel - 1);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private IReadOnlyList<LevelData>? Levels => LevelDatas.GetJourneyMotifAllLevelData(GetCurrentMap())?.AllLevelDatas;

    private IReadOnlyDictionary<int, int> Medals { get; set; } = new Dictionary<int, int>();

    public override void OnSingletonInit()
    {
        Strategy = new(High, Low);
        Calendar = new(High, Surroundings.Clock, () => High.journeyCurrentMap < 0 ? null : CurrentJourneyItem, () => !Strategy.IsJourneyMainLine);
        Goal = new(High);

        // With a number in the record that no map can have, the way couldn't be shown.
        High.journeyLevel = Math.Clamp(High.journeyLevel, 0, JourneyItem.Most);
        InitMapData();
        AdData = new();
        AdTime = AdData.cooldown_time;
        SetJourneyBoxStatus();
        var score = ScoreManager.Instance;
        Listen<Action<int>>(call => score.SetCollectionCountEvent += call, call => score.SetCollectionCountEvent -= call, Collect);
        Listen<Action<string>>(call => RevenueReports.InterstitialPaid += call, call => RevenueReports.InterstitialPaid -= call, BeginPause);
        this.Listen(EventId.RefreshJourneyData, RefreshJourneyConfig);
        this.Listen(EventId.StartRound, HurryUp);
        this.Listen(EventId.CheckJourneyState, CheckJourneyState);
        this.Listen(EventId.JourneyOnCountdownEnd, static () => EventCenter.Broadcast(EventId.RefreshJourneyCountDownUI));
        Every(secondsBetweenTurns, secondsBetweenTurns, () => Calendar.Turn(IsFinishedAllLevel));

        // Not at once: the first picture needs the processor for itself.
        After(1, JourneyScenery.Prepare);
    }

    /// <inheritdoc cref="JourneyGoal.GetFuuuProgress"/>
    public int GetFuuuProgress(int fuuuTarget) => Goal.GetFuuuProgress(fuuuTarget);

    /// <inheritdoc cref="JourneyGoal.GetLevelProgress"/>
    public int GetLevelProgress() => Goal.GetLevelProgress();

    /// <summary>The index of the current map; the first one counts before it is open.</summary>
    public int GetCurrentMap() => Math.Max(GetCurrentMapId(), 0);

    /// <summary>The index of the current map, −1 before the first one.</summary>
    public int GetCurrentMapId() => High.journeyCurrentMap;

    /// <summary>Levels won on this map, which is also the next one to play.</summary>
    public int GetMapLevel() => High.journeyLevel;

    /// <summary>The map shows the player where he is. Next time it begins there, or one step before if he hasn't seen his medal yet.</summary>
    public void SetStartLevel() => High.levelWhenPlayButton = High.journeyLevel - (IsOnSuccessClick && IsAwardNode ? 1 : 0);

    /// <summary>The map has shown one step of several. It may do so while the player leaves it, who has seen them all then.</summary>
    public void SetAddStartLevel() => High.levelWhenPlayButton = Math.Min(High.levelWhenPlayButton + 1, High.journeyLevel);

    /// <summary>The medal of the level before this one, 0 for none.</summary>
    public int GetAwardId() => Medals.GetValueOrDefault(High.journeyLevel - 1);

    /// <summary>The id of that level, which was won last; 0 for none.</summary>
    public int GetWinLevel() => Levels?.ElementAtOrDefault(High.journeyLevel - 1)?.level_id ?? 0;

    /// <inheritdoc cref="JourneyGoal.GetTargetGap"/>
    public float GetTargetGap(int fuuuTarget) => Goal.GetTargetGap(fuuuTarget);

    /// <summary>The medals of a map: of each level that has one, by its place.</summary>
    public IReadOnlyDictionary<int, int> MedalsOf(int map) => JourneyMap.journey.ElementAtOrDefault(map) is { } item ? item.Medals(item.level_count, static _ => { }) : new Dictionary<int, int>();

    public string GetJourneyNameByIndex(int index) =>
        JourneyMap.journey.FirstOrDefault(map => map.journey_id == index) is { } map ? Owner.Stage.Texts.Get(map.journey_name) : "";

    public void SetJourneyBoxStatus()
    {
        const string builtIn = """{"journey_gift_box_enabled":"false"}""";
        var text = PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_STRATEGY, "journey_gift_box_strategy", builtIn);
        GameConfig.JourneyGiftBoxEnabled = RemoteText.Read(
            nameof(JourneyManager), text, builtIn, static plan => HotFixTag.LitJsonTool.GetBoolValue(plan, "journey_gift_box_enabled", GameConfig.JourneyGiftBoxEnabled));
    }

    /// <summary>
    /// Enters the level at the player's place, anew or as it was left. False if there is none: the levels can't be read, or
    /// all of them are won.
    /// </summary>
    /// <param name="isNeedRefreshData">A level that was begun is begun again.</param>
    /// <param name="isInsertBonusList">The list of bonus levels opens over it: nobody could read its goal.</param>
    public bool EntranceGame(bool isNeedRefreshData, bool isInsertBonusList = false)
    {
        if (!InitDataOver) InitMapData();
        isShowedWellDoneDialog = false;
        if (IsFinishedAllLevel || Levels is not { Count: > 0 } levels) return false;
        var level = levels.ElementAtOrDefault(GetLevel()) ?? levels[0];
        CurrentLevelData = level;
        GameConfig.JourneySwitch = 1;
        if (High.lastJourneyLevel != High.journeyLevel) PlatformBridge.SetCustomUserPropertyLevel("journey_sum_pass_levels", High.journeyTotalSuccessCount);
        High.isNewJourneyGame = isNeedRefreshData || High.lastJourneyLevel != High.journeyLevel;
        if (High.isNewJourneyGame)
        {
            RecordData.resetJourneyData();
            High.reviveCountRound = 0;
            LayBoard(level);
        }

        High.lastJourneyLevel = High.journeyLevel;
        Goal.Set(level);
        High.hasOpenJourneyGuide = true;
        DataStorage.setHdata();
        GameScene.Instance.ChangeGameModel(level.IsScore ? GameConfig.JourneyScoreModel : GameConfig.JourneyJewelModel);

        // How hard the level is has been settled only now.
        if (High.isNewJourneyGame) EventDataManger.Instance.JourneyLevelStart();
        GameScene.curGameState = High.journeyPlaceCount < 1 ? Whereabouts.BetweenRounds : Whereabouts.JourneyLevel;
        if (!High.isNewJourneyGame || isInsertBonusList) return true;
        PopupManger.Instance.judgeShow(DudoZuza.RateUs);
        if (!PopupManger.Instance.ShowRateUs) PopupManger.Instance.show(DudoZuza.JourneyPopupTarget);
        return true;
    }

    /// <summary>The goal is met: the next level is due, and a medal may be won. To be called once for each won level.</summary>
    public void WinLevel()
    {
        if (Medals.TryGetValue(High.journeyLevel, out var medal))
        {
            if (!Low.JourneyAwardsDictionary.TryGetValue(GetCurrentMap(), out var won)) won = Low.JourneyAwardsDictionary[GetCurrentMap()] = [];
            won.Add(new() { [medal] = Surroundings.Now.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture) });
        }

        High.journeyLevel++;

        // These two look back at the won level, and count the win themselves.
        var events = EventDataManger.Instance;
        if (IsAwardNode) events.JourneyMedalClaim();
        if (IsFinishedAllLevel) events.JourneyComplete("complete");

        High.journeyTotalSuccessCount++;
        High.oneDayJourneyLevelCount++;
        High.round_all_count++;
        BonusTasks.Count(JourneyRoundCount);
        High.journeyContinuousWinCount++;
        (High.journeyLoseCount, IsSuccessjourneyPreRound) = (0, true);
        events.SendJourneyLevel(High.journeyTotalSuccessCount);
        events.JourneyLevelWin();
        High.reviveCountRound = 0;
        if (High.journeyLevel == 1) PlatformBridge.LogAppEvent("journeylevel_1st_over");
        ReportBanners();
        PlatformBridge.SetCustomUserPropertyLevel("journey_pass_level", High.journeyTotalSuccessCount);
        if (IsFinishedAllLevel) FinishMap();
        DataStorage.setHdata();
        DataStorage.setLdata();
    }

    /// <summary>Nothing fits any more, and nobody saves the level.</summary>
    public void LoseLevel()
    {
        JourneyFail();
        EventDataManger.Instance.JourneyLevelLose();
    }

    /// <summary>Counts a lost or abandoned try. The level begins anew when it is entered next.</summary>
    public void JourneyFail()
    {
        High.lastJourneyLevel = High.journeyLevel - 1;
        High.journeyTotalFailCount++;
        High.journeyLoseCount++;
        High.round_all_count++;
        (High.journeyContinuousWinCount, IsSuccessjourneyPreRound) = (0, false);
        if (RoundState.Current.Mode is JourneyMode level) level.Offer.EndRound();
        ReportBanners();
        DataStorage.setHdata();
    }

    /// <summary>Whether an interstitial may come at this place. Ads hear of it if not.</summary>
    public bool DisplayAd(eJourneyInterstitial type)
    {
        var reason = !AdData.JourneyInterstitials.Contains(type) ? "switch_off"
            : High.journeyTotalSuccessCount < AdData.first_show_level ? "new_protect"
            : AdTime < AdData.cooldown_time ? "cool_time" : null;
        if (reason is not null) (PlatformBridge.Ads as AppLovinMediationAdapter)?.Tell(AdStep.Refused, AdType.Interstitial, $"{type}", reason);
        return reason is null;
    }

    /// <summary>Lets an interstitial come at this place, if it may, and tells whether one does.</summary>
    /// <param name="entrance">As reports know the place.</param>
    public bool OfferAd(eJourneyInterstitial place, string entrance) =>
        PlatformBridge.isInterstitialReady() && DisplayAd(place) && PlatformBridge.Ads?.ShowInterstitialAds($"{place}", entrance, place) == true;

    /// <summary>Reminds the player of a map that closes within a day.</summary>
    public void HurryUp()
    {
        if (!IsFinishedAllLevel && Calendar.IsNeedShowUrgeDialog) PopupManger.Instance.Gate.Ask(reminder);
    }

    protected override void OnStep() => AdTime += Time.StepTime;

    private void BeginPause(string placement)
    {
        if (Enum.TryParse<eJourneyInterstitial>(placement, out _)) AdTime = 0;
    }

    /// <summary>What the level asked for has arrived at its goal: if that was all, it is celebrated.</summary>
    private void CheckJourneyState()
    {
        if (isShowedWellDoneDialog || !Goal.IsMet) return;
        isShowedWellDoneDialog = true;
        PopupManger.Instance.ShowUnasked(DudoZuza.JourneyPopupWellDone);
    }

    private static void ReportBanners()
    {
        PlatformBridge.LogAppEvent("banner_show_journey", High.journeyShowBannerCount);
        High.journeyShowBannerCount = 0;
    }

    private static void LayBoard(LevelData level)
    {
        foreach (var (x, y, code) in LevelCells.Read(level.level_init)) High.journeyChessData[x, y] = code;
    }

    private void Collect(int code)
    {
        if (GameScene.Instance is not { IsJourney: true } || RoundState.Current.Mode is not JourneyMode mode) return;
        if (High.journeyNeedCollections.ContainsKey((ZaroRivi.Block.eBlockAddition)(code - 100))) mode.Harvest.Add((ZaroRivi.Block.eBlockAddition)(code - 100));
        Goal.Collect(code);
    }

    private void RefreshJourneyConfig()
    {
        Strategy = new(High, Low);
        InitMapData();
        AdData = new();
        AdTime = AdData.cooldown_time;
        SetJourneyBoxStatus();
    }
}
