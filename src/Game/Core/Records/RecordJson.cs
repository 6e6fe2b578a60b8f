using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Writes and reads the saved records: one flat object whose members are the fields of the class, by their own names.
/// </summary>
/// <remarks>
/// The usual serializer would add 160 ms to every start of the game to prepare for 660 members, this one adds 40, since
/// it compiles nothing. Nor does it give up a record for one member that it can't read: that one alone keeps its default.
/// </remarks>
public static class RecordJson
{
    private const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>Places of a tray can be empty, those of lists never are.</summary>
    private const string Gap = "there is nothing at one of its places";

    private static readonly RecordWriter writer = new();

    public static string Write(object? record) => writer.Write(record);

    /// <summary>
    /// Fails on a text that is no JSON object, or tells mostly of something else: it would pass for a new player's.
    /// Members that it lacks keep the value of a new record.
    /// </summary>
    public static T Read<T>(string text) where T : class, new()
    {
        using var document = JsonDocument.Parse(text);
        var members = document.RootElement.EnumerateObject().ToLookup(static member => typeof(T).GetField(member.Name, Members) is not null);
        if (!members[true].Any() || members[true].Count() < members[false].Count()) throw new InvalidDataException("it is no such record");
        return (T)ReadObject(typeof(T), document.RootElement);
    }

    /// <summary>
    /// A moment is told in the time zone of now. A day, written as its midnight, stays that day wherever the player flies.
    /// </summary>
    private static DateTime ReadTime(JsonElement json)
    {
        var time = json.GetDateTime();
        if (time.Kind == DateTimeKind.Unspecified) return time;
        var written = json.GetDateTimeOffset();
        return written.TimeOfDay == default ? written.Date : TimeZoneInfo.ConvertTime(written, Surroundings.Clock.LocalTimeZone).DateTime;
    }

    private static object? Read(Type type, JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.Null && !type.IsValueType) return null;
        if (type == typeof(int)) return checked((int)Whole(json));
        if (type == typeof(bool)) return json.GetBoolean();
        if (type == typeof(string)) return json.GetString();
        if (type == typeof(float)) return (float)Finite(json.GetSingle());
        if (type == typeof(double)) return Finite(json.GetDouble());
        if (type == typeof(long)) return Whole(json);
        if (type == typeof(decimal)) return json.GetDecimal();
        if (type == typeof(DateTime)) return ReadTime(json);
        if (type == typeof(int[,])) return ReadBoard(json);
        if (type.IsEnum) return Enum.ToObject(type, Whole(json));
        if (type.IsArray) return ReadArray(type, json);
        if (type.IsAssignableTo(typeof(IDictionary))) return ReadMap(type, json);
        return type.IsAssignableTo(typeof(IList)) ? ReadList(type, json) : ReadObject(type, json);
    }

    private static object ReadObject(Type type, JsonElement json)
    {
        var value = Activator.CreateInstance(type)!;
        var fields = type.GetFields(Members).ToDictionary(field => field.Name);
        foreach (var member in json.EnumerateObject())
        {
            if (!fields.TryGetValue(member.Name, out var field)) continue;
            try
            {
                // A null says as little as a missing member: what can be none is none in a new record too.
                if (member.Value.ValueKind == JsonValueKind.Null) continue;
                var read = Read(field.FieldType, member.Value);
                if (!HasShape(read, field.GetValue(value))) throw new FormatException("it has another shape");
                field.SetValue(value, read);
            }
            catch (Exception exception)
            {
                Log.Error($"{member.Name} can't be read and keeps its default: {exception.Message}");
            }
        }

        return value;
    }

    /// <summary>Rules rely on it that a board is square, whatever its size, and that a tray has its three places.</summary>
    private static bool HasShape(object? read, object? usual) => (read, usual) switch
    {
        (int[,] board, int[,]) => board.GetLength(0) == board.GetLength(1),
        (string?[] places, string?[] usualPlaces) => places.Length == usualPlaces.Length,
        _ => true,
    };

    private static IDictionary ReadMap(Type type, JsonElement json)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var (key, value) = (type.GenericTypeArguments[0], type.GenericTypeArguments[1]);
        foreach (var member in json.EnumerateObject())
        {
            map[key.IsEnum ? Enum.Parse(key, member.Name) : Convert.ChangeType(member.Name, key, CultureInfo.InvariantCulture)] = Read(value, member.Value) ?? throw new FormatException(Gap);
        }

        return map;
    }

    private static IList ReadList(Type type, JsonElement json)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in json.EnumerateArray()) list.Add(Read(type.GenericTypeArguments[0], item) ?? throw new FormatException(Gap));
        return list;
    }

    private static Array ReadArray(Type type, JsonElement json)
    {
        var array = Array.CreateInstanceFromArrayType(type, json.GetArrayLength());
        for (var i = 0; i < array.Length; i++) array.SetValue(Read(type.GetElementType()!, json[i]), i);
        return array;
    }

    private static int[,] ReadBoard(JsonElement json)
    {
        var board = new int[json.GetArrayLength(), json.GetArrayLength() == 0 ? 0 : json[0].GetArrayLength()];
        for (var x = 0; x < board.GetLength(0); x++)
        {
            for (var y = 0; y < board.GetLength(1); y++) board[x, y] = checked((int)Whole(json[x][y]));
        }

        return board;
    }

    /// <summary>A number with too many digits becomes an infinite one, and so would whatever is added to it.</summary>
    private static double Finite(double number) => double.IsFinite(number) ? number : throw new FormatException("it is too large");

    private static long Whole(JsonElement json) => json.TryGetInt64(out var number) ? number : checked((long)json.GetDouble());
}
