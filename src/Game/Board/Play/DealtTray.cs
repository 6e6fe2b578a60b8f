using System.Globalization;

namespace Patio.Game;

/// <summary>
/// The latest tray as it was dealt. An undo can take it back with the move that brought it, and then the same pieces come again:
/// else a last piece could be laid anew until a better tray follows.
/// </summary>
/// <remarks>It is known by its number in the round, which an undo sets back. The first tray comes without a move.</remarks>
public sealed class DealtTray(RoundState round)
{
    private const string key = "Tray.Dealt";

    private static readonly int[] slots = [0, 1, 2];

    /// <summary>
    /// The slots in the order in which they were filled, each with its shape by the place in the table, if this tray is to come now;
    /// none for a new one. What had to give way to others on one board isn't lost: on the next it may come.
    /// </summary>
    public (int[] Slots, int[] Pieces)? Again => Read() is [var number, .. { Length: 6 } tray] && number == Number && number > 1 && tray[..3].Order().SequenceEqual(slots)
        ? (tray[..3], tray[3..])
        : null;

    private static string Key => RecordData.KeyOfBoard(key);

    private int Number => round.High.CreateBlockGroupStep;

    public void Keep(int[] slots, int[] pieces) => StoredSettings.SetWithRecords(Key, string.Join(' ', [Number, .. slots, .. pieces]));

    /// <summary>What isn't a number makes no tray.</summary>
    private static int[] Read() => [.. StoredSettings.GetString(Key).Split(' ').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : -1)];
}
