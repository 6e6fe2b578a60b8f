namespace Patio.Sounds;

/// <summary>A recording in the making: one channel of samples, which may grow louder than a file could hold.</summary>
public sealed class Sound(double[] samples)
{
    public const int Rate = 44100;

    public double[] Samples => samples;

    public double Seconds => (double)samples.Length / Rate;

    public static int Count(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>Both at once, the other one a little later and as loud as asked.</summary>
    public Sound And(Sound other, double after = 0, double level = 1)
    {
        var both = new double[Math.Max(samples.Length, Count(after) + other.Samples.Length)];
        samples.CopyTo(both, 0);
        var sum = new Sound(both);
        sum.Mix(other, after, level);
        return sum;
    }

    /// <summary>Like <see cref="And"/>, but into this recording, which must be long enough.</summary>
    public void Mix(Sound other, double after, double level)
    {
        var start = Count(after);
        for (var i = 0; i < other.Samples.Length; i++) samples[start + i] += level * other.Samples[i];
    }

    /// <summary>Joins the end to the start: what still rings at the end is heard at the start, as if it had gone on for ever.</summary>
    public Sound Looped(double seconds)
    {
        var loop = new double[Count(seconds)];
        for (var i = 0; i < samples.Length; i++) loop[i % loop.Length] += samples[i];
        return new(loop);
    }

    public Sound Reversed() => new([.. samples.Reverse()]);

    /// <summary>
    /// Every second sample, for files that shall be small. What is too high for them is taken out first, or it would come
    /// back as a wrong tone. A loop is filtered around its seam.
    /// </summary>
    public Sound Halved(bool isLoop)
    {
        const int Reach = 32;
        var (half, length) = (new double[samples.Length / 2], samples.Length);
        for (var i = 0; i < half.Length; i++)
        {
            for (var far = -Reach; far <= Reach; far++)
            {
                var place = 2 * i + far;
                if (isLoop) place = (place + length) % length;
                else if (place < 0 || place >= length) continue;
                var wave = far == 0 ? 0.45 : Math.Sin(0.45 * Math.PI * far) / (Math.PI * far);
                half[i] += samples[place] * wave * (0.5 + 0.5 * Math.Cos(Math.PI * far / (Reach + 1)));
            }
        }

        return new(half);
    }

    public Sound Times(double level) => new([.. samples.Select(sample => level * sample)]);

    /// <summary>Runs the recording at a changing speed, so that everything in it rises or sinks together.</summary>
    public Sound Bent(Func<double, double> speed)
    {
        var bent = new List<double>(samples.Length);
        for (double place = 1; place < samples.Length - 2; place += speed((double)bent.Count / Rate)) bent.Add(Between((int)place, place % 1));
        return new([.. bent]);
    }

    /// <summary>A smooth curve through four neighbours: a straight line between two would add a hiss.</summary>
    private double Between(int i, double part)
    {
        var (a, b, c, d) = (samples[i - 1], samples[i], samples[i + 1], samples[i + 2]);
        return b + part / 2 * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
    }
}
