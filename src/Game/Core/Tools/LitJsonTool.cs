using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag;

/// <summary>
/// Reads tuning that arrives as JSON text. A missing member gives the caller's default; a number may also be written
/// as a text.
/// </summary>
public static class LitJsonTool
{
    /// <summary>Another name for <see cref="Json.Parse"/>.</summary>
    public static JsonNode? ToObject(string json) => Json.Parse(json);

    /// <summary>
    /// Reads tuning from outside so that no text can stop the game: where the text is malformed or doesn't hold what
    /// <paramref name="read"/> wants, the log says so once and the built-in text is read instead.
    /// </summary>
    /// <param name="report">Hears what was wrong, for those who must know more than the log.</param>
    public static T Read<T>(string json, string builtIn, Func<JsonNode?, T> read, Action<string>? report = null)
    {
        try
        {
            return read(ToObject(json));
        }
        catch (Exception exception) when (json != builtIn)
        {
            Complaints.Once($"The built-in value is used instead of \"{json}\": {exception.Message}");
            report?.Invoke(exception.Message);
            return read(ToObject(builtIn));
        }
    }

    public static int GetIntValue(JsonNode? data, string? key, int defaultValue = 0) =>
        int.TryParse(Member(data, key)?.Text(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>
    /// For a number that becomes a size, a count or a divisor: fails with a <see cref="FormatException"/> on any that makes no
    /// sense, so that <see cref="Read"/> takes the built-in text.
    /// </summary>
    public static int GetIntWithin(JsonNode? data, string key, int least, int most) =>
        int.TryParse(Member(data, key)?.Text(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) && value >= least && value <= most
            ? value
            : throw new FormatException($"\"{key}\" must be a whole number from {least} to {most}");

    /// <summary>Text that is no number counts as 0, not as the default.</summary>
    public static float GetFloatValue(JsonNode? data, string? key, float defaultValue = 0) =>
        Member(data, key) is { } member ? StringTools.ToFloat(member.Text()) : defaultValue;

    /// <summary>Fails with a <see cref="FormatException"/> on anything but true and false, 1 and 0 included.</summary>
    public static bool GetBoolValue(JsonNode? data, string? key, bool defaultValue = false) =>
        Member(data, key) is { } member ? bool.Parse(member.Text()) : defaultValue;

    public static string GetStringValue(JsonNode? data, string? key, string defaultValue = "") =>
        Member(data, key)?.Text() ?? defaultValue;

    public static JsonNode? GetJsonDataValue(JsonNode? data, string? key) => Member(data, key) as JsonObject;

    public static bool GetJsonDataValue(JsonNode? data, string? key, out JsonNode? node) => (node = GetJsonDataValue(data, key)) is not null;

    /// <summary>A missing list is empty, whatever the default says.</summary>
    public static List<int> GetIntArrayValue(JsonNode? data, string? key, List<int>? defaultValue = null) =>
        GetArray(data, key, item => int.Parse(item.Text(), CultureInfo.InvariantCulture));

    /// <inheritdoc cref="GetIntArrayValue"/>
    public static List<float> GetFloatArrayValue(JsonNode? data, string? key, List<float>? defaultValue = null) =>
        GetArray(data, key, item => StringTools.ToFloat(item.Text()));

    /// <inheritdoc cref="GetIntArrayValue"/>
    public static List<string> GetStringArrayValue(JsonNode? data, string? key, List<string>? defaultValue = null) =>
        GetArray(data, key, Text);

    /// <summary>Makes one T of each element with its constructor that takes a node.</summary>
    public static List<T> GetClassArrayValue<T>(JsonNode? data, string? key) =>
        GetArray(data, key, item => (T)Activator.CreateInstance(typeof(T), item)!);

    /// <summary>What a value says, without quotes. Lists and objects give their JSON.</summary>
    public static string Text(this JsonNode? node) => node?.GetValueKind() switch
    {
        null => "",
        JsonValueKind.True => "True",
        JsonValueKind.False => "False",
        JsonValueKind.String => node.GetValue<string>(),
        JsonValueKind.Number => Number(node.ToJsonString()),
        _ => node.ToJsonString(Json.Compact),
    };

    /// <summary>"7.0" and "7e0" are the whole number 7.</summary>
    private static string Number(string digits) => digits.AsSpan().ContainsAny('.', 'e', 'E')
        ? double.Parse(digits, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)
        : digits;

    private static JsonNode? Member(JsonNode? data, string? key) =>
        !string.IsNullOrEmpty(key) && data is JsonObject members && members.TryGetPropertyValue(key, out var member) ? member : null;

    private static List<T> GetArray<T>(JsonNode? data, string? key, Func<JsonNode?, T> read) =>
        Member(data, key) is JsonArray items ? [.. items.Select(read)] : [];
}
