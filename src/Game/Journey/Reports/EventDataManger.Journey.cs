using ResourceTools;
using ZaroRivi;
using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>The player's way through the maps of Journey.</summary>
public sealed partial class EventDataManger
{
    private static JourneyManager Journey => JourneyManager.Instance;

    private static (string, object) LevelDesign => ("journey_level_design_case", PlatformBridge.GetDoubleToTestNow(GameConfig.JOURNEY_LEVEL_DESIGN, "case", 1));

    /// <summary>The guide shows for a map so many after the current one.</summary>
    public void JourneyGuideShow(int addNum) => Events?.Log("JourneyGuideShow", OnTheWay(
        ("JourneyID", addNum + Journey.GetCurrentMapId()), ("JourneyCurrentLevelID", Journey.GetMapLevel()), LevelDesign));

    public void JourneyGuideClick() => Events?.Log("JourneyGuideClick", OnTheWay(("JourneyID", Journey.GetCurrentMap()), LevelDesign));

    public void JourneyGuideClose() => Events?.Log("JourneyGuideClose", OnTheWay(
        ("JourneyID", Journey.GetCurrentMap()), ("JourneyCurrentLevelID", Journey.GetMapLevel()), LevelDesign));

    public void JourneySceneShow(string entrance) => Events?.Log("JourneySceneShow", OnTheWay(
        ("JourneyID", MapInView), ("JourneyCurrentLevelID", Journey.GetMapLevel()), ("JourneyEntrance", entrance)));

    public void JourneyLevelStart() => Events?.Log("JourneyLevelStart", new Dictionary<string, object?>(OnTheWay(LevelDesign))
    {
        ["JourneyID"] = Journey.GetCurrentMap(),
        ["JourneyEntrance"] = GameConfig.JourneySceneShow,
        ["JourneyCurrentLevelID"] = Journey.GetMapLevel(),
        ["DieComplexity"] = (int)Tool.getWeightValue(High.journeyChessData),
        ["StepBeforeDieComplexity"] = (int)High.journeyStepBeforeDieComplexity,
        ["JourneyLevelID"] = Journey.GetLevel(),
        ["LevelDegree"] = High.journeyLevelDegree,
        ["SumJourneyRoundCount"] = High.journeyTotalSuccessCount + High.journeyTotalFailCount,
        ["traffic_control_case"] = TrafficControl.GetTrafficControlCase(),
        ["if_holder_exist"] = Word(GameUITopicData.if_holder_exist),
    });

    /// <summary>To be called when the player has left the won level, but before the win is counted.</summary>
    public void JourneyMedalClaim() => Events?.Log("JourneyMedalClaim", OnTheWay(
        ("JourneyLevelID", Journey.GetWinLevel()), ("JourneyCurrentLevelID", Journey.GetMapLevel() - 1),
        ("JourneyTotalPass", High.journeyTotalSuccessCount + 1), ("MedalID", Journey.GetAwardId()), LevelDesign));

    /// <summary>A map has come to its end: "complete" when its last level is won, "timeup" when its days are over.</summary>
    /// <inheritdoc cref="JourneyMedalClaim"/>
    public void JourneyComplete(string reason) => Events?.Log("JourneyComplete", OnTheWay(
        ("JourneyID", Journey.GetCurrentMap()), ("JourneyCurrentLevelID", Journey.GetMapLevel() - 1),
        ("JourneyTotalPass", High.journeyTotalSuccessCount + 1), ("PlayDays", PlayDays()), ("Reason", reason), LevelDesign));

    public void JourneyLevelWin()
    {
        Events?.Log("JourneyLevelWin", CreateJourneyData("success"));
        LogQxJourneyLevel("success");
        EndTry(isWon: true);
        JourneyGameOver(1);
    }

    public void JourneyLevelLose()
    {
        Events?.Log("JourneyLevelLose", CreateJourneyData("fail"));
        LogQxJourneyLevel("fail");
        EndTry(isWon: false);
        JourneyGameOver(0);
    }

