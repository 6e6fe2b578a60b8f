using HotFixTag.EventSystem;
using Patio.Game;
using static Plugins.AppLovinMediationAdapter;

namespace Plugins;

/// <summary>
/// Ads between two pages. One list of units serves all moments of the game, a second one with short ads only the return to
/// the window. Whether one is wanted at all is up to <see cref="InterstitialManager"/>.
/// </summary>
internal sealed class AppLovinMediationInterstital(AppLovinMediationAdapter ads)
{
    private readonly AdUnits units = new("Application.AppLovinUnit.Interstitial", EventDataManger.Instance.getBlackListInterstitialAds, "interstitial");
    private WaterfallLadder? ladder;
    private string? shown;
    private bool hasLoaded;
    private long loadStart;

    /// <summary>The moment of the next one, as its plan knows it.</summary>
    public string Placement { get; set; } = "";

    /// <summary>The moment of the next one, as reports know it.</summary>
    public string Entrance { get; set; } = "";

    private AdUnits ShortUnits => field ??= units.Beside("Application.AppLovinUnit.Interstitial5s");

    public void Begin()
    {
        ladder = WaterfallLadder.Find(AdType.Interstitial, units);
        ReadUnits();
    }

    public void ReadUnits()
    {
        ShortUnits.Read();
        units.Read();
        ads.After(0.9, LoadAll);
    }

    public void LoadAll() => Load(units);

    /// <summary>How many are ready. Where there is none, the next one is on its way after this.</summary>
    public int AvailableCount()
    {
        if (ladder is null) return Available(units);
        if (ladder.Loaded is null) Load(units);
        return ladder.Loaded is null ? 0 : 1;
    }

    public int ShortAvailableCount() => Available(ShortUnits);

    public void Show()
    {
        ads.Tell(AdStep.ShowAsked, AdType.Interstitial, Entrance);
        ladder?.HandleWaterfallTimer();
        Show(ladder is null ? units.FirstLoaded() : ladder.Loaded);
    }

    /// <summary>Belongs to no moment of its own, so it is counted for the last one.</summary>
    public void ShowShort() => Show(ShortUnits.FirstLoaded());

    /// <summary>Acts on news of the service, and adds what only the placement knows.</summary>
    public AdNews Hear(AdNews news)
    {
        var unit = news.Ad.Unit;
        var list = ShortUnits.Ids.Contains(unit) ? ShortUnits : units;
        var climbs = list == units ? ladder : null;
        news = news with { Entrance = Entrance, Rung = climbs?.State ?? WaterfallState.None };
        switch (news.Step)
        {
            case AdStep.Loaded:
                list.HasLoaded(unit);
                return news with { LoadTime = Now - loadStart, Status = climbs?.HasLoaded() };
            case AdStep.LoadFailed:
                list.HasFailed(unit);
                news = news with { LoadTime = Now - loadStart, Status = climbs?.HasFailed() };
                if (climbs is not null && news.Status is null) LoadNext();
                break;
            case AdStep.DisplayFailed:
                Leave(list, unit);
                break;
            case AdStep.Closed when shown == unit:
                Leave(list, unit);
                GoOn();
                break;
        }

        return news;
    }

    private int Available(AdUnits list)
    {
        if (list.LoadedCount == 0) Load(list);
        return list.LoadedCount;
    }

    /// <summary>Nobody tries again by himself after a failure: the next question does.</summary>
    private void Load(AdUnits list)
    {
        if (list == units) loadStart = Now;
        ads.Tell(AdStep.Requested, AdType.Interstitial);
        if (list == units && ladder is not null)
        {
            LoadNext();
            return;
        }

        foreach (var unit in list.Ids)
            if (list.Loads(unit)) Ask(unit);
    }

    private void LoadNext()
    {
        if (ladder!.Next() is { } unit) Ask(unit);
    }

    private void Ask(string unit)
    {
        if (hasLoaded) ads.Service.Load(AdType.Interstitial, unit);
        else ads.Service.RequestBid(AdType.Interstitial, 320, 480, bid => ads.Service.Load(AdType.Interstitial, unit, bid));
        hasLoaded = true;
    }

    private void Show(string? unit)
    {
        if (shown is not null || unit is null) return;
        shown = unit;
        Cover(true);
        Count();
        ads.Tell(AdStep.ShowBegins, AdType.Interstitial, Entrance);
        ads.After(0.5, static () => EventCenter.Broadcast(EventId.CloeInterstital));
        ads.Service.Show(AdType.Interstitial, unit, Placement);
    }

    private void Count()
    {
        var record = RecordData.hData;
        record.showIntAdTime = EventDataManger.Instance.GetInterAdsCoolingTime();
        record.showIntAdCount++;
        if (Placement == "roundover") record.roundInterstitialCount++;
        else if (Enum.TryParse<eJourneyInterstitial>(Placement, out _)) record.journeyInterstitialCount++;
        DataStorage.setHdata();
    }

    private void Leave(AdUnits list, string unit)
    {
        list.IsSpent(unit);
        if (list == units) ladder?.IsSpent();
        if (shown == unit) shown = null;
        Cover(false);
        Load(units);
        if (list == ShortUnits) Load(ShortUnits);
    }

    /// <summary>The game goes on behind it, and some pages have waited for that.</summary>
    private void GoOn()
    {
        RecordData.hData.showInterstitialAdsCount++;
        DataStorage.setHdata();
        if (Placement == "restart") EventManager.Instance.PostCloseRefresAds();
        if (Placement == "story_jigsaw_complete") EventCenter.Broadcast(EventId.MiniGameAdClose);
    }
}
