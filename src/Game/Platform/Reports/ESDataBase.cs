/*
 * Builds the JSON records that AsyncThread wraps and hands to the sender. A game event is nested,
 * with device, app and user tables beside its own fields, while ad and base records are flat and
 * share the keys that AddSource writes. All values are read from the platform bridge, the saved
 * player data and the stored attribution at the moment of the call, so a record shows the state at
 * that time. Each call returns a new object without a parent, which lets the caller put it into an
 * array.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;
using Platform;
using Tools;

namespace KVF;

/// <summary>
/// The records that the server gets: an event with what belongs to it, an ad, or the device alone. What a computer doesn't know is
/// null.
/// </summary>
public static class ESDataBase
{
    private const string AppPlatform = "android";
    private const int ReturnFromAd = 4;

    private static DeviceFacts Device => PlatformBridge.Native.Device;

    private static long Now => TimeTools.GetCurrentMSTime();

    /// <summary>
    /// Gives the advertising id, whereas the "uuid" key in AddSource holds the device id.
    /// H5TrackManager passes this one on as the player's id.
    /// </summary>
    public static string GetUUID() => Device.AdvertisingId;

    /// <param name="id">Counts the events of this run from 0.</param>
    /// <param name="content">The fields of the event, if it has any.</param>
    public static JsonObject GenerateData(int id, string h5Action, JsonObject? content)
    {
        var record = new JsonObject { ["device"] = DeviceTable(), ["app"] = AppTable(), ["user"] = UserTable(), ["h5Action"] = h5Action, ["event_id"] = id };
        // A JsonNode can have only one parent, so the fields are copied and the caller's object
        // stays usable. Without fields the key is absent, not null.
        if (content is not null) record["h5Para"] = content.DeepClone();
        return record;
    }

    /// <param name="jsonData">What the ads tell. Fails with a <see cref="JsonException"/> if it is no object.</param>
    public static JsonObject GenerateAdData(string jsonData, string adChance, bool isBannerReturn)
    {
        // The text "null" and an array end here too. AsyncThread.SubmitAdData catches only
        // JsonException, so another type would reach its caller.
        var record = Json.Parse(jsonData) as JsonObject ?? throw new JsonException("an ad report must be an object");
        // This is the node inside the record, so what is set on it below changes the record.
        // Without such an object, the duration and the chance name are dropped.
        var about = record["event_meta"] as JsonObject;
        if (isBannerReturn)
        {
            // Read once, so that the duration and the new event_time fit together exactly.
            var now = Now;
            // Must come before event_time is overwritten. With 1000 in the record and 61000 now,
            // the duration is 60000 ms; a missing time, or one that is no whole number, gives 0.
            var since = record["event_time"] is JsonValue time && time.TryGetValue(out long left) ? now - left : 0;
            record["event_name"] = "ad_return";
            record["event_type"] = ReturnFromAd;
            // A record that came without a time gets none.
            if (record.ContainsKey("event_time")) record["event_time"] = now;
            about?["duration"] = since;
        }

        // Replaces keys of the same name that the ad text brought along.
        AddSource(record);
        about?["ad_chance_name"] = adChance.Length > 0 ? adChance : "unknown";
        return record;
    }

    public static JsonObject GenerateBaseData()
    {
        var record = new JsonObject
        {
            ["fingerprint"] = null,
            ["os_version"] = Device.OsVersion,
            ["country_source"] = Device.CountrySource,
            ["device_band"] = Device.Brand,
            ["device_model"] = Device.Model,
            ["language"] = Device.Language,
            ["sdk_int"] = PlatformBridge.GetSDKInt(),
            ["event_time"] = Now,
        };
        AddSource(record);
        return record;
    }

    /// <summary>From whom an ad or base record comes. Its customer is the advertiser's, that of an event the game's own.</summary>
    private static void AddSource(JsonObject record)
    {
        record["gdpr_status"] = PlatformBridge.GetGDPRStatus();
        record["uuid"] = Device.DeviceId;
        record["ip"] = "";
        record["gaid"] = Device.AdvertisingId;
        record["customer_user_id"] = Device.AdvertisingId;
        record["time_zone"] = Surroundings.Clock.LocalTimeZone.Id;
        record["app_bundle"] = Device.PackageName;
        record["app_version_name"] = Device.VersionName;
        record["app_version_code"] = Device.VersionCode;
        record["country"] = Device.Country;
        record["platform"] = AppPlatform;
        record["apiy"] = 1;
        // Null, with the key still present, while no lData is loaded.
        record["install_time"] = RecordData.lData?.firstOpenAppTime;
        record["store"] = "GooglePlay";
    }

    /// <summary>
    /// The gap is in seconds and "time-zone" is its hours with a sign: 7200 gives "+2", -18000
    /// gives "-5", 0 gives "+0".
    /// </summary>
    private static JsonObject DeviceTable() => new()
    {
        // There is no other way out of a computer.
        ["wifi"] = true,
        ["language"] = Device.Language,
        ["time-zone"] = (TimeTools.GetTimeGap() / 3600).ToString("+0;-0;+0", CultureInfo.InvariantCulture),
        ["time_gap"] = TimeTools.GetTimeGap(),
        ["timestamp"] = Now,
        ["country"] = Device.Country,
        ["os_version"] = Device.OsVersion,
        ["gdpr_status"] = PlatformBridge.GetGDPRStatus(),
        ["type"] = DeviceTools.GetPhoneType(),
        ["brand"] = Device.Brand,
        ["model"] = Device.Model,
    };

    private static JsonObject AppTable() => new()
    {
        ["network"] = "",
        ["name"] = Device.PackageName,
        ["version"] = Device.VersionName,
        ["first_version"] = null,
        ["time"] = null,
        ["first_code"] = null,
        ["code"] = Device.VersionCode,
        ["type"] = AppPlatform,
    };

    /// <summary>
    /// Without hData the counts are -1, which keeps "not known" apart from a true 0. For
    /// active_day, a loginNumberDay of 4 gives 5 if LoginDay is today and 6 if it is earlier.
    /// </summary>
    private static JsonObject UserTable()
    {
        var high = RecordData.hData;
        var way = AttributionData.Read();
        // The text must contain a '|', since both halves are read below: "a|b" gives the id "a"
        // and the type "b".
        var customer = PlatformBridge.GetNewCustomerUserIdAndType().Split('|');
        return new()
        {
            ["media_source"] = way["media_source"],
            ["campaign_id"] = way["campaign_id"],
            ["campaign"] = way["campaign"],
            ["agency"] = way["agency"],
            ["adset"] = way.AdSet,
            ["adsetId"] = way["adset_id"],
            ["site_id"] = way["af_siteid"],
            ["af_channel"] = way["af_channel"],
            ["install_type"] = way["af_status"],
            ["JourneyUser"] = JourneyUser(high),
            ["BonusUser"] = high is { isOpenedBouns: true } ? "true" : "false",
            ["sum_story_active_days"] = high?.sum_story_active_days ?? -1,
            ["left_rotate_num"] = high?.rotateBlockGroupCount ?? -1,
            ["sumRoundCount"] = high?.sumCount ?? -1,
            ["sum_bonus_game_levels"] = high?.bonusGameLevels ?? -1,
            ["sum_bonus_game_play_days"] = high?.bonusGamePlayDays ?? -1,
            ["config_version"] = null,
            ["debug"] = null,
            ["segment"] = PlatformBridge.getSegmentID(),
            ["user_id"] = Device.DeviceId,
            ["ad_id"] = Device.AdvertisingId,
            ["day"] = DaysSinceInstall(),
            ["active_day"] = DaysPlayed(),
            ["customer_user_id"] = customer[0],
            ["customer_user_id_type"] = customer[1],
            ["appsflyer_id"] = NativeDataManager.Instance.AppsFlyerUID,
            ["app_instance_id"] = NativeDataManager.Instance.GetFirebaseAppInstanceId(),
        };
    }

    /// <summary>
    /// The order of the cases matters, as a finished journey may also have successes. Level 30 of
    /// 30 is "complete"; 12 of 30 with one success is "true". The test for more than 0 keeps 0 of 0
    /// from counting as complete, and a null record is "false".
    /// </summary>
    private static string JourneyUser(RecordData.HighFrequencyData? record) => record switch
    {
        { journeyCurLevelNum: > 0 } when record.journeyCurLevelNum == record.journeyTotalLevelNum => "complete",
        { journeyTotalSuccessCount: > 0 } => "true",
        _ => "false",
    };

    /// <summary>
    /// A date that was never set counts as day 0; otherwise the days would be counted from the year
    /// 1.
    /// </summary>
    private static int DaysSinceInstall() =>
        RecordData.lData is { } low && low.firstOpenAppDateTime != default ? TimeTools.DiffDays(low.firstOpenAppDateTime, Surroundings.Now) : 0;

    /// <summary>Only looks: a day that nobody has counted yet is begun by play, whether anything is sent or not.</summary>
    private static int DaysPlayed() => RecordData.lData is { } low ? low.loginNumberDay + (low.LoginDay.Date < Surroundings.Now.Date ? 1 : 0) + 1 : 0;
}
