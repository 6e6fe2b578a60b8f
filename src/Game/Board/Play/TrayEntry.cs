using System.Globalization;

namespace Patio.Game;

/// <summary>A piece as the saved tray keeps it, written "shape&amp;cell code&amp;position": how it was turned is not kept.</summary>
/// <param name="Position">−1, 0 and 1 for the slots from left to right, 2 for the hold slot.</param>
public readonly record struct TrayEntry(int Id, int Texture, int Position)
{
    /// <summary>A field that is missing or no number counts as 0.</summary>
    public static TrayEntry? Parse(string? entry)
    {
        if (string.IsNullOrEmpty(entry)) return null;
        var fields = entry.Split('&');
        return new(Number(0), Number(1), Number(2));

        int Number(int field) =>
            field < fields.Length && int.TryParse(fields[field], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : 0;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Id}&{Texture}&{Position}");
}
