namespace Patio.Sounds;

/// <summary>
/// Where all of it happens: four plastered walls a few steps away, open above. The walls answer once or twice, ever
/// duller, and what is left escapes upwards.
/// </summary>
public static class Courtyard
{
    private static readonly (double Milliseconds, double Level)[] walls =
        [(9.1, 0.34), (14.3, -0.28), (19.7, 0.25), (26.9, 0.2), (35.3, -0.17), (44.9, 0.13), (57.1, -0.1), (71.7, 0.07)];

    /// <param name="sound">What is heard close by.</param>
    /// <param name="echo">1 = as if the listener stood at the far wall.</param>
    public static Sound InCourtyard(this Sound sound, double echo = 0.35)
    {
        var answer = new Sound([]);
        foreach (var (milliseconds, level) in walls) answer = answer.And(sound, milliseconds / 1000, level);
        return sound.And(Scattered(Dulled(answer, 2600)), 0, echo);
    }

    /// <summary>Plaster swallows what is high.</summary>
    public static Sound Dulled(this Sound sound, double above)
    {
        var keep = Math.Exp(-2 * Math.PI * above / Sound.Rate);
        double last = 0;
        return new([.. sound.Samples.Select(sample => last = keep * last + (1 - keep) * sample)]);
    }

    /// <summary>Leaves and pots in the way smear each echo without colouring it: two all-pass delays.</summary>
    private static Sound Scattered(Sound sound) => Smeared(Smeared(sound, 0.0053, 0.55), 0.0079, 0.5);

    private static Sound Smeared(Sound sound, double seconds, double amount)
    {
        var delay = Sound.Count(seconds);
        var (before, after) = (sound.Samples, new double[sound.Samples.Length + 12 * delay]);
        for (var i = 0; i < after.Length; i++)
        {
            var now = i < before.Length ? before[i] : 0;
            var earlier = i < delay ? 0 : (i - delay < before.Length ? before[i - delay] : 0) + amount * after[i - delay];
            after[i] = earlier - amount * now;
        }

        return new(after);
    }
}
