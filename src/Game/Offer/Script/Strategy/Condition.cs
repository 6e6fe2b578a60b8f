using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>A fact that must lie between two numbers, both included, or be exactly one.</summary>
/// <param name="isShare">The numbers are percents of a target.</param>
public sealed class Condition(Func<ConditionData, float> fact, IReadOnlyList<float> bounds, bool isShare)
{
    /// <summary>As an upper end it means that there is none.</summary>
    private const float open = -1;

    /// <summary>Fails when the bounds are no list of numbers.</summary>
    /// <param name="bounds">A list, or the same as text.</param>
    public static Condition Create(Func<ConditionData, float> fact, JsonNode? bounds, bool isShare) => new(
        fact, [.. (bounds as JsonArray ?? Json.Parse(bounds.Text())!.AsArray()).Select(static bound => bound!.GetValue<float>())], isShare);

    /// <param name="target">What percents are taken of. Without one only 0 lies within them.</param>
    public bool IsMatch(ConditionData data, float target = 0)
    {
        var (value, unit) = isShare ? (fact(data) * 100, target) : (fact(data), 1);
        return bounds switch
        {
            [] => false,
            [var only] => value == only * unit,
            [var from, var to, ..] => value >= from * unit && (to == open || value <= to * unit),
        };
    }
}
