/*
 * Holds the details that a GEvent carries in its EventMeta field: the ad, its times and worth, and
 * a GVendor for each network asked. The serializer writes these nested messages along with the
 * event. The list and the maps have no setters, so they are filled in place and are never
 * replaced. As in the event, fields at their default aren't written.
 */
using System.ComponentModel;
using ProtoBuf;

namespace EventV1;

/// <summary>Which ad it was, where it stood, and what came of it.</summary>
[ProtoContract(Name = "GEventMeta")]
public sealed class GEventMeta : Extensible
{
    [ProtoMember(1, Name = "ad_chance_name"), DefaultValue("")]
    public string AdChanceName { get; set; } = "";

    [ProtoMember(2, Name = "ad_format"), DefaultValue("")]
    public string AdFormat { get; set; } = "";

    [ProtoMember(3, Name = "vendor"), DefaultValue("")]
    public string Vendor { get; set; } = "";

    /// <summary>What the network calls the place.</summary>
    [ProtoMember(4, Name = "id"), DefaultValue("")]
    public string Id { get; set; } = "";

    [ProtoMember(5, Name = "start_time")]
    public long StartTime { get; set; }

    [ProtoMember(6, Name = "end_time")]
    public long EndTime { get; set; }

    /// <summary>
    /// A field of its own; nothing here works it out from start and end, so whoever fills the
    /// message sets all three.
    /// </summary>
    [ProtoMember(7, Name = "duration")]
    public long Duration { get; set; }

    /// <summary>1 for a video that has paid.</summary>
    [ProtoMember(8, Name = "ad_finish")]
    public int AdFinish { get; set; }

    /// <summary>US dollars for a thousand of them; -1 for a load that failed.</summary>
    [ProtoMember(9, Name = "ecpm")]
    public double Ecpm { get; set; }

    [ProtoMember(10, Name = "placement_name"), DefaultValue("")]
    public string PlacementName { get; set; } = "";

    [ProtoMember(11, Name = "placement_tagid"), DefaultValue("")]
    public string PlacementTagid { get; set; } = "";

    /// <summary>All networks that were asked, in their order.</summary>
    [ProtoMember(12, Name = "request_list")]
    public List<GVendor> RequestLists { get; } = [];

    [ProtoMember(13, Name = "slot_id")]
    public int SlotId { get; set; }

    [ProtoMember(14, Name = "value")]
    public double Value { get; set; }

    [ProtoMember(15, Name = "risk_score")]
    public double RiskScore { get; set; }

    /// <summary>
    /// Travels as repeated pairs of key and value. If a key comes twice, the later value counts.
    /// </summary>
    [ProtoMember(16, Name = "extra"), ProtoMap]
    public Dictionary<string, string> Extras { get; } = [];
}

/// <summary>One network, and how it answered.</summary>
[ProtoContract(Name = "GVendor")]
public sealed class GVendor : Extensible
{
    /// <summary>
    /// Numbers belong to their message: the vendor is 1 here but 3 in GEventMeta, so the fields
    /// can't be copied across by number.
    /// </summary>
    [ProtoMember(1, Name = "vendor"), DefaultValue("")]
    public string Vendor { get; set; } = "";

    [ProtoMember(2, Name = "ad_format"), DefaultValue("")]
    public string AdFormat { get; set; } = "";

    [ProtoMember(3, Name = "id"), DefaultValue("")]
    public string Id { get; set; } = "";

    /// <summary>
    /// A price of 0 isn't written and looks like one that was never set, whereas -1 is written.
    /// </summary>
    [ProtoMember(4, Name = "ecpm")]
    public double Ecpm { get; set; }

    [ProtoMember(5, Name = "duration")]
    public long Duration { get; set; }

    [ProtoMember(6, Name = "load_result"), DefaultValue("")]
    public string LoadResult { get; set; } = "";

    [ProtoMember(7, Name = "vendor_result_code"), DefaultValue("")]
    public string VendorResultCode { get; set; } = "";

    [ProtoMember(8, Name = "vendor_result_msg"), DefaultValue("")]
    public string VendorResultMsg { get; set; } = "";

    [ProtoMember(9, Name = "adapter_version"), DefaultValue("")]
    public string AdapterVersion { get; set; } = "";

    /// <summary>
    /// Separate from the map of the whole ad, so the same key may stand in both with different
    /// values.
    /// </summary>
    [ProtoMember(10, Name = "extra"), ProtoMap]
    public Dictionary<string, string> Extras { get; } = [];
}
