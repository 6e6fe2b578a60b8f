namespace Patio.Sounds;

/// <summary>Brings what was made to its loudness and its length, and lets it begin and end in silence.</summary>
public static class Master
{
    /// <summary>
    /// How loud the placing of a tile is. It comes hundreds of times an hour, and several sounds may fall together, so
    /// there is a lot of room above it.
    /// </summary>
    private const double Placing = -25;

    /// <summary>Below this nobody hears the end of a sound: amid play, and in the quiet of the music.</summary>
    private const double Silence = 0.001, MusicSilence = 0.00015;

    public static Sound Finish(Recipe recipe)
    {
        var sound = recipe.Sound.Times(Math.Pow(10, (Placing + recipe.Decibels - Loudness.Of(recipe.Sound)) / 20));
        return recipe.IsLoop ? sound : Ended(sound.Samples, recipe.IsMusic ? MusicSilence : Silence);
    }

    private static Sound Ended(double[] samples, double silence)
    {
        var end = Array.FindLastIndex(samples, sample => Math.Abs(sample) > silence) + 1;
        var fade = Math.Min(end, Sound.Count(0.03));
        return new([.. samples.Take(end).Select((sample, i) => sample * Math.Min(1, (double)(end - 1 - i) / fade))]);
    }
}
