namespace Patio.Game;

/// <summary>Keeps tiny shapes from following one another, and two of a kind out of a tray. Earlier models go by it.</summary>
public sealed class GameTool(RecordData.HighFrequencyData high, Random random)
{
    /// <summary>The last place in the shape table that holds a tiny one.</summary>
    public const int LastTiny = 2;

    private readonly List<int> _roundAllBlockId = [];

    /// <summary>One of the last three pieces that were placed was tiny.</summary>
    public static bool HadTinyPiece(RecordData.HighFrequencyData high) => high.placedBlock.TakeLast(3).Any(static id => id <= LastTiny + 1);

    /// <summary>The proposal, or another place in the shape table.</summary>
    /// <param name="slot">0 begins a tray.</param>
    /// <param name="mayBeTiny">The tray is meant to be small.</param>
    public int GetBlockIsType(int value, int slot, bool mayBeTiny)
    {
        if (slot == 0) _roundAllBlockId.Clear();
        _roundAllBlockId.Add(value);
        if (IsUnwanted() && HadTinyPiece(high)) value = random.Next(3, 15);
        if (IsUnwanted() && _roundAllBlockId.Count == 2) value = random.Next(3, 8);
        if (_roundAllBlockId.Count == 3)
        {
            if (IsUnwanted()) value = random.Next(4, 8);
            if (_roundAllBlockId.Distinct().Count() < 3) value = random.Next(value + 2, value + 6);
        }

        return _roundAllBlockId[^1] = value;

        bool IsUnwanted() => value <= LastTiny && !mayBeTiny;
    }
}
