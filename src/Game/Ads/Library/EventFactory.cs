/*
 * Builds the GEvent messages that tell the server about ads, ad chances, slots, sessions and the
 * device. A Build method calls Begin for the fields that events share, then fills the meta object
 * that Begin hands out. For ads, Describe turns the answer of a network into a vendor entry, while
 * AddPlace, AddAccount and AddExtras add place, account names and extra facts. State links the
 * calls: Describe stores the game number found in an answer, and AddAccount puts it into that
 * entry and into later events.
 */
using System.Globalization;
using EventV1;
using Patio.Game;
using Plugins;

namespace com.zudodovuve.data;

/// <summary>Makes every event that the server gets. Runs on the thread of reports.</summary>
internal static class EventFactory
{
    private const int InterfaceVersion = 3;
    /// <summary>
    /// Compared with what ConvertNetworkName returns, so this and the next must be spelled as in
    /// its list, in small letters.
    /// </summary>
    private const string Applovin = "applovin";
    private const string Amazon = "amazon";

    /// <summary>
    /// Set by the first BuildDeviceInfoEvent, which makes later calls return null until the reset.
    /// </summary>
    private static bool hasReportedDevice;

    /// <summary>The game's number at the network of the engine's maker, which tells it with its answers.</summary>
    private static string engineNetworkGame = "";

    /// <summary>
    /// On a reset the device event can be made again, and a game number learned before is
    /// forgotten.
    /// </summary>
    static EventFactory() => StaticState.OnReset(static () => (hasReportedDevice, engineNetworkGame) = (false, ""));

    /// <summary>After the program has started, this may be none.</summary>
    private static AdHelperConfigParam Config => AdHelper.ConfigParam ?? new("");

    /// <summary>
    /// Sums up a load that brought an ad, with one vendor entry for each network in the ad's list.
    /// It uses the ad's own RequestId, which BuildAdEvent also takes when it finds the ad, so the
    /// server can join the two.
    /// </summary>
    public static GEvent BuildRequestEvent(WrapAd ad, AdFormat format, long time)
    {
        var info = ad.Info;
        var report = Begin(EventName.request_summary, time, ad.RequestId, out var meta);
        AddPlace(meta, info, format);
        // Earnings for one ad become earnings for a thousand: 0.0025 gives 2.5.
        meta.Ecpm = EcpmOf(info);
        foreach (var answer in info.Networks)
        {
            var vendor = Describe(answer, info, format);
            // Replaces the placement id that Describe took from the credentials, as this network
            // is reported by the slot from the configuration.
            if (vendor.Vendor == Amazon) vendor.Id = Config.GetAmazonSlotId(info);
            // Only a network that loaded gets the price; the others keep the default.
            if (answer.Result == NetworkResult.Loaded) vendor.Ecpm = meta.Ecpm;
            meta.RequestLists.Add(vendor);
        }

        AddExtras(meta, info);
        return report;
    }

    /// <summary>
    /// Sums up a load that brought nothing. There is no WrapAd to ask for an id, so a new one is
    /// generated, and -1 stands where the price would be.
    /// </summary>
    public static GEvent BuildRequestFailedEvent(AdInfo info, AdFormat format, long time)
    {
        var report = Begin(EventName.request_summary, time, WrapAd.GenerateRequestId(), out var meta);
        (meta.PlacementTagid, meta.AdFormat, meta.Ecpm) = (info.Unit, $"{format}", -1);
        // AddRange runs Describe at once for each answer, so a failed load can also supply the
        // game number that AddAccount needs.
        meta.RequestLists.AddRange(info.Networks.Select(answer => Describe(answer, info, format)));
        // Without the info, only the manual mode and the user level are added.
        AddExtras(meta);
        return report;
    }

