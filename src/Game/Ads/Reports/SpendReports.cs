using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag.Roas;
using HttpHelper;
using Patio.Game;
using Tools;
using static HotFixTag.Roas.RoasEventInfo;

namespace Plugins;

/// <summary>
/// Tells the server that compares what ads earn with what they cost: of the machine once a day, and of each step of each ad. What
/// doesn't arrive is lost.
/// </summary>
internal sealed class SpendReports(AppLovinMediationAdapter ads)
{
    private const string LastDay = "SpendReportDay";
    private const int KeyLength = 16;

    private static readonly Dictionary<string, string> headers = new() { ["Content-Type"] = "application/json", ["group"] = "sorvel" };

    /// <summary>Since when the last ad of each type can be seen, in Unix milliseconds.</summary>
    private readonly Dictionary<AdType, long> seenSince = [];

    /// <summary>Whoever agrees in the course of a day is told of then.</summary>
    public static void SendRoasDeviceInfo()
    {
        var today = Surroundings.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (FindServer() is not { } server || StoredSettings.GetString(LastDay) == today) return;
        StoredSettings.SetString(LastDay, today);
        Post(server, "/phoenix", RoasRecord.OfDevice());
    }

    public void Hear(AdNews news)
    {
        var ad = news.Ad;
        if (news.Step == (ad.Type == AdType.Banner ? AdStep.Paid : AdStep.Displayed)) seenSince[ad.Type] = ad.Time;
        if (FindServer() is not { } server) return;
        switch (news.Step)
        {
            case AdStep.Loaded:
            case AdStep.LoadFailed when ad.Type == AdType.Interstitial:
                Send(eEventType.request_summary, ad, GetRequestSummary(ChanceOf(ad), ad, news.Step == AdStep.Loaded));
                break;
            case AdStep.ShowAsked:
                SendStep(eEventType.ad_chance, new(ad.Type, ""));
                break;
            case AdStep.Paid:
                SendStep(eEventType.ad_impression, ad);
                break;
            case AdStep.Clicked:
                SendStep(eEventType.ad_click, ad, seenSince.TryGetValue(ad.Type, out var since) ? ad.Time - since : -1);
                if (ad.Type == AdType.Banner) SendStep(eEventType.ad_return, ad, TimeTools.GetCurrentMSTime() - ad.Time);
                break;
            case AdStep.Rewarded:
                SendStep(eEventType.ad_reward, ad);
                break;
            case AdStep.Closed when ads.TimeAway is { } away:
                SendStep(eEventType.ad_return, ad, away);
                break;
        }

        void SendStep(eEventType type, AdInfo about, long duration = -1) => Send(type, about, GetAdEvent(ChanceOf(about), about, duration));

        void Send(eEventType type, AdInfo about, JsonObject details) => Post(server, "/dragon", GetRoasEventInfoJson(type, about, details));
    }

    private static (string Host, string Key)? FindServer()
    {
        if (HttpManager.Instance is null || !Consent.IsGiven || ReportHosts.Find("Application.Spend.Host") is not { } host) return null;
        var key = PlatformBridge.getConfigString("Application.Spend.Key", "");
        if (key.Length == KeyLength && key.All(char.IsAscii)) return (host, key);
        Complaints.Once("Application.Spend.Key must have 16 letters and digits, so nothing is sent there");
        return null;
    }

    private static void Post((string Host, string Key) server, string path, JsonObject record) =>
        _ = HttpManager.Instance!.PostRequest(server.Host + path, record.ToJsonString(Json.Compact), headers, server.Key);

    /// <summary>Interstitials are counted for the last reward, too: that is how the server tells players apart.</summary>
    private string ChanceOf(AdInfo ad) => ad.Type == AdType.Banner ? "bottom" : ads.GetRewardType();
}
