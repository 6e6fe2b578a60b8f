using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace GameStrategyModule;

/// <summary>A target score: a number, or the word for one that changes.</summary>
public sealed record SpecialValue(float Value, string? Keyword = null)
{
    /// <summary>None for what is neither a word nor a number, or one too large to be saved.</summary>
    public static SpecialValue? CreateSpecialValue(JsonNode? value) => value?.GetValueKind() switch
    {
        JsonValueKind.Number when float.Parse(value.ToJsonString(), CultureInfo.InvariantCulture) is var number && float.IsFinite(number) => new(number),
        JsonValueKind.String => new(0, value.GetValue<string>()),
        _ => null,
    };

    public float Of(ConditionData data) => Keyword == "best_score" ? data.BestScore : Value;
}
