using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Korvane.Utility.Log;
using Patio.Game;

namespace Korvane.Utility.Json;

/// <summary>JSON as plain values: dictionaries, lists, texts, whole numbers as <c>long</c>, others as <c>double</c>.</summary>
public static partial class KorvaneJson
{
    private static readonly Logger logger = new("KorvaneJson");
    private static readonly PlainWriter writer = new();

    /// <returns>None if the text makes no sense. What follows the first value is not read.</returns>
    public static object? Deserialize(string? text) => Deserialize(Encoding.UTF8.GetBytes(text ?? ""));

    /// <inheritdoc cref="Deserialize(string)"/>
    public static object? Deserialize(byte[]? bytes)
    {
        if (bytes is null or []) return null;
        try
        {
            var reader = new Utf8JsonReader(bytes);
            using var document = JsonDocument.ParseValue(ref reader);
            return Plain(document.RootElement);
        }
        catch (Exception exception)
        {
            logger.LogException(exception);
            return null;
        }
    }

    /// <summary>In ASCII, so that a signature over the text is the same on every machine.</summary>
    /// <returns>None for what can't be written, such as a list in itself.</returns>
    public static string? Serialize(object? value, bool humanReadable = false, int indentSpaces = 2)
    {
        try
        {
            var text = writer.Write(value);
            if (humanReadable) text = JsonNode.Parse(text)?.ToJsonString(new(Patio.Game.Json.Compact) { WriteIndented = true, IndentSize = indentSpaces }) ?? text;
            return Escapes().Replace(text, static found => found.Value is [var letter] ? $"\\u{(int)letter:x4}" : found.Value.ToLowerInvariant());
        }
        catch (Exception exception)
        {
            logger.LogException(exception);
            return null;
        }
    }

    private static object? Plain(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var map = new Dictionary<string, object?>();
                foreach (var member in element.EnumerateObject()) map[member.Name] = Plain(member.Value);
                return map;
            case JsonValueKind.Array:
                return element.EnumerateArray().Select(Plain).ToList();
            case JsonValueKind.String:
                return element.GetString();
            case JsonValueKind.Number:
                var isWhole = element.GetRawText().AsSpan().IndexOfAny(".eE") < 0;
                if (!isWhole) return element.GetDouble();
                return element.TryGetInt64(out var number) ? number : 0L;
            case JsonValueKind.True or JsonValueKind.False:
                return element.GetBoolean();
            default:
                return null;
        }
    }

    /// <summary>What still has to be escaped, and what is already, but in capitals.</summary>
    [GeneratedRegex(@"[^\0-~]|\\(u....|.)")]
    private static partial Regex Escapes();

    /// <summary>Whatever is neither number nor list nor table is told by its text.</summary>
    private sealed class PlainWriter : ValueWriter
    {
        protected override void Write(Utf8JsonWriter writer, object? value)
        {
            switch (value)
            {
                case float number: writer.WriteNumberValue(float.IsFinite(number) ? number : 0); break;
                case double number: writer.WriteNumberValue(double.IsFinite(number) ? number : 0); break;
                case decimal number: writer.WriteNumberValue((double)number); break;
                case Enum or not (null or string or bool or JsonNode or IEnumerable or ulong or long or uint or int or ushort or short or byte or sbyte):
                    writer.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
                    break;
                default: base.Write(writer, value); break;
            }
        }

        protected override IEnumerable<(string Name, object? Value)> MembersOf(object value) => [];
    }
}
