using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>Takes a turn from the player's stock and tells who counts them.</summary>
public sealed class TurnPrice(RoundState round, RotateStrategyManager settings)
{
    private RecordData.HighFrequencyData High => round.High;

    /// <summary>For a turned piece that was placed.</summary>
    public void PayForPlaced()
    {
        if (round.Low.GameCloseRotateGuide)
        {
            round.Low.GameCloseRotateGuide = false;
            ReportLesson("Used");
        }

        EventDataManger.SendLong("Rotate_Used");
        ReportMode();
        Pay();
    }

    /// <summary>For all pieces that one press has turned.</summary>
    public void PayForPress()
    {
        ReportMode();
        ReportLesson("Used");
        EventDataManger.SendLong("Rotate_Used");
        Pay();
    }

    /// <summary>The player has put the tool away, or used up his tray: what the guide had shown him came to nothing.</summary>
    public void LeaveLesson()
    {
        if (!round.Low.GameCloseRotateGuide) return;
        round.Low.GameCloseRotateGuide = false;
        ReportLesson("NotUsed");
    }

    /// <summary>Tells whether the player did what the guide had shown, "Used" or "NotUsed".</summary>
    private void ReportLesson(string result) => PlatformBridge.logESEvent("Rotate_Guide", new Dictionary<string, object?>
    {
        ["Action"] = "Show",
        ["Result"] = result,
        ["rotate_consume_strategy_case"] = settings.RotateCase,
    });

    private void ReportMode() => PlatformBridge.LogAppEvent(round.Mode.Kind == PlayMode.Journey ? "journey_rotate_use" : "classic_rotate_use");

    private void Pay()
    {
        High.rotateBlockGroupCount--;
        round.Low.LTUseRoateCount++;
        BonusTasks.Count(BonusUnlockType.TotalUseRotateCount);
        if (!round.Low.GameRotateGuide)
        {
            // Who has turned a piece needs no lesson about it.
            round.Low.GameRotateGuide = true;
            DataStorage.setLdata();
        }

        if (!High.AFRoundoverUseRotate)
        {
            High.AFRoundoverUseRotate = true;
            EventDataManger.Instance.AFRoundOverUseRotate();
        }

        round.Mode.CountTurn();
        High.sumRotateUserCount++;
        PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "use_rotate");
        EventDataManger.Instance.LeftTimeUseRotateCount(High.sumRotateUserCount);
    }
}
