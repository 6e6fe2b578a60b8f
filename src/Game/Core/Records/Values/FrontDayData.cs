namespace StatisticsDatas;

public sealed class FrontDayData
{
    public DateTime LastLoginTime;
    public List<int> StatisticData = []; // one count for each day with play, the newest last
}
