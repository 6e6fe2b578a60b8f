using System.Globalization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Finds what lies at a path, and reads loosely typed values: numbers of any kind, or their text.</summary>
public static class CommonUtil
{
    /// <summary>The object at a path below another, or the component of that kind on it; none when there is none.</summary>
    public static T? FindObject<T>(SceneObject transform, string? path) where T : class
    {
        if (string.IsNullOrEmpty(path) || transform.FindPath(path) is not { } found) return null;
        return found as T ?? found.Get<T>();
    }

    /// <summary>Of a longer number only the low half is left.</summary>
    public static int CastValueInt(object? o, int defaultValue = 0) => o switch
    {
        int value => value,
        long value => unchecked((int)value),
        float or double => (int)Convert.ToDouble(o, CultureInfo.InvariantCulture),
        _ => Parse(o, defaultValue),
    };

    public static bool CastValueBool(object? o, bool defaultValue = false) => o switch
    {
        int or long or float or double => CastValueInt(o) > 0,
        _ => bool.TryParse(o?.ToString(), out var value) ? value : defaultValue,
    };

    public static float CastValueFloat(object? o, float defaultValue = 0) => o is null ? defaultValue : (float)CastValueDouble(o, defaultValue);

    public static long CastValueLong(object? o, long defaultValue = 0) => o switch
    {
        int or long => Convert.ToInt64(o, CultureInfo.InvariantCulture),
        float or double => (long)Convert.ToDouble(o, CultureInfo.InvariantCulture),
        _ => Parse(o, defaultValue),
    };

    public static double CastValueDouble(object? o, double defaultValue = 0) => o switch
    {
        int or long or float or double => Convert.ToDouble(o, CultureInfo.InvariantCulture),
        _ => Parse(o, defaultValue),
    };

    private static T Parse<T>(object? o, T defaultValue) where T : IParsable<T> =>
        T.TryParse(Convert.ToString(o, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
}
