using System.Reflection;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The classic round while something else is on screen. The rules count moves, lines and pieces in the same fields whatever is
/// played, so the round takes its own out of the records. What comes finds unused ones, or those of a round on another board.
/// Nothing that happens there can touch it. Files always hold the classic round: see <see cref="During{T}"/>.
/// </summary>
public sealed class RestingRound
{
    private static readonly FieldInfo[] fields = [.. typeof(RecordData.HighFrequencyData).GetFields(), .. typeof(RecordData.LowFrequencyData).GetFields()];
    private static readonly FieldInfo[] ofRound = [.. fields.Where(static field => field.IsDefined(typeof(OfRoundAttribute), false))];
    private static readonly FieldInfo[] ofBoard = [.. ofRound, .. fields.Where(static field => field.IsDefined(typeof(OfBoardAttribute), false))];

    private readonly (object Record, FieldInfo Field, object? Value)[] values;
    private readonly RecordData.HighFrequencyData high;

    /// <summary>The player's turns when they were last looked at.</summary>
    private int turns;

    /// <param name="board">The other board that comes, with its round as it was left; 0 for a level.</param>
    public RestingRound(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low, int board = 0)
    {
        (this.high, Board, Undo, turns) = (high, board, high.revokeData, high.rotateBlockGroupCount);
        var (nextHigh, nextLow) = (Kept<RecordData.HighFrequencyData>(), Kept<RecordData.LowFrequencyData>());

        // What came or went since the other round was left, see Keep.
        if (board != 0) nextHigh.revokeData.rotateBlockGroupCount += turns - nextHigh.rotateBlockGroupCount;
        values = [.. (board == 0 ? ofRound : ofBoard).Select(field => field.DeclaringType == high.GetType() ? ((object)high, field, field.GetValue(nextHigh)) : (low, field, field.GetValue(nextLow)))];
        Swap();
    }

    /// <summary>The other board that is played; 0 for a level.</summary>
    public int Board { get; }

    /// <summary>What one step back in the round will restore.</summary>
    public RecordData.RevokeData Undo { get; }

    /// <summary>
    /// Writes down the round on the other board, to be called whenever the records are written. What a level leaves in its fields
    /// is of no use to anybody.
    /// </summary>
    public void Keep()
    {
        if (Board == 0) return;

        // Turns are the player's on each board. An undo in the resting round takes back none that came or went here.
        Undo.rotateBlockGroupCount += high.rotateBlockGroupCount - turns;
        turns = high.rotateBlockGroupCount;
        foreach (var record in values.GroupBy(static value => value.Record))
        {
            var round = record.ToDictionary(static value => value.Field.Name, static value => value.Field.GetValue(value.Record));
            if (record.Key == high) round[nameof(high.rotateBlockGroupCount)] = turns;
            StoredSettings.SetWithRecords(KeyOf(record.Key.GetType()), RecordJson.Write(round));
        }
    }

    /// <summary>Puts the round back into the records. What a level has left there is lost.</summary>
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

    private string KeyOf(Type record) => $"Board.{Board}.{record.Name}";

    private T Kept<T>() where T : class, new()
    {
        if (Board == 0 || StoredSettings.GetString(KeyOf(typeof(T))) is not { Length: > 0 } text) return new();
        try
        {
            return RecordJson.Read<T>(text);
        }
        catch (Exception exception)
        {
            Log.Error($"The round on board {Board} can't be read, and a new one begins: {exception.Message}");
            return new();
        }
    }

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
