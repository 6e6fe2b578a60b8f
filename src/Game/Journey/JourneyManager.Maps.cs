using HotFixTag.Journey;
using Patio.Engine;

namespace Patio.Game;

// Which maps there are, and how one follows the other.
public sealed partial class JourneyManager
{
    private const string shippedMaps = "JourneyPara";
    private const string shippedLevels = "JourneyLevel";
    private const string tablesBuiltIn = $$"""{"event_config": "{{shippedMaps}}", "level_config": "{{shippedLevels}}"}""";

    /// <summary>Maps and levels could be read.</summary>
    public bool InitDataOver { get; private set; }

    /// <summary>The next map may be opened, and its levels are there.</summary>
    public bool IsNeedOpenJourney => High.isNeedOpenJourney && LevelDatas.Has(High.journeyCurrentMap + 1);

    /// <summary>Between two maps: the next one may be opened, or will be when the break is over.</summary>
    public bool IsMapDue => Strategy.IsJourneyOpen && !IsJourneyOpen && !High.journeyIsFinish && LevelDatas.Has(High.journeyCurrentMap + 1);

    /// <summary>The last page of a classic round has a button for Journey: it is wanted there, and there is a map to play or to wait for.</summary>
    public bool GameOverEntranceIconState => (IsJourneyOpen || IsMapDue) && ZaroRivi.TrafficControl.GetIconSwitch().Contains("journey");

    /// <summary>The calendar knows that all levels of the map are won.</summary>
    private static bool IsMapOver => High.isNeedOpenJourney || High.isInIntergal || High.journeyIsFinish;

    /// <summary>Opens the map that is due, or closes the one that is open.</summary>
    public void SetJourneyOpenStatus(bool isOpen)
    {
        if (!isOpen)
        {
            (High.isJourneyOpen, Calendar.IsEndUntold) = (false, false);
            return;
        }

        if (High.isJourneyOpen || !IsNeedOpenJourney) return;
        (High.isJourneyOpen, High.isNeedOpenJourney, High.journeyFinishAnimation) = (true, false, false);
        High.journeyCurrentLevelOpenTime = Surroundings.Now;
        GotoNextJourney();
    }

    /// <summary>Closes the map whose levels are all won, and tells whether it did. Where a time is set it stays open until that is up.</summary>
    public bool CloseFinishedMap()
    {
        if (!High.isJourneyOpen || !IsFinishedAllLevel || !IsMapOver) return false;
        SetJourneyOpenStatus(false);
        return true;
    }

    /// <summary>Opens the first map for who may play Journey and hasn't been there. Later ones are told of before they open.</summary>
    public void BeginFirstMap()
    {
        if (High.journeyCurrentMap < 0 && Strategy.IsJourneyOpen) OpenNextMap();
    }

    /// <summary>Opens the next map now. Whoever calls this tells the player of it.</summary>
    public void OpenNextMap()
    {
        High.isNeedOpenJourney = true;
        SetJourneyOpenStatus(true);
    }

    /// <summary>Opens any map at its first level, whatever the player has reached. False if there is none.</summary>
    public bool OpenMap(int map)
    {
        if (!LevelDatas.Has(map)) return false;
        High.journeyCurrentMap = map - 1;
        (High.isJourneyOpen, High.isInIntergal, High.journeyIsFinish) = (false, false, false);
        OpenNextMap();
        return true;
    }

    /// <summary>Opens the next map if its time has come. True if it did, and the player is to be told.</summary>
    public bool OpenDueMap()
    {
        if (Strategy.IsJourneyOpen && !High.isJourneyOpen && !High.isInIntergal && !High.journeyIsFinish) High.isNeedOpenJourney = true;
        if (!IsNeedOpenJourney) return false;

        // Whoever left right after the last level of a map hasn't seen it close.
        CloseFinishedMap();
        if (IsJourneyOpen) return false;
        SetJourneyOpenStatus(true);
        return true;
    }

    /// <summary>Maps that can't be read leave those that were there, or else bring the shipped ones.</summary>
    private void InitMapData()
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_LEVEL_DESIGN, "base_config", tablesBuiltIn);
        var (maps, levels) = OfferChoice.JourneyTables() ?? RemoteText.Read(nameof(JourneyManager), text, tablesBuiltIn, static files =>
            (HotFixTag.LitJsonTool.GetStringValue(files, "event_config", shippedMaps), HotFixTag.LitJsonTool.GetStringValue(files, "level_config", shippedLevels)));
        if (!Take(maps, levels) && !InitDataOver) Take(shippedMaps, shippedLevels);
    }

    private bool Take(string maps, string levels)
    {
        var old = (JourneyMap, LevelDatas);
        try
        {
            JourneyMap = JourneyMap.Read(Assets.Text(maps));
            LevelDatas = new(JourneyMap, $"{levels}/{JourneyLevelDataList.levelName}{{0}}", High);
            FindMedals();
        }
        catch (Exception exception) when (exception is IOException or System.Text.Json.JsonException)
        {
            Log.Error(exception);
            (JourneyMap, LevelDatas) = old;
            return false;
        }

        High.journeyTotalLevelNum = LevelDatas.Total;
        LevelDatas.GetJourneyPassLevelIndex();
        InitDataOver = true;

        // Who had come to the end finds that it goes on.
        if (High.journeyIsFinish && CurrentJourneyItem is { IsLast: false }) (High.journeyIsFinish, High.isNeedOpenJourney) = (false, true);

        // The map may have fewer levels by now than he has won.
        if (IsFinishedAllLevel && !IsMapOver) Calendar.Finish();
        return true;
    }

    private void FindMedals() => Medals = CurrentJourneyItem?.Medals(Levels?.Count ?? 0, exception => PlatformBridge.Events?.Log("JourneyException", new Dictionary<string, object?>
    {
        ["Condition"] = exception.Message,
        ["stackTrace"] = exception.StackTrace,
        ["rewardNode"] = CurrentJourneyItem?.reward_node,
    })) ?? [];

    private void GotoNextJourney()
    {
        High.journeyCurrentMap++;
        (High.journeyLevel, High.lastJourneyLevel, High.levelWhenPlayButton, High.journeyRoundsPlayed) = (0, -1, 0, 1);
        FindMedals();
        LevelDatas.GetJourneyPassLevelIndex();
        Calendar.Open();
        DataStorage.setHdata();
    }

    private void FinishMap()
    {
        if (GetCurrentMap() == 0) PlatformBridge.LogAppEvent("journeylevel_1st_theme_over");
        if (GetCurrentMap() < 5) PlatformBridge.logAFEvent($"journey_{GetCurrentMap() + 1}st_theme", null, logFB: true);
        Calendar.Finish();
    }
}