    public void JourneyLevelRestart()
    {
        Events?.Log("JourneyLevelRestart", CreateJourneyData("restart"));
        LogQxJourneyLevel("");
        EndTry(isWon: false);
        JourneyGameOver(0);
    }

    /// <summary>The measures of a level for the services, and the day's count of levels.</summary>
    /// <param name="flag">"success", "fail", or empty for a level that was begun anew.</param>
    public void LogQxJourneyLevel(string flag)
    {
        PlatformBridge.LogAppEvent("journeylevel");
        PlatformBridge.LogAppEvent("journeylevel_time", High.journeyGameTime);
        PlatformBridge.LogAppEvent("journeylevel_eliminate", High.journeyEliminateNumber);
        PlatformBridge.LogAppEvent("journeylevel_move", High.journeyPlaceCount);
        PlatformBridge.LogAppEvent("journeylevel_rotate_use", High.journeyRotateUserCount);
        if (flag == "success") PlatformBridge.LogAppEvent("journeylevel_pass");
        if (flag == "fail") PlatformBridge.LogAppEvent("journeylevel_lose_progress", Journey.GetLevelProgress());
        StatisticsDatas.StatisticsDatas.Instance.AddJourneylevelData();
    }

    /// <summary>Counts the levels that a player fails again and again, for a lost one (0) or a won one (1).</summary>
    public void JourneyGameOver(int state)
    {
        var level = $"{Journey.GetCurrentMap()}_{Journey.GetLevel()}";
        if (state == 0 && !High.journeyFailReplayList.Contains(level))
        {
            High.journeyFailReplayList.Add(level);
        }
        else if (state == 0)
        {
            High.journeyFailReplayLevelCount++;
            PlatformBridge.SetCustomUserProperty("like_hard_journey", (double)((float)High.journeyFailReplayLevelCount / High.journeyFailReplayList.Count));
        }

        SendRoundAllEvent();
    }

    public void SendJourneyLevel(int levelCount)
    {
        Fire("journeylevel", AF);
        if (levelCount is 1 or 5 or 10 or 20 or 50) Fire($"journey_{levelCount}st_over", AF);
    }

    /// <summary>404 stands for no map, since all have been won, and 102 for maps that are still on their way here.</summary>
    private static int MapInView => High switch
    {
        { journeyIsFinish: true } or { journeyCurrentMap: 404 } => 404,
        _ when AssetBundlesManager.CheckIsDownloadGroup("Journey") => 102,
        _ => High.journeyCurrentMap,
    };

    static partial void AddJourney(Dictionary<string, object?> report) => report["IfJourneyIconExist"] = Word(Journey.GameOverEntranceIconState);

    /// <summary>Counts the tries at one level, and begins anew with what each of its moves has gathered.</summary>
    private static void EndTry(bool isWon)
    {
        High.journeyRoundsPlayed = isWon ? 1 : High.journeyRoundsPlayed + 1;
        High.journeyEliminateGoalSequence.Clear();
    }

    /// <summary>How far the player has come in all of Journey, and what else a report says.</summary>
    private static Dictionary<string, object?> OnTheWay(params ReadOnlySpan<(string Key, object Value)> own)
    {
        Dictionary<string, object?> report = new()
        {
            ["JourneyStrategy"] = Journey.Strategy.GetOpenWayAndValue,
            ["JourneyTotalPass"] = High.journeyTotalSuccessCount,
            ["JourneyTotalFailure"] = High.journeyTotalFailCount,
        };
        foreach (var (key, value) in own) report[key] = value;
        return report;
    }

    /// <summary>Begun days since the map was opened, but no more than it had.</summary>
    private static int PlayDays()
    {
        var days = (int)Math.Ceiling((Surroundings.Now - High.journeyCurrentLevelOpenTime).TotalDays);
        return Journey.CurrentJourneyItem is { last_time: > 0 and var limit } ? Math.Min(limit, days) : days;
    }
}
