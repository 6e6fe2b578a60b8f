using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Patio.Game;

/// <summary>
/// How the fields of an event are written. Readers of the reports tell kinds of numbers by their form, so a double keeps
/// its fraction even when it is whole; what is no number (a share of nothing) is 0, or the event would be lost.
/// </summary>
internal static class ReportJson
{
    public static readonly JsonSerializerOptions Options = new(Json.Compact) { Converters = { new Doubles(), new Floats() } };

    private sealed class Doubles : JsonConverter<double>
    {
        public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDouble();

        public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options)
        {
            if (!double.IsFinite(value)) value = 0;
            if (double.IsInteger(value) && Math.Abs(value) < 1e15) writer.WriteRawValue(value.ToString("0.0", CultureInfo.InvariantCulture));
            else writer.WriteNumberValue(value);
        }
    }

    private sealed class Floats : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetSingle();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(float.IsFinite(value) ? value : 0);
    }
}
