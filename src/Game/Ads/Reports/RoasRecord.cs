using System.Text.Json.Nodes;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace HotFixTag.Roas;

/// <summary>
/// A record for the server that sets what ads earn against what they cost. Its words for things are its own, and it reads a
/// number that isn't there as 0.
/// </summary>
internal sealed class RoasRecord
{
    private readonly JsonObject members = [];

    /// <summary>An empty text may mean something.</summary>
    public RoasRecord AddAlways(string name, string value)
    {
        members[name] = value;
        return this;
    }

    public RoasRecord Add(string name, string value) => value.Length > 0 ? AddAlways(name, value) : this;

    public RoasRecord Add(string name, long value)
    {
        if (value != 0) members[name] = value;
        return this;
    }

    public RoasRecord Add(string name, double value)
    {
        if (value != 0) members[name] = value;
        return this;
    }

    public RoasRecord Add(string name, JsonNode value)
    {
        members[name] = value;
        return this;
    }

    /// <summary>When, and about whom.</summary>
    public RoasRecord AddPlayer() => Add("sales_time", TimeTools.GetCurrentMSTime())
        .Add("origin_time", TimeTools.GetTimeGap() / 3600 * 3600)
        .AddAlways("is_allergic", PlatformBridge.GetGDPRStatus())
        .Add("winter", PlatformBridge.getCustomUserID())
        .AddAlways("variety_id", PlatformBridge.getConfigString("libCommons.Analytics.AppleAppID", ""))
        .Add("season_id", ids.AppsFlyerHelper.AppsFlyerId)
        .Add("allseason", PlatformBridge.getDeviceId())
        .AddPair("season_uid", "season_utype", PlatformBridge.GetCustomerUserIdAndType())
        .AddPair("season", "season_info", PlatformBridge.GetNewCustomerUserIdAndType())
        .Add("variety_name", PlatformBridge.GetAppBundleID())
        .Add("variety_localname", PlatformBridge.GetAppVersionName())
        .Add("variety_code", PlatformBridge.GetAppVersionCode());

    /// <summary>The machine, once a day.</summary>
    public static JsonObject OfDevice()
    {
        var window = Stage.Current.PixelSize;
        return new RoasRecord().AddPlayer()
            .AddAlways("size", $"{(int)window.Y}x{(int)window.X}")
            .Add("variety_version", PlatformBridge.GetOsVersion())
            .Add("region", PlatformBridge.getCountry())
            .Add("region_source", PlatformBridge.GetCountrySource())
            .Add("sales_platform", "Android")
            .Add("sales_media", DeviceTools.GetPhoneType())
            .Add("sales_brand", PlatformBridge.GetDeviceBrand())
            .Add("sales_model", PlatformBridge.GetDeviceModel())
            .Add("sales_lang", PlatformBridge.GetLocalLanguage())
            .Add("agency_code", PlatformBridge.GetSDKInt())
            .Add("report_version", 1)
            .members;
    }

    public static implicit operator JsonObject(RoasRecord record) => record.members;

    /// <summary>An id and its kind, with a bar between them. Any other text is neither.</summary>
    private RoasRecord AddPair(string idName, string kindName, string value) =>
        value.Split('|') is [var id, var kind] ? AddAlways(idName, id).AddAlways(kindName, kind) : this;
}
