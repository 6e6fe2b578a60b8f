using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace ZaroRivi;

/// <summary>
/// How long a kind of hint waits for the player, by how often he needed it: the share of his latest moves that followed a hint of
/// the kind says which <see cref="HintScaleRate"/> holds. Hints as they come have one wait for everybody (<see cref="HintSettings"/>).
/// </summary>
public sealed class VudeHintTopicData(JsonNode? data, VudeHintType kind)
{
    /// <summary>How the cells of a hint are marked: each by itself, or with one line around all.</summary>
    public enum AnimationType
    {
        Image,
        Particle,
    }

    private const string scale = """{"chance":10,"rate":[{"correct_rate":[0.01,0.5],"time":1},{"correct_rate":[0.51,0.9],"time":0.5},{"correct_rate":[0.91,1],"time":-1}]}""";

    public AnimationType Type { get; } = LitJsonTool.GetStringValue(data, "type") == "whiteline" ? AnimationType.Particle : AnimationType.Image;

    public float IdleTime { get; } = LitJsonTool.GetFloatValue(data, "idletime");

    /// <summary>1 is in every tray, 2 in every other one, 0 never.</summary>
    public int Chance { get; } = LitJsonTool.GetIntValue(data, "frequency");

    /// <summary>The wait of a player who hasn't seen any.</summary>
    public float FirstShow { get; } = LitJsonTool.GetFloatValue(data, "firstshow", 2);

    /// <summary>So many moves count.</summary>
    public int ScaleChance { get; } = LitJsonTool.GetIntValue(data?["scale"], "chance");

    public List<HintScaleRate> RateDatas { get; } = LitJsonTool.GetClassArrayValue<HintScaleRate>(data?["scale"], "rate");

    private List<int> Samples => RecordData.lData.HitPutData.TryGetValue(kind, out var samples) ? samples : RecordData.lData.HitPutData[kind] = [];

    /// <summary>Of hints that save a piece which fits nowhere. None where the settings have switched them off.</summary>
    public static VudeHintTopicData? Rescue() => Load("rescue_block_hint", VudeHintType.RescueGrey, $$"""{"frequency":2,"firstshow":2,"scale":{{scale}}}""");

    /// <inheritdoc cref="Rescue"/>
    public static VudeHintTopicData? Fit() => Load("fit_hint", VudeHintType.Fit, $$"""{"frequency":1,"firstshow":2,"scale":{{scale}}}""");

    /// <summary>Of hints at a piece that would fit snugly once it is turned.</summary>
    public static VudeHintTopicData? FlippedFit() => Load("flipped_fit_hint", VudeHintType.FlipperFit,
        """{"type":"whiteline","idletime":5,"frequency":1,"firstshow":2,"scale":{"chance":5,"rate":[{"correct_rate":[0.01,0.5],"time":5},{"correct_rate":[0.51,0.9],"time":2.5},{"correct_rate":[0.91,1],"time":-1}]}}""");

    /// <summary>Negative: never.</summary>
    public float GetDelayTime()
    {
        if (RecordData.lData.ShowHintSumCount.GetValueOrDefault(kind) == 0) return FirstShow;
        if (ScaleChance <= 0 || Samples.Count < ScaleChance) return IdleTime;
        var rate = (float)Samples.TakeLast(ScaleChance).Average();
        return RateDatas.Find(entry => entry.Rate.Value1 <= rate && rate <= entry.Rate.Value2)?.Scale ?? IdleTime;
    }

    /// <summary>Remembers whether a move followed the hint: 1 or 0.</summary>
    public void setRecordHitPutData(int followed)
    {
        if (Samples.Count > 0 && Samples.Count >= ScaleChance) Samples.RemoveAt(0);
        Samples.Add(followed);
    }

    private static VudeHintTopicData? Load(string name, VudeHintType kind, string builtIn)
    {
        var settings = RemoteText.Read(nameof(VudeHintTopicData), HintSettings.TextOf(name, builtIn), builtIn, data => new VudeHintTopicData(data, kind));
        return settings.Chance > 0 ? settings : null;
    }
}

/// <summary>For shares from the one to the other, so many seconds.</summary>
public sealed class HintScaleRate
{
    public HintScaleRate(JsonNode? data)
    {
        if (LitJsonTool.GetFloatArrayValue(data, "correct_rate") is not [var least, var most]) return;
        Rate = new(least, most);
        Scale = LitJsonTool.GetFloatValue(data, "time", -1);
    }

    public SecondData<float, float> Rate { get; }

    public float Scale { get; }
}
