namespace Patio.Game;

/// <summary>The player's way through the maps of Journey, and the counts that go with it.</summary>
public sealed partial class EventDataManger
{
    /// <summary>The guide shows for a map so many after the current one.</summary>
    public void JourneyGuideShow(int addNum) => SendLong("JourneyGuideShow", addNum);

    public void JourneyGuideClick() => SendLong("JourneyGuideClick");

    public void JourneyGuideClose() => SendLong("JourneyGuideClose");

    public void JourneySceneShow(string entrance) => SendLong("JourneySceneShow", entrance);

    public void JourneyLevelStart() => SendLong("JourneyLevelStart");

    public void JourneyMedalClaim() => SendLong("JourneyMedalClaim");

    public void JourneyComplete(string reason) => SendLong("JourneyComplete", reason);

    public void JourneyLevelWin()
    {
        EndJourneyLevel("JourneyLevelWin", "success");
        High.journeyRoundsPlayed = 1;
        JourneyGameOver(1);
    }

    public void JourneyLevelLose()
    {
        EndJourneyLevel("JourneyLevelLose", "fail");
        JourneyGameOver(0);
    }

    public void JourneyLevelRestart()
    {
        EndJourneyLevel("JourneyLevelRestart", "restart");
        JourneyGameOver(0);
    }

    /// <summary>Counts the levels that a player fails again and again, for a lost one (0) or a won one (1).</summary>
    public void JourneyGameOver(int state)
    {
        var level = $"{Math.Max(High.journeyCurrentMap, 0)}_{GameFacts.JourneyLevel()}";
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

    private static void EndJourneyLevel(string name, string status)
    {
        SendLong(name, status);
        High.journeyRoundsPlayed++;
        High.journeyEliminateGoalSequence.Clear();
        GameFacts.JourneyLevelEnded(status == "success");
    }
}