    /// <summary>A step of an ad after its load.</summary>
    public static GEvent BuildAdEvent(EventName name, AdInfo info, AdFormat format, long time)
    {
        // May find nothing. The event is still built then, with an empty request id and without
        // times, finish or duration.
        var ad = AdHelperAdManager.FindAd(info, format);
        var report = Begin(name, time, ad?.RequestId ?? "", out var meta);
        AddPlace(meta, info, format);
        meta.AdChanceName = AdHeplerChanceUtils.GetAdChance(info.Placement);
        meta.Ecpm = EcpmOf(info);
        meta.Vendor = EventParamUtils.ConvertNetworkName(info.NetworkName);
        // The id depends on the converted vendor name, so Vendor has to be set first.
        meta.Id = meta.Vendor switch
        {
            Applovin => info.Unit,
            Amazon => Config.GetAmazonSlotId(info),
            _ => info.NetworkPlacement,
        };
        AddAccount(meta.Extras, meta.Vendor, info);
        if (ad is not null)
        {
            (meta.StartTime, meta.EndTime) = (ad.LoadedTime, time);
            // 1 only for a rewarded video whose reward has already been noted; for other formats
            // it stays 0.
            meta.AdFinish = format == AdFormat.rewardedvideo && ad.RewardedTime > 0 ? 1 : 0;
            // Call this once for each event: for ad_return it takes the click and the return out
            // of the ad's queues, so a second call would give another pair or -1. For ad_click it
            // counts from display to first click: shown at 10000 and clicked at 12500 gives 2500.
            meta.Duration = GetAdDuration(name, ad);
        }

        AddExtras(meta, info);
        return report;
    }

    public static GEvent BuildAdChance(string chance, string placement, string placementId, AdFormat format, long time)
    {
        var report = Begin(EventName.ad_chance, time, "", out var meta);
        (meta.AdChanceName, meta.PlacementName, meta.PlacementTagid, meta.AdFormat) = (chance, placement, placementId, $"{format}");
        return report;
    }

    public static GEvent BuildSlotEvent(int slotId, float value, long time)
    {
        var report = Begin(EventName.slot_event, time, "", out var meta);
        (meta.SlotId, meta.Value) = (slotId, value);
        return report;
    }

    /// <param name="duration">Seconds.</param>
    public static GEvent BuildSessionDurationEvent(double duration, long time)
    {
        var report = Begin(EventName.session_duration_event, time, "", out var meta);
        // Seconds go into Value, not into Duration, which holds milliseconds for ads.
        meta.Value = duration;
        return report;
    }

    /// <summary>Once a run; nothing after that.</summary>
    public static GEvent? BuildDeviceInfoEvent()
    {
        if (hasReportedDevice) return null;
        // Set before the event is built, so a second call gets null even if this one fails.
        hasReportedDevice = true;
        return Begin(EventName.device_event, EventParamUtils.GetCurrentTimestamp(), "", out _);
    }

    /// <summary>An event with all that is the same for every kind.</summary>
    private static GEvent Begin(EventName name, long time, string requestId, out GEventMeta meta)
    {
        // Read once, so that the device fields of one event come from the same facts.
        var device = DeviceUtils.Facts;
        // The last assignment puts one new object into both EventMeta and the out parameter, so
        // whatever a caller writes to meta afterwards lands in the event. The time zone is the
        // base offset without summer time: a zone one hour ahead of UTC gives 3600 all year.
        return new()
        {
            GdprStatus = "0",
            EventName = $"{name}",
            EventType = EventParamUtils.GetEventType(name),
            EventTime = (ulong)time,
            TimeZone = (int)Surroundings.Clock.LocalTimeZone.BaseUtcOffset.TotalSeconds,
            CustomerUserId = AttributionUtils.Cuid,
            CustomerUserIdType = AttributionUtils.CuidType,
            Gaid = DeviceUtils.Gaid,
            AppsflyerId = AttributionUtils.AppsflyerId,
            AppInstanceId = Config.AppInstanceId,
            AppBundle = device.PackageName,
            AppVersionName = device.VersionName,
            AppVersionCode = device.VersionCode,
            DeviceType = DeviceUtils.DeviceType,
            DeviceBrand = device.Brand,
            DeviceModel = device.Model,
            Language = device.Language,
            OsVersion = device.OsVersion,
            Country = device.Country,
            CountrySource = device.CountrySource,
            Platform = "Android",
            SdkVersion = DeviceUtils.SdkVersion,
            Channel = AttributionUtils.Channel,
            Media = AttributionUtils.Media,
            Campaign = AttributionUtils.Campaign,
            Adset = AttributionUtils.AdSet,
            Creative = AttributionUtils.Creative,
            ActivatingTime = AttributionUtils.InstallTime,
            Account = AttributionUtils.Account,
            Apiv = InterfaceVersion,
            RequestId = requestId,
            EventMeta = meta = new(),
        };
    }

    private static void AddPlace(GEventMeta meta, AdInfo info, AdFormat format) =>
        (meta.PlacementName, meta.PlacementTagid, meta.AdFormat) = (info.Placement, info.Unit, $"{format}");

