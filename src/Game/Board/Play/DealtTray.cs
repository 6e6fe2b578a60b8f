using System.Globalization;
using System.Text.Json.Nodes;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The latest tray as it was dealt. An undo can take it back with the move that brought it, and then the same pieces come again:
/// else a last piece could be laid anew until a better tray follows.
/// </summary>
/// <remarks>It is known by its number in the round, which an undo sets back. The first tray comes without a move.</remarks>
public sealed class DealtTray(RoundState round)
{
    private const string key = "Tray.Dealt";

    /// <summary>Its number, the slots in the order in which they were filled, and the shape of each by its place in the table.</summary>
    private const int numbers = 7;

    private string before = "";

    private static string Key => RecordData.KeyOfBoard(key);

    /// <summary>Which cells of the board are full.</summary>
    private string Filled => string.Concat(round.Board.Cast<int>().Select(static code => code == 0 ? '0' : '1'));

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>
    /// The slots and pieces of the tray that is to come, if it was dealt before. Then the offer needn't choose: the record has its notes
    /// again, and the trays after this one are the same as without the undo. On another board it only has to allow them.
    /// </summary>
    public (int[] Slots, int[] Pieces)? Recall(IPieceOffer offer)
    {
        if (High.CreateBlockGroupStep == 1 || StoredSettings.Read(Key, text => text.StartsWith(Text(High.CreateBlockGroupStep) + ' ') ? Read(text) : null) is not { } dealt) return null;

        foreach (var field in Undo.Fields.Where(field => dealt.Names.ContainsKey(field.Name))) field.SetValue(High, field.GetValue(dealt.Notes));
        var pieces = dealt.Tray[4..];
        return (dealt.Tray[1..4], dealt.Filled == Filled ? pieces : [.. offer.Repair(pieces)]);
    }

    /// <summary>The offer is about to choose a new one.</summary>
    public void Begin() => before = Undo.WriteFields(High);

    /// <summary>
    /// It has chosen, and noted in the record what it wants to know next time. Pieces that give way to others when they come again
    /// stay in here: on another board they may come.
    /// </summary>
    public void Keep(int[] slots, int[] pieces)
    {
        // The number stays, since a record without any member can't be read.
        var (old, notes) = (Json.Parse(before)!.AsObject(), Json.Parse(Undo.WriteFields(High))!.AsObject());
        foreach (var (name, value) in old)
        {
            if (name != nameof(High.CreateBlockGroupStep) && JsonNode.DeepEquals(value, notes[name])) notes.Remove(name);
        }

        StoredSettings.SetWithRecords(Key, string.Join(' ', [Text(High.CreateBlockGroupStep), .. slots.Select(Text), .. pieces.Select(Text), Filled, notes.ToJsonString(Json.Compact)]));
    }

    private static (int[] Tray, string Filled, RecordData.HighFrequencyData Notes, JsonObject Names)? Read(string text)
    {
        var parts = text.Split(' ', numbers + 2);
        int[] tray = [.. parts[..numbers].Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
        if (!tray[1..4].Order().SequenceEqual([0, 1, 2])) throw new FormatException("a slot is missing");
        return (tray, parts[numbers], RecordJson.Read<RecordData.HighFrequencyData>(parts[^1]), Json.Parse(parts[^1])!.AsObject());
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
