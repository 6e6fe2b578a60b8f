using System.Reflection;

namespace Patio.Game;

/// <summary>
/// The classic round while another mode is on screen. The rules count moves, lines and pieces in the same fields whatever is
/// played, so the round takes its own out of the records and leaves unused ones behind. Nothing that happens in a level can
/// touch it. Files always hold the classic round: see <see cref="During{T}"/>.
/// </summary>
public sealed class RestingRound
{
    private static readonly FieldInfo[] highFields = FieldsOf(typeof(RecordData.HighFrequencyData));
    private static readonly FieldInfo[] lowFields = FieldsOf(typeof(RecordData.LowFrequencyData));

    private readonly (object Record, FieldInfo Field, object? Value)[] values;

    public RestingRound(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low)
    {
        Undo = high.revokeData;
        var (newHigh, newLow) = (new RecordData.HighFrequencyData(), new RecordData.LowFrequencyData());
        values =
        [
            .. highFields.Select(field => ((object)high, field, field.GetValue(newHigh))),
            .. lowFields.Select(field => ((object)low, field, field.GetValue(newLow))),
        ];
        Swap();
    }

    /// <summary>What one step back in the round will restore.</summary>
    public RecordData.RevokeData Undo { get; }

    /// <summary>Puts the round back into the records. What the level has left there is lost.</summary>
    public void Return() => Swap();

    /// <summary>Does something with the records as they are when the classic round is played.</summary>
    public T During<T>(Func<T> action)
    {
        Swap();
        try
        {
            return action();
        }
        finally
        {
            Swap();
        }
    }

    private static FieldInfo[] FieldsOf(Type record) => [.. record.GetFields().Where(static field => field.IsDefined(typeof(OfRoundAttribute), false))];

    private void Swap()
    {
        for (var i = 0; i < values.Length; i++)
        {
            var (record, field, value) = values[i];
            values[i].Value = field.GetValue(record);
            field.SetValue(record, value);
        }
    }
}
