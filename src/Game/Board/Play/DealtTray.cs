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

    /// <summary>
    /// Its shapes by their places in the table, from left to right, if it is the one that comes now; none for a new tray. What had to
    /// give way to others on one board isn't lost: on the next it comes again.
    /// </summary>
    public IReadOnlyList<int>? Again
    {
        get
        {
            string[] parts = round.High.CreateBlockGroupStep > 1 ? StoredSettings.GetString(Key).Split(' ') : [];
            int[] numbers = [.. parts.Select(static part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1)];
            return numbers.Length == round.Tray.Length + 1 && numbers[0] == round.High.CreateBlockGroupStep && !numbers.Contains(-1) ? numbers[1..] : null;
        }
    }

    private static string Key => RecordData.KeyOfBoard(key);

    public void Keep(IEnumerable<int> tray) =>
        StoredSettings.SetWithRecords(Key, string.Join(' ', tray.Prepend(round.High.CreateBlockGroupStep).Select(static number => number.ToString(CultureInfo.InvariantCulture))));
}
