using System.Text.Json.Nodes;
using HotFixTag;
using Tools;

namespace ZaroRivi.ScoreMamager;

/// <summary>How a buff works: it multiplies or adds, by the value of the last threshold that its counter reached.</summary>
/// <param name="op">"multiply" or "add"; any other text does nothing.</param>
/// <param name="para">Pairs of threshold and value, thresholds rising.</param>
/// <param name="extra">For combos only: a further factor for each earlier combo of the round.</param>
public sealed record BuffBaseData(string op, IReadOnlyList<float[]> para, float extra)
{
    public static readonly BuffBaseData None = new("", [], 1);

    /// <summary>Fails on a list that is none. A number that can't be read counts as 0.</summary>
    public static BuffBaseData Read(JsonNode? data) => data is null
        ? None
        : new(LitJsonTool.GetStringValue(data, "op"), Pairs(data["para"]), LitJsonTool.GetFloatValue(data, "extra", 1));

    private static float[][] Pairs(JsonNode? para) =>
        [.. (para?.AsArray() ?? []).Select(pair => pair!.AsArray().Select(number => StringTools.ToFloat(number.Text())).ToArray())];
}
