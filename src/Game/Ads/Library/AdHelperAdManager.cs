using Patio.Game;
using Plugins;

namespace com.zudodovuve.data;

/// <summary>The ads of this run, so that all events of one ad carry the same id. Only the thread of reports knows them.</summary>
internal static class AdHelperAdManager
{
    /// <summary>Nobody says when a banner is gone, and the game may run for days.</summary>
    private const int MostAds = 300;

    private static readonly Dictionary<AdFormat, List<WrapAd>> adMap = [];

    static AdHelperAdManager() => StaticState.OnReset(static () =>
    {
        adMap.Clear();
        LastClickAd = null;
    });

    /// <summary>Whose page the player may be looking at.</summary>
    public static WrapAd? LastClickAd { get; private set; }

    public static WrapAd AddAd(AdInfo info, AdFormat format, long time)
    {
        if (!adMap.TryGetValue(format, out var ads)) adMap[format] = ads = [];
        var ad = new WrapAd(info, format, time);
        ads.Add(ad);
        if (ads.Count > MostAds) ads.RemoveAt(0);
        return ad;
    }

    /// <param name="newest">Of several that match. An ad that is closed is the oldest of them.</param>
    public static WrapAd? FindAd(AdInfo info, AdFormat format, bool newest = true)
    {
        if (!adMap.TryGetValue(format, out var ads)) return null;
        var id = AdHelper.ParseMaxAdInfoId?.Invoke(info);
        return (newest ? ads.FindLast(IsIt) : ads.Find(IsIt)) ?? (LastClickAd is { } clicked && IsIt(clicked) ? clicked : null);

        bool IsIt(WrapAd ad) => id is null
            ? (ad.Info.Unit, ad.Info.NetworkPlacement, ad.Info.NetworkName, ad.Info.Revenue) == (info.Unit, info.NetworkPlacement, info.NetworkName, info.Revenue)
            : ad.InfoId == id;
    }

    public static void SetAdClicked(AdInfo info, AdFormat format, long time)
    {
        LastClickAd = FindAd(info, format);
        LastClickAd?.SetClicked(time);
    }

    public static void RemoveAd(AdInfo info, AdFormat format)
    {
        if (FindAd(info, format, newest: false) is not { } ad) return;
        adMap[format].Remove(ad);
        if (ad == LastClickAd) LastClickAd = null;
    }
}
