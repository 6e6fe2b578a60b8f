using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace GameStrategyModule;

/// <summary>A target score: a number, or the word for one that changes.</summary>
public sealed record SpecialValue(float Value, string? Keyword = null)
{
    /// <summary>None for what is neither a number nor a word.</summary>
    public static SpecialValue? CreateSpecialValue(JsonNode? value) => value?.GetValueKind() switch
    {
        JsonValueKind.Number => new(float.Parse(value.ToJsonString(), CultureInfo.InvariantCulture)),
        JsonValueKind.String => new(0, value.GetValue<string>()),
        _ => null,
    };

    public float Of(ConditionData data) => Keyword == "best_score" ? data.BestScore : Value;
}
