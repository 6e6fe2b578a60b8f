namespace Patio.Sounds;

/// <summary>Brings what was made to its loudness and its length, and lets it begin and end in silence.</summary>
public static class Master
{
    /// <summary>
    /// How loud the placing of a tile is. A round comes to -25 dB with it, about as loud as other games and films are, so
    /// nobody has to turn up the computer for this one.
    /// </summary>
    private const double Placing = -20;

    /// <summary>No sound is higher than this, since several may fall together; what is over the knee is pressed below it.</summary>
    private const double Ceiling = 0.65, Knee = 0.4;

    /// <summary>Below this nobody hears the end of a sound: amid play, and in the quiet of the music.</summary>
    private const double Silence = 0.0018, MusicSilence = 0.00027;

    public static Sound Finish(Recipe recipe)
    {
        var level = 1.0;
        var sound = recipe.Sound;

        // A pressed sound is less loud than before, so it takes some tries.
        for (var tries = 0; tries < 6; tries++)
        {
            level *= Math.Pow(10, (Placing + recipe.Decibels - Loudness.Of(sound)) / 20);
            sound = Pressed(recipe.Sound.Times(level));
        }

        return recipe.IsLoop ? sound : Ended(sound.Samples, recipe.IsMusic ? MusicSilence : Silence);
    }

    /// <summary>The first thousandths of a second of a stroke are far higher than they are loud: they lose their tips.</summary>
    private static Sound Pressed(Sound sound) => new([.. sound.Samples.Select(static sample =>
        Math.Abs(sample) <= Knee ? sample : Math.Sign(sample) * (Knee + (Ceiling - Knee) * Math.Tanh((Math.Abs(sample) - Knee) / (Ceiling - Knee))))]);

    private static Sound Ended(double[] samples, double silence)
    {
        var end = Array.FindLastIndex(samples, sample => Math.Abs(sample) > silence) + 1;
        var fade = Math.Min(end, Sound.Count(0.03));
        return new([.. samples.Take(end).Select((sample, i) => sample * Math.Min(1, (double)(end - 1 - i) / fade))]);
    }
}
