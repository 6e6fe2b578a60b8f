using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>What records, tasks and reports count of each placed piece, once the tutorial is over.</summary>
public sealed class PlacementCounts(RoundState round)
{
    private RecordData.HighFrequencyData High => round.High;

    public void Count(Placement move)
    {
        round.Mode.CountPlaced(move);
        if (round.Mode.IsCounted) BonusTasks.Count(BonusUnlockType.ClassicJourneyTotalPlaceBlocks);

        // Pieces in levels don't move what these look at, and would report it again and again.
        if (round.Mode.Kind != PlayMode.Classic) return;
        ReportMilestone();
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
