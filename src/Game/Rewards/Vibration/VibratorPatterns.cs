using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag;

/// <summary>All vibrations, as strong as suits how long the player has been here.</summary>
public sealed class VibratorPatterns
{
    private readonly RecordData.LowFrequencyData player;
    private readonly Dictionary<string, VibratorData> _datas = [];
    private readonly List<VibratorScaleData> _scaleDatas = [];

    public VibratorPatterns(RecordData.LowFrequencyData player, string patterns, string scales)
    {
        this.player = player;
        var control = Parse(patterns);
        VibratorMode = LitJsonTool.GetStringValue(control, "vibration_mode", "haptics");
        foreach (var key in VibratorTopicData.AllKey)
        {
            if (LitJsonTool.GetJsonDataValue(control, key) is { } pattern && Try(() => VibratorData.Read(pattern)) is { } data) _datas[key] = data;
        }

        if (Parse(scales)?["scale"] is JsonArray rules) _scaleDatas.AddRange(rules.OfType<JsonObject>().Select(VibratorScaleData.Read));
        SetScaleData();
    }

    /// <summary>"haptics" for short ticks.</summary>
    public string VibratorMode { get; }

    public Dictionary<string, VibratorData> AllDatas { get; private set; } = [];

    /// <summary>The player has come further: what his rounds, days and sessions change is found anew.</summary>
    public void SetScaleData()
    {
        AllDatas = new(_datas);
        foreach (var (key, change) in _scaleDatas.Where(rule => rule.Applies(player)).SelectMany(static rule => rule.para))
        {
            if (AllDatas.TryGetValue(key, out var data)) AllDatas[key] = data.Scaled(change);
        }
    }

    private static JsonNode? Parse(string json) => Try(() => LitJsonTool.ToObject(json) as JsonObject);

    /// <summary>What can't be read doesn't vibrate, and the log says why.</summary>
    private static T? Try<T>(Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            Complaints.Once($"A vibration can't be read: {exception.Message}");
            return null;
        }
    }
}
