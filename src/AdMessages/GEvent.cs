/*
 * Carries one ad event in the protocol buffer format, through protobuf-net. The attributes tie
 * each property to a field number, and only numbers and values travel, so a property may be
 * renamed but its number and type must stay. Most fields are left out when they hold their
 * default, and a reader then finds the initial value. EventType keeps track of whether it was set,
 * and EventMeta nests the details of the ad. Extensible holds on to fields that this class doesn't
 * know.
 */
using System.ComponentModel;
using ProtoBuf;

namespace EventV1;

/// <summary>
/// One event in the life of an ad, as the server reads it: numbers, types and names are those of its own copy. What a newer server
/// has added stays with a message that is read and written again.
/// </summary>
[ProtoContract(Name = "GEvent")]
public sealed class GEvent : Extensible
{
    /// <summary>
    /// Null means never set, which the property itself can't show, since it then returns 0.
    /// </summary>
    private uint? eventType;

    /// <summary>
    /// An empty text isn't written. The default in the attribute and the initial value have to
    /// agree, or a field that was left out would read back as something else. The same goes for the
    /// other texts.
    /// </summary>
    [ProtoMember(1, Name = "gdpr_status"), DefaultValue("")]
    public string GdprStatus { get; set; } = "";

    [ProtoMember(2, Name = "event_name"), DefaultValue("")]
    public string EventName { get; set; } = "";

    /// <summary>The first kind is 0, so it is written whenever it was set.</summary>
    [ProtoMember(3, Name = "event_type")]
    public uint EventType
    {
        get => eventType.GetValueOrDefault();
        // Setting 0 counts as set too.
        set => eventType = value;
    }

    /// <summary>All times are Unix milliseconds.</summary>
    [ProtoMember(4, Name = "event_time")]
    public ulong EventTime { get; set; }

    /// <summary>Seconds ahead of Greenwich, without summer time.</summary>
    [ProtoMember(5, Name = "time_zone")]
    public int TimeZone { get; set; }

    [ProtoMember(6, Name = "uuid"), DefaultValue("")]
    public string Uuid { get; set; } = "";

    [ProtoMember(7, Name = "customer_user_id"), DefaultValue("")]
    public string CustomerUserId { get; set; } = "";

    [ProtoMember(8, Name = "customer_user_id_type"), DefaultValue("")]
    public string CustomerUserIdType { get; set; } = "";

    [ProtoMember(9, Name = "idfa"), DefaultValue("")]
    public string Idfa { get; set; } = "";

    [ProtoMember(10, Name = "idfv"), DefaultValue("")]
    public string Idfv { get; set; } = "";

    [ProtoMember(11, Name = "gaid"), DefaultValue("")]
    public string Gaid { get; set; } = "";

    [ProtoMember(12, Name = "appsflyer_id"), DefaultValue("")]
    public string AppsflyerId { get; set; } = "";

    [ProtoMember(13, Name = "app_instance_id"), DefaultValue("")]
    public string AppInstanceId { get; set; } = "";

    [ProtoMember(14, Name = "app_id"), DefaultValue("")]
    public string AppId { get; set; } = "";

    /// <summary>
    /// From number 16 on, a field's tag takes two bytes instead of one: 15 as text gives 15 * 8 + 2
    /// = 122, and 16 gives 130, beyond the 127 that fit in one.
    /// </summary>
    [ProtoMember(15, Name = "app_bundle"), DefaultValue("")]
    public string AppBundle { get; set; } = "";

    [ProtoMember(16, Name = "app_version_name"), DefaultValue("")]
    public string AppVersionName { get; set; } = "";

    /// <summary>
    /// Has no record of being set, unlike the event type: 0 is left out, and the reader can't tell
    /// it from a missing one.
    /// </summary>
    [ProtoMember(17, Name = "app_version_code")]
    public int AppVersionCode { get; set; }

    [ProtoMember(18, Name = "device_type"), DefaultValue("")]
    public string DeviceType { get; set; } = "";

    [ProtoMember(19, Name = "device_brand"), DefaultValue("")]
    public string DeviceBrand { get; set; } = "";

    [ProtoMember(20, Name = "device_model"), DefaultValue("")]
    public string DeviceModel { get; set; } = "";

    [ProtoMember(21, Name = "language"), DefaultValue("")]
    public string Language { get; set; } = "";

    [ProtoMember(22, Name = "network_type"), DefaultValue("")]
    public string NetworkType { get; set; } = "";

    [ProtoMember(23, Name = "ram"), DefaultValue("")]
    public string Ram { get; set; } = "";

    [ProtoMember(24, Name = "screen"), DefaultValue("")]
    public string Screen { get; set; } = "";

    [ProtoMember(25, Name = "os_version"), DefaultValue("")]
    public string OsVersion { get; set; } = "";

    [ProtoMember(26, Name = "country"), DefaultValue("")]
    public string Country { get; set; } = "";

    [ProtoMember(27, Name = "country_source"), DefaultValue("")]
    public string CountrySource { get; set; } = "";

    [ProtoMember(28, Name = "platform"), DefaultValue("")]
    public string Platform { get; set; } = "";

    [ProtoMember(29, Name = "sdk_version"), DefaultValue("")]
    public string SdkVersion { get; set; } = "";

    [ProtoMember(30, Name = "store"), DefaultValue("")]
    public string Store { get; set; } = "";

    [ProtoMember(31, Name = "channel"), DefaultValue("")]
    public string Channel { get; set; } = "";

    [ProtoMember(32, Name = "media"), DefaultValue("")]
    public string Media { get; set; } = "";

    [ProtoMember(33, Name = "campaign"), DefaultValue("")]
    public string Campaign { get; set; } = "";

    [ProtoMember(34, Name = "adset"), DefaultValue("")]
    public string Adset { get; set; } = "";

    [ProtoMember(35, Name = "creative"), DefaultValue("")]
    public string Creative { get; set; } = "";

    /// <summary>
    /// Signed, where the event time is unsigned; for values from 0 on both are written alike.
    /// </summary>
    [ProtoMember(36, Name = "activating_time")]
    public long ActivatingTime { get; set; }

    [ProtoMember(37, Name = "account"), DefaultValue("")]
    public string Account { get; set; } = "";

    [ProtoMember(38, Name = "apiv")]
    public int Apiv { get; set; }

    /// <summary>One for all events of an ad.</summary>
    [ProtoMember(39, Name = "request_id"), DefaultValue("")]
    public string RequestId { get; set; } = "";

    /// <summary>
    /// Null leaves the field out. Nothing here creates the object, so assign one before filling it
    /// in.
    /// </summary>
    [ProtoMember(40, Name = "event_meta")]
    public GEventMeta? EventMeta { get; set; }

    /// <summary>
    /// The serializer finds this method by its name, ShouldSerialize and the property's, and asks
    /// it before writing. Under another name it would no longer be asked, and the two have to be
    /// renamed together.
    /// </summary>
    public bool ShouldSerializeEventType() => eventType is not null;

    /// <summary>
    /// Afterwards the property reads 0 and isn't written.
    /// </summary>
    public void ResetEventType() => eventType = null;
}
