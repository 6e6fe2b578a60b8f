using HotFixTag.EventSystem;
using Patio.Game;
using Tools;

namespace StatisticsDatas;

/// <summary>
/// Counts day by day what the player does, and tells on the next day how much it was. It stands in the very first scene: the days
/// begin once the content has been checked, long before the first level ends.
/// </summary>
public sealed class StatisticsDatas : MonoSingleton<StatisticsDatas>
{
    /// <summary>Days that are kept beside today.</summary>
    private const int N = 1;

    private FrontDayData? journeyLevels;

    public override void OnSingletonInit() => this.Listen(EventId.CheckAssetComplete, initData);

    /// <summary>A level of Journey is over.</summary>
    public void AddJourneylevelData()
    {
        if (journeyLevels is not null) journeyLevels.StatisticData[^1]++;
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused) BeginDay();
    }

    private void initData()
    {
        var days = RecordData.hData.FrontDayDatas;
        if (!days.TryGetValue(FrontDayEnum.JourneyLevel, out journeyLevels)) days[FrontDayEnum.JourneyLevel] = journeyLevels = new();
        BeginDay();

        // A record may say that today has begun, and have lost its count.
        if (journeyLevels.StatisticData.Count == 0) journeyLevels.StatisticData.Add(0);
    }

    private void BeginDay()
    {
        if (journeyLevels is null || TimeTools.isToday(journeyLevels.LastLoginTime)) return;
        journeyLevels.LastLoginTime = Surroundings.Now;
        var counts = journeyLevels.StatisticData;
        counts.Add(0);
        if (counts.Count <= N) return;
        if (RecordData.hData.isJourneyOpen) PlatformBridge.SetCustomUserProperty("like_journey", counts.SkipLast(1).TakeLast(N).Sum());
        counts.RemoveRange(0, counts.Count - N);
    }
}
