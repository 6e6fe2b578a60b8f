using System.Text.Json.Nodes;
using Tools;

namespace HotFixTag;

/// <summary>Which base model a round uses, with what, and for which players.</summary>
/// <param name="difficultType">"weighted_random", "preset" or "calculated_1"; none leaves the model as it is.</param>
/// <param name="csvName">The model's table or set.</param>
/// <param name="Only_DynamicDifficultData">For the model "calculated_1" alone.</param>
/// <param name="ltRound">Spans of finished rounds, both ends included, in which the model is used.</param>
/// <param name="ltDay">Spans of days on which the player came. They count only without <paramref name="ltRound"/>.</param>
public sealed record BaseDifficultData(
    string? difficultType, string? csvName, JsonNode? Only_DynamicDifficultData, IReadOnlyList<int[]> ltRound, IReadOnlyList<int[]> ltDay)
{
    /// <summary>Fails with a <see cref="FormatException"/> on a span that isn't written "from:to".</summary>
    public static BaseDifficultData Read(JsonNode? data)
    {
        var para = LitJsonTool.GetJsonDataValue(data, "para");
        return new(TextOf(data, "type"), TextOf(para, "csvname"), (data as JsonObject)?["only_dynamic_difficult_data"],
            Spans(para, "ltround"), Spans(para, "ltday"));
    }

    /// <summary>Whether the model is used for a player with so many finished rounds and days.</summary>
    public bool Covers(int rounds, int days) => ltRound.Count > 0 ? Holds(ltRound, rounds) : ltDay.Count == 0 || Holds(ltDay, days);

    private static bool Holds(IReadOnlyList<int[]> spans, int count) =>
        spans[0][0] <= count && count <= spans[^1][1] && spans.Any(span => span[0] <= count && count <= span[1]);

    private static string? TextOf(JsonNode? data, string key) => data is JsonObject members && members.ContainsKey(key) ? members[key].Text() : null;

    private static int[][] Spans(JsonNode? para, string key) => [.. LitJsonTool.GetStringArrayValue(para, key).Select(Span)];

    private static int[] Span(string text) => ArrayTools.SplitStringToIntArray(text, ':') is { Length: 2 } span
        ? span
        : throw new FormatException($"\"{text}\" is no span of two numbers");
}
