/*
 * Turns a record's public instance fields into JSON that RecordJson can read back. Write handles
 * floating-point numbers, times and boards itself and leaves other values to the base class, while
 * MembersOf supplies field names and values.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Writes records: times with their offset, boards, and only what a number in a file can say.</summary>
internal sealed class RecordWriter : ValueWriter
{
    protected override void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            // Written as a float, 0.1f stays 0.1 and doesn't become 0.10000000149011612; only NaN
            // and infinities go through Finite.
            case float number: writer.WriteNumberValue(float.IsFinite(number) ? number : (float)Finite(number)); break;
            case double number: writer.WriteNumberValue(Finite(number)); break;
            case DateTime time: WriteTime(writer, time); break;
            case int[,] board: WriteBoard(writer, board); break;
            default: base.Write(writer, value); break;
        }
    }

    protected override IEnumerable<(string Name, object? Value)> MembersOf(object value) =>
        value.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => (field.Name, field.GetValue(value)));

    private static void WriteBoard(Utf8JsonWriter writer, int[,] board)
    {
        writer.WriteStartArray();
        for (var x = 0; x < board.GetLength(0); x++)
        {
            writer.WriteStartArray();
            for (var y = 0; y < board.GetLength(1); y++) writer.WriteNumberValue(board[x, y]);
            writer.WriteEndArray();
        }

        writer.WriteEndArray();
    }

    /// <summary>
    /// Utf8JsonWriter throws on NaN and infinities, so one such number would stop the whole write.
    /// </summary>
    private static double Finite(double number)
    {
        if (double.IsFinite(number)) return number;
        Log.Error($"A record holds {number}, which no number in a file can say: 0 is saved");
        return 0;
    }

    /// <summary>Times are the player's local ones. Their offset is written too; the smallest date, which means never, has none.</summary>
    private static void WriteTime(Utf8JsonWriter writer, DateTime time)
    {
        // DateTimeOffset rejects an offset that contradicts a UTC or local kind; an unspecified
        // time accepts the game clock's, its digits unchanged.
        time = DateTime.SpecifyKind(time, DateTimeKind.Unspecified);
        // At either end of the calendar an offset could push the time out of range and throw.
        if (time.Year is 1 or 9999) writer.WriteStringValue(time);
        else writer.WriteStringValue(new DateTimeOffset(time, Surroundings.Clock.LocalTimeZone.GetUtcOffset(time)));
    }
}
