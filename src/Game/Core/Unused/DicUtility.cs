/*
 * Reads typed values from a map by key, either reporting success or falling back to a value of the
 * caller's. The readers of numbers fetch through Number, which logs a key that holds null; what
 * has no case of its own becomes text and is parsed in the invariant culture. For them a null map,
 * a missing key, a null and unreadable text all count as not found.
 */
using System.Globalization;
using Korvane.Utility.Log;

namespace Korvane.Utility;

/// <summary>Reads the maps that <see cref="Json.KorvaneJson"/> gives, where a number may also stand as a text.</summary>
public static class DicUtility
{
    private static readonly Logger logger = new("DicUtility");

    public static bool TryGetInt(IReadOnlyDictionary<string, object?>? dic, string key, out int value)
    {
        var stored = Number(dic, key);
        // A double takes this way too: 3.0 becomes the text 3 and is read, while 3.5 fails and
        // leaves 0.
        if (stored is not long number) return int.TryParse(Text(stored), CultureInfo.InvariantCulture, out value);
        // A number out of range stops at the edge, 5000000000 at 2147483647, while the same digits
        // as text fail.
        value = (int)Math.Clamp(number, int.MinValue, int.MaxValue);
        return true;
    }

    public static int TryGetInt(IReadOnlyDictionary<string, object?>? dic, string key, int other) => TryGetInt(dic, key, out int value) ? value : other;

    public static bool TryGetLong(IReadOnlyDictionary<string, object?>? dic, string key, out long value)
    {
        var stored = Number(dic, key);
        if (stored is not double number) return long.TryParse(Text(stored), CultureInfo.InvariantCulture, out value);
        // The fraction is cut off, 3.9 to 3, and NaN counts as found with 0.
        value = double.IsNaN(number) ? 0 : (long)number;
        return true;
    }

    public static long TryGetLong(IReadOnlyDictionary<string, object?>? dic, string key, long other) => TryGetLong(dic, key, out long value) ? value : other;

    public static bool TryGetFloat(IReadOnlyDictionary<string, object?>? dic, string key, out float value)
    {
        var found = TryGetDouble(dic, key, out var number);
        value = (float)number;
        return found;
    }

    public static float TryGetFloat(IReadOnlyDictionary<string, object?>? dic, string key, float other) => TryGetFloat(dic, key, out float value) ? value : other;

    public static bool TryGetDouble(IReadOnlyDictionary<string, object?>? dic, string key, out double value) =>
        double.TryParse(Text(Number(dic, key)), CultureInfo.InvariantCulture, out value);

    public static double TryGetDouble(IReadOnlyDictionary<string, object?>? dic, string key, double other) =>
        TryGetDouble(dic, key, out double value) ? value : other;

    public static bool TryGetString(IReadOnlyDictionary<string, object?>? dic, string key, out string value)
    {
        // Goes past Number, so a null isn't logged here; a stored number comes back as its text.
        var stored = dic?.GetValueOrDefault(key);
        value = Text(stored);
        return stored is not null;
    }

    public static string TryGetString(IReadOnlyDictionary<string, object?>? dic, string key, string other) =>
        TryGetString(dic, key, out string value) ? value : other;

    private static object? Number(IReadOnlyDictionary<string, object?>? dic, string key)
    {
        if (dic is null || !dic.TryGetValue(key, out var stored)) return null;
        if (stored is null) logger.LogException($"{key} is null");
        return stored;
    }

    private static string Text(object? stored) => Convert.ToString(stored, CultureInfo.InvariantCulture) ?? "";
}