    /// <summary>
    /// Turns one network's answer into a vendor entry and, on the way, remembers the engine
    /// network's game number for later events.
    /// </summary>
    private static GVendor Describe(NetworkAnswer answer, AdInfo info, AdFormat format)
    {
        var vendor = new GVendor
        {
            Vendor = EventParamUtils.ConvertNetworkName(answer.Network),
            AdFormat = $"{format}",
            AdapterVersion = answer.AdapterVersion,
            Duration = answer.Latency,
        };
        // AppLovin is reported by the ad unit, others by the placement_id in their credentials, or
        // by an empty text if there is none.
        vendor.Id = vendor.Vendor == Applovin ? info.Unit : answer.Credentials?.GetValueOrDefault("placement_id") ?? "";
        // A network that wasn't asked has not failed, so it gets "unload" and no error code.
        if (answer.Result is NetworkResult.NotAsked or NetworkResult.Loaded)
        {
            vendor.LoadResult = answer.Result == NetworkResult.Loaded ? "match" : "unload";
        }
        else
        {
            // A missing error counts as Unspecified with an empty message, so LoadResult then ends
            // with the #.
            var error = answer.Error ?? new(AdErrorCode.Unspecified, "");
            (vendor.VendorResultCode, vendor.VendorResultMsg) = ($"{error.Code}", error.Message);
            vendor.LoadResult = $"{error.Code}#{error.Message}";
        }

        // Has to come before AddAccount, which reads the field. An answer without a game_id leaves
        // the last known number in place.
        if (vendor.Vendor == Config.EngineNetwork && answer.Credentials?.GetValueOrDefault("game_id") is { } game) engineNetworkGame = game;
        AddAccount(vendor.Extras, vendor.Vendor, info);
        return vendor;
    }

    /// <summary>Some networks want to read under which name they know the game.</summary>
    private static void AddAccount(Dictionary<string, string> extras, string vendor, AdInfo info)
    {
        // Expects converted names: a network called Verve arrives here as pubnative. The length
        // check keeps an empty vendor from matching an engine network that isn't configured.
        if (vendor == "mintegral") extras["mintegral_app_id"] = Config.MintegralAppId;
        else if (vendor == "pubnative") extras["verve_app_name"] = Config.VerveAppName;
        else if (vendor.Length > 0 && vendor == Config.EngineNetwork) extras[$"{vendor}_game_id"] = engineNetworkGame;
        else if (vendor == Amazon) extras["amazon_slot_uuid"] = Config.GetAmazonSlotId(info);
    }

    /// <summary>The server reads them in this order.</summary>
    /// <param name="info">The ad, once there is one.</param>
    private static void AddExtras(GEventMeta meta, AdInfo? info = null)
    {
        meta.Extras["IsManualMode"] = $"{AdHelper.IsManualMode}";
        // The key is left out, not sent empty, when there is no ad, no parser or no id.
        if (info is not null && AdHelper.ParseMaxCallBackId?.Invoke(info) is { Length: > 0 } id) meta.Extras["MaxCallBackId"] = id;
        meta.Extras["UserLevel"] = "0";
        // What follows describes the ad in detail and is added only in test mode.
        if (info is null || !AdHelper.IsTestModeEnabled) return;
        meta.Extras["adInfo.AdUnitIdentifier"] = info.Unit;
        meta.Extras["adInfo.AdFormat"] = info.Format;
        meta.Extras["adInfo.NetworkName"] = info.NetworkName;
        meta.Extras["adInfo.NetworkPlacement"] = info.NetworkPlacement;
        meta.Extras["adInfo.Placement"] = info.Placement;
        meta.Extras["adInfo.CreativeIdentifier"] = info.Creative;
        // The invariant culture keeps the decimal point: a half is 0.5 even where the phone's
        // language writes 0,5.
        meta.Extras["adInfo.Revenue"] = info.Revenue.ToString(CultureInfo.InvariantCulture);
        meta.Extras["adInfo.RevenuePrecision"] = info.Precision;
        meta.Extras["adInfo.WaterfallInfo.Count"] = info.Networks.Count.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>What a thousand such ads would earn.</summary>
    private static double EcpmOf(AdInfo info) => info.Earned * 1000;

    /// <summary>Milliseconds; -1 where nobody can say.</summary>
    private static long GetAdDuration(EventName name, WrapAd ad) => name switch
    {
        EventName.ad_impression => ad.ClickedTime > 0 ? -1 : 0,
        EventName.ad_return => ad.GetAdReturnDuration(),
        _ when ad.DisplayedTime == 0 => -1,
        EventName.ad_click => ad.FirstClickTime - ad.DisplayedTime,
        _ => ad.RewardedTime - ad.DisplayedTime,
    };
}
