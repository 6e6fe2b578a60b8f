using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>
/// How the fields of an event are written. Readers of the reports tell kinds of numbers by their form, so a double keeps
/// its fraction even when it is whole; what is no number (a share of nothing) is 0, or the event would be lost.
/// </summary>
/// <remarks>The usual serializer needs a compiler for each new set of fields, and what players get has none.</remarks>
internal static class ReportJson
{
    private static readonly JsonWriterOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <param name="fields">A table, or an object whose public members are the fields.</param>
    public static string Write(object? fields)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text, readable)) Write(writer, fields);
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    private static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case double number: WriteDouble(writer, double.IsFinite(number) ? number : 0); break;
            case float number: writer.WriteNumberValue(float.IsFinite(number) ? number : 0); break;
            case decimal number: writer.WriteNumberValue(number); break;
            case ulong number: writer.WriteNumberValue(number); break;
            case Enum or int or long or uint or short or ushort or byte or sbyte: writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture)); break;
            case DateTime time: writer.WriteStringValue(time); break;
            case JsonNode node: node.WriteTo(writer); break;
            case IDictionary table: WriteTable(writer, table); break;
            case IEnumerable list: WriteList(writer, list); break;
            default: WriteMembers(writer, value); break;
        }
    }

    private static void WriteDouble(Utf8JsonWriter writer, double number)
    {
        if (double.IsInteger(number) && Math.Abs(number) < 1e15) writer.WriteRawValue(number.ToString("0.0", CultureInfo.InvariantCulture));
        else writer.WriteNumberValue(number);
    }

    private static void WriteTable(Utf8JsonWriter writer, IDictionary table)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry entry in table)
        {
            writer.WritePropertyName(Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!);
            Write(writer, entry.Value);
        }

        writer.WriteEndObject();
    }

    private static void WriteList(Utf8JsonWriter writer, IEnumerable list)
    {
        writer.WriteStartArray();
        foreach (var item in list) Write(writer, item);
        writer.WriteEndArray();
    }

    private static void WriteMembers(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        foreach (var property in value.GetType().GetProperties())
        {
            writer.WritePropertyName(property.Name);
            Write(writer, property.GetValue(value));
        }

        foreach (var field in value.GetType().GetFields())
        {
            writer.WritePropertyName(field.Name);
            Write(writer, field.GetValue(value));
        }

        writer.WriteEndObject();
    }
}
