using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>What records, tasks and reports count of each placed piece, once the tutorial is over.</summary>
public sealed class PlacementCounts(RoundState round, RoundHooks hooks)
{
    private RecordData.HighFrequencyData High => round.High;

    public void Count(Placement move)
    {
        switch (round.Mode)
        {
            case PlayMode.Classic or PlayMode.Daily: CountRound(move); break;
            case PlayMode.Bonus: hooks.BonusPiecePlaced(); break;
        }

        if (round.Mode != PlayMode.Bonus) BonusTasks.Count(BonusUnlockType.ClassicJourneyTotalPlaceBlocks);
        if (round.Mode == PlayMode.Journey)
        {
            High.journeyPlaceCount++;
            High.journeyPlaceIdList.Add(move.Id);
            hooks.SetPage(2);
        }

        ReportMilestone();
        if (High.placedBlock.Count == 1) EventDataManger.Instance.roundStartData();
        EventDataManger.Instance.FirstRoudData();
    }

    /// <summary>A piece that fitted nowhere when it was dealt has found its place.</summary>
    public void CountRescued()
    {
        EventCenter.Broadcast(EventId.UnlockGrayBlockGroup);
        BonusTasks.Count(BonusUnlockType.TotalUnlockGrayBlockCoun);
        BonusTasks.Count(BonusUnlockType.RoundUnlockGrayBlockCount);
        PlatformBridge.LogAppEvent("greyblock_solved");
    }

    private void CountRound(Placement move)
    {
        hooks.SetPage(1);
        hooks.SaveUndo();

        // A minus marks pieces that the easy mode chose.
        High.placeBlockType += (string.IsNullOrEmpty(High.placeBlockType) ? "" : ",") + (High.InterveneTag ? "-" : "") + move.Id;
        High.sumPlaceBlockCount++;
        EventCenter.Broadcast(EventId.BlockCountChange);
        High.placedBlock.Add(move.Id);
        if (High.BonusGuideState > 0 && hooks.BonusTaskRuns()) High.unlockBonusBlockGroup++;
        High.placeBlockCount += move.Cells.Count;
        if (round.Low.StartRoundTime == DateTime.MinValue) round.Low.StartRoundTime = round.Now.DateTime;

        BonusTasks.Count(BonusUnlockType.RoundPlaceBlockGroupCount);
        BonusTasks.Count(BonusUnlockType.TotalPlaceBlockGroupCount);
        if (move.Id != ShapeTable.LargeSquare) return;
        EventCenter.Broadcast(EventId.Use3x3BlockGroup);
        BonusTasks.Count(BonusUnlockType.TotalUse3x3BlockCount);
    }

    private void ReportMilestone()
    {
        var events = EventDataManger.Instance;
        switch (High.sumPlaceBlockCount)
        {
            case 100: events.roundover_placeblock_100(); break;
            case 200: events.roundover_placeblock_200(); break;
            case 400: events.roundover_placeblock_400(); break;
            case 700: events.roundover_placeblock_700(); break;
            case 1200: events.roundover_placeblock_1200(); break;
        }
    }
}
