using System.Globalization;

namespace Patio.Game;

/// <summary>
/// Which pieces of a daily tray bring a gem, and on which of their cells. They still do after a restart: what is stored
/// belongs to the tray in the record.
/// </summary>
public sealed class DailyGems
{
    private const string DAILY_TRAY_GEMS = nameof(DAILY_TRAY_GEMS);

    /// <summary>By the piece's place, that of the hold slot too.</summary>
    private readonly Dictionary<int, Cargo> gems = [];

    public DailyGems()
    {
        foreach (var entry in StoredSettings.GetString(DAILY_TRAY_GEMS).Split(';'))
        {
            if (entry.Split(',').Select(Number).ToArray() is [{ } place, { } cell, { } code]) gems[place] = new(cell, code);
        }
    }

    public Cargo? At(int place) => gems.TryGetValue(place, out var gem) ? gem : null;

    /// <summary>Other pieces lie at these places, or none.</summary>
    public void Put(params ReadOnlySpan<(int Place, Cargo? Gem)> changes)
    {
        foreach (var (place, gem) in changes)
        {
            if (gem is { } next) gems[place] = next;
            else gems.Remove(place);
        }

        StoredSettings.SetWithRecords(DAILY_TRAY_GEMS, string.Join(';', gems.Select(static gem => string.Create(CultureInfo.InvariantCulture, $"{gem.Key},{gem.Value.Cell},{gem.Value.Code}"))));
    }

    private static int? Number(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
