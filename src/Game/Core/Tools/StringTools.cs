using System.Globalization;
using Patio.Game;

namespace Tools;

/// <summary>Numbers, scores and countdowns as text. Numbers look the same in every country, since files and reports keep them.</summary>
public static partial class StringTools
{
    private static readonly CultureInfo scoreCulture = CultureInfo.GetCultureInfo("en-US");

    static StringTools() => StaticState.OnReset(() => LocalizedText = static (key, _, _) => key);

    /// <summary>Finds the text of a key in the player's language and puts two words into it; the texts set it when they are loaded.</summary>
    public static Func<string, string, string, string> LocalizedText { get; set; } = static (key, _, _) => key;

    /// <summary>1200000 is "1,200,000".</summary>
    public static string ScoreToString(long score) => score.ToString("N0", scoreCulture);

    public static int StringToScore(string score) => int.Parse(score.Replace(",", ""), CultureInfo.InvariantCulture);

    /// <summary>Takes a comma for the decimal point; 0 for what is no number.</summary>
    public static float ToFloat(string number) => TryToFloat(number, out var value) ? value : 0;

    /// <inheritdoc cref="ToFloat"/>
    public static bool TryToFloat(string number, out float value) =>
        float.TryParse(number.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    /// <summary>The two largest units of a countdown, in the player's language.</summary>
    public static string GetTimeStrHM(float time)
    {
        var left = TimeSpan.FromSeconds(Math.Floor(Math.Max(time, 0)));
        if (left.Days > 0) return LocalizedText("journey_main_time", left.Days.ToString(CultureInfo.InvariantCulture), left.Hours.ToString(CultureInfo.InvariantCulture));
        return left.Hours > 0
            ? LocalizedText("journey_main_time1", left.Hours.ToString(CultureInfo.InvariantCulture), left.Minutes.ToString(CultureInfo.InvariantCulture))
            : LocalizedText("journey_main_time2", left.Minutes.ToString(CultureInfo.InvariantCulture), left.Seconds.ToString(CultureInfo.InvariantCulture));
    }

    public static string Array2DToString<T>(T[,] array2D) => string.Join(',', array2D.Cast<T>());

    /// <summary>Reads the fields of a class from JSON; a new one when the text is missing or malformed.</summary>
    public static T GetBean<T>(string? jsonString) where T : class, new()
    {
        try
        {
            return RecordJson.Read<T>(jsonString ?? "");
        }
        catch (Exception exception) when (exception is System.Text.Json.JsonException or InvalidDataException or InvalidOperationException or ArgumentException)
        {
            return new T();
        }
    }
}
