/*
 * Reads a rule from JSON once, and is asked by VibratorPatterns at each recomputation whether the
 * player is in its range, so that its changes are added to the first rests.
 */
using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag;

/// <summary>A rule that changes vibrations from one of the player's rounds, days or sessions to another.</summary>
/// <param name="secondValue">−1 for no end.</param>
public sealed record VibratorScaleData(string Type, int firstValue, int secondValue, IReadOnlyList<(string Key, int Change)> para)
{
    private static readonly string[] types = ["round", "day", "session"];

    public static VibratorScaleData Read(JsonObject rule)
    {
        // The first name present wins, in the order of the list; without one the type is empty and
        // the rule never applies.
        var type = Array.Find(types, rule.ContainsKey) ?? "";
        var range = rule[type] is JsonArray { Count: 2 } ends ? ends : new JsonArray(0, 0);
        var changes = rule["para"] as JsonObject;
        return new(type, Number(range[0]), Number(range[1]),
            [.. VibratorTopicData.AllKey.Where(key => changes?.ContainsKey(key) == true).Select(key => (key, Number(changes![key])))]);

        static int Number(JsonNode? value) => int.TryParse(value.Text(), out var number) ? number : 0;
    }

    public bool Applies(RecordData.LowFrequencyData player)
    {
        var now = Type switch
        {
            "round" => player.surverGameOverCout + 1,
            "day" => player.loginNumberDay + 1,
            "session" => player.sessionCount,
            _ => -1,
        };
        // Both ends belong to the range: [1,3] fits 1, 2 and 3, and [4,-1] everything from 4 on.
        return now >= 0 && now >= firstValue && (secondValue == -1 || now <= secondValue);
    }
}
