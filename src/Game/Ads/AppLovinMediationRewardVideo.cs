using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Game;
using static Plugins.AppLovinMediationAdapter;

namespace Plugins;

/// <summary>
/// Videos that pay. Keeps one loaded in each unit, shows the first there is, and gives whoever asked one answer: earned
/// or not.
/// </summary>
internal sealed class AppLovinMediationRewardVideo(AppLovinMediationAdapter ads)
{
    private const int LongestWait = 30;

    private readonly AdUnits units = new("Application.AppLovinUnit.Reward", EventDataManger.Instance.getBlackListRewardAds, "reward");
    private WaterfallLadder? ladder;
    private Request? shown;

    /// <summary>The last one that is over. Some services tell of a reward only a moment after that.</summary>
    private Request? ended;

    private bool hasLoaded;
    private long loadStart;

    /// <summary>What the last one was to pay for.</summary>
    public string Tag { get; private set; } = "";

    /// <summary>The unit of the last video that was shown.</summary>
    public string LastUnit { get; private set; } = "";

    public void Begin()
    {
        ladder = WaterfallLadder.Find(AdType.RewardVideo, units);
        ReadUnits();
    }

    public void ReadUnits()
    {
        units.Read();
        ads.After(1.2, LoadAll);
    }

    /// <summary>Also in units that rest after a failure.</summary>
    public void LoadAll()
    {
        loadStart = Now;
        if (ladder is null)
            foreach (var unit in units.Ids) Load(unit);
        else LoadNext();
    }

    /// <summary>How many can be shown at once. The others are on their way after this.</summary>
    public int AvailableCount()
    {
        if (ladder is null)
        {
            foreach (var unit in units.Ids) LoadWhenDue(unit);
            return units.LoadedCount;
        }

        if (ladder.Loaded is null) LoadAll();
        return ladder.Loaded is null ? 0 : 1;
    }

    /// <summary>Without a loaded video nothing happens, and nobody gets an answer.</summary>
    public void Show(string tag, Action<bool>? answered)
    {
        Tag = tag;
        ads.Tell(AdStep.ShowAsked, AdType.RewardVideo, tag);
        ladder?.HandleWaterfallTimer();
        if (shown is not null || (ladder is null ? units.FirstLoaded() : ladder.Loaded) is not { } unit) return;
        shown = new(unit, tag, answered);
        LastUnit = unit;
        Cover(true);
        ads.Tell(AdStep.ShowBegins, AdType.RewardVideo, tag);
        ads.Service.Show(AdType.RewardVideo, unit, tag);
    }

    /// <summary>Acts on news of the service, and adds what only the placement knows.</summary>
    public AdNews Hear(AdNews news)
    {
        var unit = news.Ad.Unit;
        var isLate = news.Step == AdStep.Rewarded && ended is { IsAnswered: false } && ended.Unit == unit;
        var request = isLate ? ended : shown?.Unit == unit ? shown : null;
        news = news with { Entrance = request?.Tag ?? Tag, Rung = ladder?.State ?? WaterfallState.None };
        switch (news.Step)
        {
            case AdStep.Loaded:
                units.HasLoaded(unit);
                return news with { LoadTime = Now - loadStart, Status = ladder?.HasLoaded() };
            case AdStep.LoadFailed:
                units.HasFailed(unit);
                news = news with { LoadTime = Now - loadStart, Status = ladder?.HasFailed() };
                if (ladder is null) LoadWhenDue(unit);
                else if (news.Status is null) LoadNext();
                break;
            case AdStep.Paid when ladder is null: // which climbs on only when the video is over
                Spend(unit, request);
                break;
            case AdStep.Rewarded:
                Answer(request, true);
                break;
            case AdStep.DisplayFailed:
                Leave(unit, request);
                Answer(request, false);
                break;
            case AdStep.Closed:
                Leave(unit, request);
                ended = request;
                ads.After(0.15, () => Answer(request, false));
                loadStart = Now;
                if (ladder is null) LoadWhenDue(unit);
                else LoadNext();
                break;
        }

        return news;
    }

    /// <summary>
    /// The one answer to one request. What it earned is on disk when this returns, or as good as that: the player may close
    /// the window while the video is still up.
    /// </summary>
    private static void Answer(Request? request, bool granted)
    {
        if (request is null or { IsAnswered: true }) return;
        request.IsAnswered = true;
        Guard(static () => EventCenter.Broadcast(EventId.ShowRewardVideo));
        Guard(static () => EventCenter.Broadcast(EventId.TriggerBonusStatisticalData, BonusUnlockType.TotalShowRewardVideoCount, 1));
        Guard(() => request.Answered?.Invoke(granted));
        Guard(() => RewardTags.Tell(request.Tag, granted));
        if (!granted) return;
        RecordData.hData.showSuccessRewardVideo++;
        EventDataManger.Instance.AFRewardVideoth(RecordData.hData.showSuccessRewardVideo);
        Guard(EventManager.Instance.PostShowRewardViedoSuccess);
        DataStorage.Save();
    }

    /// <summary>The unit has room for its next ad. Once for each that was shown: when a video is over the next one may be there, or on its way.</summary>
    private void Spend(string unit, Request? request)
    {
        if (request is { IsSpent: true }) return;
        units.IsSpent(unit);
        request?.IsSpent = true;
    }

    private void Leave(string unit, Request? request)
    {
        Spend(unit, request);
        ladder?.IsSpent();
        if (request is not null) shown = null;
        Cover(false);
    }

    private void LoadNext()
    {
        if (ladder!.Next() is { } unit) Ask(unit);
    }

    /// <summary>A unit that has failed rests first: ten seconds, and ten more with every third failure in a row.</summary>
    private void LoadWhenDue(string unit)
    {
        if (!units.IsIdle(unit)) return;
        if (units.Failures(unit) is not (> 0 and var failures))
        {
            Load(unit);
            return;
        }

        if (failures > LongestWait) units.ForgetFailures(unit);
        units.Rests(unit);
        ads.After(failures > LongestWait ? 10 : failures / 3 * 10 + 10, () => Load(unit));
    }

    private void Load(string unit)
    {
        if (!units.Loads(unit)) return;
        loadStart = Now;
        Ask(unit);
    }

    private void Ask(string unit)
    {
        ads.Tell(AdStep.Requested, AdType.RewardVideo);
        if (hasLoaded)
        {
            ads.Service.Load(AdType.RewardVideo, unit);
            return;
        }

        hasLoaded = true;
        ads.Service.RequestBid(AdType.RewardVideo, 320, 480, bid => ads.Service.Load(AdType.RewardVideo, unit, bid));
    }

    private sealed record Request(string Unit, string Tag, Action<bool>? Answered)
    {
        public bool IsAnswered { get; set; }

        public bool IsSpent { get; set; }
    }
}
