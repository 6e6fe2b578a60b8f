using System.Globalization;

namespace Tools;

public static partial class ArrayTools
{
    /// <summary>What stands between the first of the one and the next of the other; nothing where either is missing.</summary>
    public static string GetBetweenStr(string str, string str1, string str2)
    {
        var start = str.IndexOf(str1, StringComparison.Ordinal);
        if (start < 0) return "";
        start += str1.Length;
        var end = str.IndexOf(str2, start, StringComparison.Ordinal);
        return end < 0 ? "" : str[start..end];
    }
}

public static partial class StringTools
{
    public static string FormattingString(long value) => value.ToString("D", CultureInfo.InvariantCulture);

    /// <summary>As the player's country writes numbers.</summary>
    public static string RetainTwoDecimal<T>(T value) where T : IFormattable => value.ToString("N", CultureInfo.CurrentCulture);
}
