using Plugins;

namespace com.zudodovuve.data;

/// <summary>A loaded ad and what has become of it. Times are Unix milliseconds, 0 for not yet.</summary>
internal sealed class WrapAd(AdInfo info, AdFormat format, long loadedTime)
{
    /// <summary>Clicks and returns that belong to no pair yet, in the order of their times.</summary>
    private readonly List<long> clickTimeQueue = [];

    private readonly List<long> returnTimeQueue = [];

    public AdInfo Info { get; private set; } = info;

    public AdFormat Format => format;

    /// <summary>By which the game knows it.</summary>
    public string? InfoId { get; } = AdHelper.ParseMaxAdInfoId?.Invoke(info);

    /// <summary>By which the server knows it.</summary>
    public string RequestId { get; } = GenerateRequestId();

    public long LoadedTime => loadedTime;

    public long DisplayedTime { get; private set; }

    public long FirstClickTime { get; private set; }

    public long ClickedTime { get; private set; }

    public long RewardedTime { get; private set; }

    public long ReturnTime { get; private set; }

    public static string GenerateRequestId() => Guid.NewGuid().ToString("N");

    /// <summary>What it earns may be known only now.</summary>
    public void SetDisplayed(AdInfo news, long time) => (Info, DisplayedTime) = (news, time);

    public void SetClicked(long time)
    {
        ClickedTime = time;
        if (FirstClickTime == 0) FirstClickTime = time;
        clickTimeQueue.Add(time);
        clickTimeQueue.Sort();
    }

    public void SetRewarded(long time) => RewardedTime = time;

    public void SetAdReturnTime(long time)
    {
        ReturnTime = time;
        returnTimeQueue.Add(time);
        returnTimeQueue.Sort();
    }

    /// <summary>From the last click to the return that followed it; -1 if there is no such pair. A pair is told of once.</summary>
    public long GetAdReturnDuration()
    {
        if (returnTimeQueue.Count == 0) return -1;
        var back = returnTimeQueue[^1];
        var click = clickTimeQueue.FindLastIndex(time => time < back);
        if (click < 0) return -1;
        var duration = back - clickTimeQueue[click];
        returnTimeQueue.RemoveAt(returnTimeQueue.Count - 1);
        clickTimeQueue.RemoveAt(click);
        return duration;
    }
}
