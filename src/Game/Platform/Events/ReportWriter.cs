using System.Globalization;
using System.Text.Json;

namespace Patio.Game;

/// <summary>
/// Writes the fields of an event. Readers of the reports tell kinds of numbers by their form, so a double keeps its fraction even
/// when it is whole; what is no number (a share of nothing) is 0, or the event would be lost.
/// </summary>
internal sealed class ReportWriter : ValueWriter
{
    public static readonly ReportWriter Instance = new();

    private ReportWriter() { }

    protected override void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case double number: WriteDouble(writer, double.IsFinite(number) ? number : 0); break;
            case float number: writer.WriteNumberValue(float.IsFinite(number) ? number : 0); break;
            default: base.Write(writer, value); break;
        }
    }

    protected override IEnumerable<(string Name, object? Value)> MembersOf(object value)
    {
        foreach (var property in value.GetType().GetProperties()) yield return (property.Name, property.GetValue(value));
        foreach (var field in value.GetType().GetFields()) yield return (field.Name, field.GetValue(value));
    }

    private static void WriteDouble(Utf8JsonWriter writer, double number)
    {
        if (double.IsInteger(number) && Math.Abs(number) < 1e15) writer.WriteRawValue(number.ToString("0.0", CultureInfo.InvariantCulture));
        else writer.WriteNumberValue(number);
    }
}
