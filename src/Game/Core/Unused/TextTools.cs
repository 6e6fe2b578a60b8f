using System.Globalization;

namespace Tools;

public static partial class ArrayTools
{
    public static void ResetArray<T>(T[] arr, T defaultValue) => Array.Fill(arr, defaultValue);

    public static void ResetArray<T>(T[,] arr, T defaultValue)
    {
        for (var i = 0; i < arr.GetLength(0); i++)
        {
            for (var j = 0; j < arr.GetLength(1); j++) arr[i, j] = defaultValue;
        }
    }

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
    /// <summary>All decimals that there are, and no zero behind them.</summary>
    private const string Short = "0.############################";

    /// <summary>At most 7 digits that count, never an exponent.</summary>
    public static string ToString(float number) => ((decimal)number).ToString(Short, CultureInfo.InvariantCulture);

    /// <summary>At most 15 digits that count, never an exponent.</summary>
    public static string ToString(double number) => ((decimal)number).ToString(Short, CultureInfo.InvariantCulture);

    public static string ToString(decimal number) => number.ToString(CultureInfo.InvariantCulture);

    public static string FormattingString(long value) => value.ToString("D", CultureInfo.InvariantCulture);

    /// <summary>As the player's country writes numbers.</summary>
    public static string RetainTwoDecimal<T>(T value) where T : IFormattable => value.ToString("N2", CultureInfo.CurrentCulture);
}
