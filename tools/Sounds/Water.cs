namespace Patio.Sounds;

/// <summary>
/// Water makes no sound of its own: what is heard are bubbles of air that it closes over. Each rings for some
/// hundredths of a second, small ones high and briefly, and rises in pitch as it comes up.
/// </summary>
public static class Water
{
    /// <summary>Drops that fall close together at first and then thin out.</summary>
    public static Sound Ripple(double seconds, int drops, double low = 500, double high = 2200, int take = 1)
    {
        var chance = new Random(take);
        var ripple = new Sound([]);
        for (var i = 0; i < drops; i++)
        {
            var when = Math.Pow(chance.NextDouble(), 1.6);
            ripple = ripple.And(Drop(chance, low, high), when * seconds, 1 - 0.7 * when);
        }

        return ripple;
    }

    /// <summary>A thin stream from a spout, the same at any moment.</summary>
    public static Sound Stream(double seconds, int drops, double low, double high)
    {
        var chance = new Random(1);
        var stream = new Sound(new double[Sound.Count(seconds + 1)]);
        for (var i = 0; i < drops; i++) stream.Mix(Drop(chance, low, high), chance.NextDouble() * seconds, 1);
        return stream;
    }

    /// <summary>A single drop falls into still water.</summary>
    public static Sound Drop(double pitch) => Bubble(pitch, 0.04);

    private static Sound Drop(Random chance, double low, double high) =>
        Bubble(low * Math.Pow(high / low, chance.NextDouble()), 0.15 * Math.Pow(chance.NextDouble(), 2)).Times(chance.Between(0.2, 1));

    private static Sound Bubble(double pitch, double rise)
    {
        // The radius follows from the pitch, and the damping from both.
        var radius = 3.26 / pitch;
        var damping = 0.13 / radius + 0.0072 * Math.Pow(radius, -1.5);
        var bubble = new double[Sound.Count(7 / damping)];
        double phase = 0;
        for (var i = 0; i < bubble.Length; i++)
        {
            var time = (double)i / Sound.Rate;
            phase += 2 * Math.PI * pitch * (1 + rise * damping * time) / Sound.Rate;
            bubble[i] = Math.Sin(phase) * Math.Exp(-damping * time) * Math.Min(1, time / 0.0015);
        }

        return new(bubble);
    }
}
