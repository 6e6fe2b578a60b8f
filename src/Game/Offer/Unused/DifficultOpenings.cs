namespace Patio.Game;

/// <summary>Pieces written down for the smaller boards of <see cref="DifficultConfig"/>: a round's first nine, or all of them.</summary>
public sealed class DifficultOpenings(RecordData.HighFrequencyData high, Random random)
{
    private const int trays = 3;

    private static readonly int[] singles = [1, 2, 3, 4], corners = [5, 6, 7, 8], mixed = [9, 11, 11, 11, 11];

    /// <summary>For each beginning the shapes that may come in its first three trays, from slot to slot. The last of a list only marks its end.</summary>
    private static readonly int[][][] beginnings =
    [
        [[9, 9, 11, 9, 9, 11, 9, 9], [15], [9, 9, 11, 9, 11, 9, 9, 11, 9], [15], [1, 2, 9, 3, 4, 9], [9, 10, 11, 9, 12, 13, 14, 9], [11, 9], [15], singles],
        [[9, 9, 11, 9, 9], [15], [9, 9, 9, 1, 9, 2, 9, 9, 3, 9, 9, 4, 9], singles, [15], [11, 12, 9], [9, 10, 9], singles, [15]],
        [[9], [15], [9], mixed, [15], [9, 9, 9, 11, 11, 11], [9, 10, 9, 10], singles, [15]],
        [[10, 12, 10, 14], [15], [12, 10, 14, 10], singles, [15], [9, 10, 9], corners, singles, [16]],
        [[9, 9, 10, 9], [15], [9, 10, 9, 9], singles, [15], [9, 10, 9], corners, singles, [16]],
    ];

    /// <summary>Which of them each of the eight numbers means that a round may draw.</summary>
    private static readonly int[] families = [0, 0, 1, 1, 2, 2, 3, 4];

    private static readonly int[][] sequences =
    [
        [5, 8, 16, 14, 6, 8, 19, 5, 12, 7, 14, 3, 16, 8, 18, 10, 4, 15, 91, 6, 13],
        [16, 5, 14, 8, 7, 19, 3, 10, 6, 17, 12, 92, 8, 5, 11, 26, 4, 16, 29, 9, 2],
        [8, 14, 19, 6, 16, 30, 5, 27, 12, 18, 3, 9, 91, 15, 7, 20, 13, 4, 24, 10, 16],
    ];

    /// <summary>A shape's id for one of the three slots, counted from 0. After three trays another beginning follows.</summary>
    public int getFirstRoundData(int slot)
    {
        if (high.firstRoundRandomIndex == 0) high.firstRoundRandomIndex = random.Next(families.Length) + 1;
        var tray = high.comboTouchCount++ / trays;
        var ids = beginnings[families[high.firstRoundRandomIndex - 1]][Math.Min(tray, trays - 1) * trays + slot];
        if (tray >= trays - 1 && slot == trays - 1) (high.firstRoundRandomIndex, high.comboTouchCount) = (0, 0);
        return ids[random.Next(Math.Max(ids.Length - 1, 1))];
    }

    /// <summary>A shape's id by its number in the round. Rounds take the sequences in turn.</summary>
    public int createBlockIndexGroup(int piece)
    {
        var sequence = sequences[high.gameOverCount % sequences.Length];
        return sequence[piece % sequence.Length];
    }
}
