using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game;

/// <summary>What a service for attribution has told of the way on which the player came. It is kept from one run to the next.</summary>
public sealed class AttributionData
{
    private const string Key = "AppsFlyerConversionData";
    private readonly JsonObject values;

    private AttributionData(JsonObject values) => this.values = values;

    /// <summary>Empty for what nobody has told.</summary>
    public string this[string key] => LitJsonTool.GetStringValue(values, key);

    public string AdSet => this["af_adset"] is { Length: > 0 } own ? own : this["adset"];

    public static AttributionData Read() => new(StoredSettings.GetString(Key) is { Length: > 0 } text ? LitJsonTool.Read(text, "{}", static data => data!.AsObject()) : []);

    /// <summary>Adds what is new. Nothing that was known is forgotten because a later text doesn't say it.</summary>
    public static void Add(string conversionData)
    {
        JsonObject news;
        try
        {
            news = Json.Parse(conversionData) as JsonObject ?? throw new JsonException("it is no object");
        }
        catch (JsonException exception)
        {
            Complaints.Once($"Attribution makes no sense: {exception.Message}");
            return;
        }

        var isFirst = !StoredSettings.HasKey(Key);
        var known = Read().values;
        foreach (var (key, value) in news)
        {
            if (value.Text().Length > 0) known[key] = value!.DeepClone();
        }

        StoredSettings.SetString(Key, known.ToJsonString(Json.Compact));
        SteerLaneTag.SetCustomUserTag(key => LitJsonTool.GetStringValue(known, key));
        if (isFirst) PlatformBridge.Events?.Log("ConversionDataTime", new { time = (Tools.TimeTools.GetCurrentMSTime() - (RecordData.hData?.openAppTime ?? 0)) / 1000 });
    }
}
