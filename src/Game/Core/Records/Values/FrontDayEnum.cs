namespace StatisticsDatas;

/// <summary>What is counted day by day.</summary>
public enum FrontDayEnum
{
    JourneyLevel,
}
