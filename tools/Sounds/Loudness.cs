namespace Patio.Sounds;

/// <summary>
/// How loud a sound is to an ear, not to a meter: the ear hears 2 to 4 kHz best, low tones less, and adds up about a
/// fifth of a second. The weighting is that of broadcasting (BS.1770).
/// </summary>
public static class Loudness
{
    private const double Memory = 0.2;

    /// <summary>The loudest moment, in decibels below full scale.</summary>
    public static double Of(Sound sound)
    {
        var heard = Weighted(sound.Samples);
        var window = Sound.Count(Memory);
        double sum = 0, loudest = 0;
        for (var i = 0; i < heard.Length; i++)
        {
            sum += heard[i] * heard[i] - (i < window ? 0 : heard[i - window] * heard[i - window]);
            loudest = Math.Max(loudest, sum);
        }

        return Decibels(loudest / window);
    }

    /// <summary>What is left on the loudspeaker of a small notebook, which hardly moves below 300 Hz.</summary>
    public static double OnSmall(Sound sound) => Of(new(Filtered(sound.Samples, LowCut(300, 0.707))));

    /// <summary>Nothing in it is so high that a file of half the size would lack it.</summary>
    public static bool IsDark(Sound sound)
    {
        var cut = LowCut(9000, 0.707);
        return Power(Filtered(Filtered(sound.Samples, cut), cut)) < Power(sound.Samples) * 1.6e-4;

        static double Power(double[] samples) => samples.Sum(static sample => sample * sample);
    }

    /// <summary>How loud minutes of play are on the whole. Pauses don't count.</summary>
    public static double OfWhole(Sound sound)
    {
        var blocks = Weighted(sound.Samples).Chunk(Sound.Count(0.1)).Select(static part => part.Average(sample => sample * sample)).ToArray();
        double[] parts = [.. Enumerable.Range(0, Math.Max(blocks.Length - 3, 0)).Select(i => blocks.AsSpan(i, 4).ToArray().Average())];
        var heard = parts.Where(static part => Decibels(part) > -70).ToArray();
        var gate = Decibels(heard.Average()) - 10;
        return Decibels(heard.Where(part => Decibels(part) > gate).Average());
    }

    private static double Decibels(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    private static double[] Weighted(double[] samples)
    {
        // The head reflects what is high; the ear is deaf to what is very low.
        var head = Shelf(1681.97, 3.99984, 0.707175);
        var ear = LowCut(38.1355, 0.500327);
        return Filtered(Filtered(samples, head), ear);
    }

    private static (double B0, double B1, double B2, double A1, double A2) Shelf(double corner, double decibels, double quality)
    {
        var k = Math.Tan(Math.PI * corner / Sound.Rate);
        var high = Math.Pow(10, decibels / 20);
        var band = Math.Pow(high, 0.499667);
        var a0 = 1 + k / quality + k * k;
        return ((high + band * k / quality + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / quality + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0);
    }

    private static (double B0, double B1, double B2, double A1, double A2) LowCut(double corner, double quality)
    {
        var k = Math.Tan(Math.PI * corner / Sound.Rate);
        var a0 = 1 + k / quality + k * k;
        return (1 / a0, -2 / a0, 1 / a0, 2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0);
    }

    private static double[] Filtered(double[] samples, (double B0, double B1, double B2, double A1, double A2) filter)
    {
        var (b0, b1, b2, a1, a2) = filter;
        var filtered = new double[samples.Length];
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var (x, y) = (samples[i], b0 * samples[i] + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2);
            filtered[i] = y;
            (x2, x1, y2, y1) = (x1, x, y1, y);
        }

        return filtered;
    }
}
