namespace Patio.Sounds;

/// <summary>Brings what was made to its loudness and its length, and lets it begin and end in silence.</summary>
public static class Master
{
    /// <summary>
    /// How loud the placing of a tile is. It comes hundreds of times an hour, and several sounds may fall together, so
    /// there is a lot of room above it.
    /// </summary>
    private const double Placing = -25;

    /// <summary>Below this nobody hears the end of a sound.</summary>
    private const double Silence = 0.0006;

    public static Sound Finish(Recipe recipe)
    {
        var level = Math.Pow(10, (Placing + recipe.Decibels - Loudness.Of(recipe.Sound)) / 20);
        var samples = Centred(recipe.Sound.Samples);
        var end = Array.FindLastIndex(samples, sample => Math.Abs(level * sample) > Silence) + 1;
        if (recipe.Seconds is { } seconds) Array.Resize(ref samples, end = Sound.Count(seconds));
        var fade = Math.Min(end, Sound.Count(0.03));
        var finished = new double[end];
        for (var i = 0; i < end; i++)
        {
            var left = Math.Min(1, (double)(end - 1 - i) / fade);
            finished[i] = level * samples[i] * left * left * (3 - 2 * left);
        }

        return new(finished);
    }

    /// <summary>Takes out what is too slow to be heard and only moves the loudspeaker.</summary>
    private static double[] Centred(double[] samples)
    {
        var keep = Math.Exp(-2 * Math.PI * 45 / Sound.Rate);
        double last = 0, slow = 0;
        var centred = new double[samples.Length];
        for (var i = 0; i < samples.Length; i++)
        {
            slow = keep * (slow + samples[i] - last);
            (last, centred[i]) = (samples[i], slow);
        }

        return centred;
    }
}
