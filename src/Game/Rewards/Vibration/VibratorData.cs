using System.Globalization;
using System.Text.Json.Nodes;

namespace HotFixTag;

/// <summary>One vibration: ticks and pauses in turns.</summary>
/// <param name="values">Which tick, 0 for none, and then how many milliseconds of rest.</param>
public sealed class VibratorData(IReadOnlyList<int> values, int repeat, IReadOnlyList<int> delays)
{
    private const int usualLength = 4;
    private const int longestList = 100;

    public IReadOnlyList<int> values { get; } = values;

    public string Data { get; } = string.Join(",", values);

    /// <summary>−2 for a pattern whose ticks have strengths.</summary>
    public int Repeat { get; } = repeat;

    /// <summary>Pairs of a count and the milliseconds between so many vibrations.</summary>
    public IReadOnlyList<int> MultipleVibrationDelay { get; } = delays;

    /// <summary>The first rest, which rules may change one after the other. Longer patterns begin from nothing.</summary>
    private int Value { get; init; } = values.Count == usualLength ? values[1] : 0;

    /// <summary>Fails with a <see cref="FormatException"/> on a pattern that isn't made of whole numbers.</summary>
    public static VibratorData Read(JsonNode pattern) => new(
        LitJsonTool.GetIntArrayValue(pattern, "mode"),
        LitJsonTool.GetIntValue(pattern, "repeat", -2),
        pattern["multiple_vibration_delay"] is JsonValue delay
            ? [longestList, int.Parse(delay.Text(), CultureInfo.InvariantCulture)]
            : LitJsonTool.GetIntArrayValue(pattern, "multiple_vibration_delay"));

    /// <summary>This vibration with another first rest.</summary>
    public VibratorData Scaled(int change)
    {
        if (values.Count < 2) return this;
        var rest = Math.Max(0, Value + change);
        return new([values[0], rest, .. values.Skip(2)], Repeat, MultipleVibrationDelay) { Value = rest };
    }

    /// <summary>Milliseconds between so many of them.</summary>
    public int DelayFor(int count)
    {
        for (var pair = 0; pair + 1 < MultipleVibrationDelay.Count; pair += 2)
        {
            if (MultipleVibrationDelay[pair] >= count) return MultipleVibrationDelay[pair + 1];
        }

        return MultipleVibrationDelay.LastOrDefault();
    }
}
