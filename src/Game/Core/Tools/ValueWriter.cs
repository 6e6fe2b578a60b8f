/*
 * Turns a value into JSON text by walking down through it. The public Write sets up the buffer,
 * and the virtual Write picks a form by the runtime type. Tables, lists and objects call that
 * virtual Write again for each child, so an override in a subclass holds at every depth.
 * Subclasses also decide, through MembersOf, which members an object shows.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>
/// Writes values, lists, tables and whatever has members as JSON. The usual serializer needs a compiler for each new type, and what
/// players get has none.
/// </summary>
internal abstract class ValueWriter
{
    /// <summary>
    /// Leaves most non-ASCII letters as they are; KorvaneJson escapes them afterwards.
    /// </summary>
    private static readonly JsonWriterOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string Write(object? value)
    {
        using var text = new MemoryStream();
        // The writer has to be disposed before the text is read, since it holds back output until
        // then.
        using (var writer = new Utf8JsonWriter(text, readable)) Write(writer, value);
        // GetBuffer gives the whole backing array, which may be longer than the text, so Length
        // marks the end.
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    protected virtual void Write(Utf8JsonWriter writer, object? value)
    {
        // The order matters: string, JsonNode and IDictionary can be enumerated too and would come
        // out as plain lists if IEnumerable stood first.
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case decimal number: writer.WriteNumberValue(number); break;
            case ulong number: writer.WriteNumberValue(number); break;
            // An enum is written as its number, not its name.
            case Enum or int or long or uint or short or ushort or byte or sbyte: writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture)); break;
            case DateTime time: writer.WriteStringValue(time); break;
            case JsonNode node: node.WriteTo(writer); break;
            case IDictionary table: WriteTable(writer, table); break;
            case IEnumerable list: WriteList(writer, list); break;
            default: WriteObject(writer, value); break;
        }
    }

    protected abstract IEnumerable<(string Name, object? Value)> MembersOf(object value);

    private void WriteTable(Utf8JsonWriter writer, IDictionary table)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry entry in table)
        {
            // Keys become text: 5 is written as "5".
            writer.WritePropertyName(Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!);
            Write(writer, entry.Value);
        }

        writer.WriteEndObject();
    }

    private void WriteList(Utf8JsonWriter writer, IEnumerable list)
    {
        writer.WriteStartArray();
        // A list that holds itself runs into the depth limit of Utf8JsonWriter and throws.
        foreach (var item in list) Write(writer, item);
        writer.WriteEndArray();
    }

    private void WriteObject(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        foreach (var (name, member) in MembersOf(value))
        {
            writer.WritePropertyName(name);
            Write(writer, member);
        }

        writer.WriteEndObject();
    }
}
