using System.Text.Json.Nodes;

namespace HotFixTag.BaseDifficult;

/// <summary>A span of the player's life with the game, both ends included.</summary>
public abstract record BaseRoundData
{
    protected BaseRoundData(JsonNode? data)
    {
        type = LitJsonTool.GetStringValue(data, "type") switch
        {
            "session" => FType.Session,
            "day" => FType.Day,
            _ => FType.LTRound,
        };
        Range = LitJsonTool.GetIntArrayValue(data, "range") is { Count: 2 } range ? (range[0], range[1]) : throw new FormatException("\"range\" needs two numbers");
    }

    /// <summary>What a span is counted by.</summary>
    public enum FType
    {
        LTRound,
        Session,
        Day,
    }

    public FType type { get; }

    public (int From, int To) Range { get; }

    public bool Holds(int count) => Range.From <= count && count <= Range.To;
}

/// <summary>The configuration that rounds have as a rule.</summary>
public sealed record ChapterData(JsonNode? Data) : BaseRoundData(Data)
{
    public string ConfigName { get; } = LitJsonTool.GetStringValue(Data, "config");
}

/// <summary>Lets another configuration come in between, a few rounds ahead.</summary>
public sealed record CycleInsertRoundData(JsonNode? Data) : BaseRoundData(Data)
{
    /// <summary>The last candidate gets a little more than its weight.</summary>
    private const float margin = 0.1f;

    private readonly (string Name, float Weight)[] candidates =
        [.. LitJsonTool.GetStringArrayValue(Data, "insert_chapter_list").Zip(LitJsonTool.GetFloatArrayValue(Data, "weight_ratio"))];

    private readonly int[] interval = LitJsonTool.GetIntArrayValue(Data, "insert_interval") is [var least, var most] && least <= most
        ? [least, most]
        : throw new FormatException("\"insert_interval\" needs two numbers");

    public int DrawInterval(Random random) => (int)random.NextInt64(interval[0], interval[1] + 1L);

    public string GetConfigName(Random random)
    {
        var value = random.NextSingle() * (candidates.Sum(candidate => candidate.Weight) + margin);
        return candidates.FirstOrDefault(candidate => (value -= candidate.Weight) <= 0, candidates.LastOrDefault(("", 0))).Name;
    }
}
