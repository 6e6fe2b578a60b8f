namespace Patio.Sounds;

/// <summary>One way in which a thing rings: how high above its lowest tone, how loud, and after how many seconds it has faded by 60 dB.</summary>
public readonly record struct Mode(double Ratio, double Level, double Ring);

/// <summary>What touches a thing. The longer the contact, the darker the sound; a rough one scratches while it lasts.</summary>
public readonly record struct Touch(double Milliseconds, double Roughness = 0)
{
    public static readonly Touch Fingertip = new(3.2, 0.5);
    public static readonly Touch Knuckle = new(1.5, 0.3);
    public static readonly Touch Felt = new(1, 0.1);
    public static readonly Touch Quill = new(0.42, 0.15);
    public static readonly Touch Wood = new(0.55, 0.3);
    public static readonly Touch Porcelain = new(0.3, 0.4);
}

/// <summary>
/// A thing that sounds when it is touched. Real ones are never quite round, so each of their tones is a pair that beats
/// slowly: <paramref name="Unevenness"/> says how far apart the two are.
/// </summary>
public sealed record Body(double Pitch, double Unevenness, params Mode[] Modes)
{
    public Body At(double pitch) => this with { Pitch = pitch };

    /// <summary>This thing with a hand or the ground on it: it stops ringing sooner.</summary>
    public Body Damped(double ring) => this with { Modes = [.. Modes.Select(mode => mode with { Ring = ring * mode.Ring })] };

    public Sound Struck(Touch touch, int take = 1)
    {
        var chance = new Random(take);
        var push = new double[Math.Max(2, Sound.Count(touch.Milliseconds / 1000))];
        for (var i = 0; i < push.Length; i++)
        {
            var swell = (1 - Math.Cos(2 * Math.PI * (i + 0.5) / push.Length)) / push.Length;
            push[i] = swell * (1 + touch.Roughness * chance.Spread() * Math.Sqrt(push.Length));
        }

        return Driven(push);
    }

    /// <summary>
    /// Something rough slides over it: thousands of grains that catch and let go, more of them the faster it moves.
    /// </summary>
    public Sound Rubbed(double seconds, Func<double, double> speed, double grains = 5000)
    {
        var chance = new Random(1);
        var pushes = new double[Sound.Count(seconds)];
        for (var i = 0; i < pushes.Length; i++)
        {
            var pace = speed((double)i / pushes.Length);
            if (chance.NextDouble() < pace * grains / Sound.Rate) pushes[i] = pace * Math.Pow(chance.Spread(), 5);
        }

        // No grain lets go at once, so none of them hisses.
        return Driven(new Sound(pushes).Dulled(1800).Samples);
    }

    private Sound Driven(double[] pushes)
    {
        var heard = new double[pushes.Length + Sound.Count(Modes.Max(mode => mode.Ring))];
        foreach (var mode in Modes)
        {
            var tone = Pitch * mode.Ratio;
            Ring(pushes, heard, tone, 0.75 * mode.Level, mode.Ring);
            Ring(pushes, heard, tone * (1 + Unevenness), 0.25 * mode.Level, mode.Ring);
        }

        return new(heard);
    }

    /// <summary>
    /// Adds what one tone answers to the pushes: a resonator that only takes up changes, since a thing that is merely
    /// leaned on makes no sound.
    /// </summary>
    private static void Ring(double[] pushes, double[] heard, double tone, double level, double ring)
    {
        var angle = 2 * Math.PI * tone / Sound.Rate;
        if (angle > 0.9 * Math.PI) return;
        var fade = Math.Pow(10, -3 / (ring * Sound.Rate));
        var (again, before) = (2 * fade * Math.Cos(angle), -fade * fade);
        double last = 0, lastButOne = 0;
        for (var i = 0; i < heard.Length; i++)
        {
            var change = (i < pushes.Length ? pushes[i] : 0) - (i >= 2 && i - 2 < pushes.Length ? pushes[i - 2] : 0);
            var now = again * last + before * lastButOne + level / 2 * change;
            heard[i] += now;
            (last, lastButOne) = (now, last);
        }
    }
}

internal static class Chance
{
    /// <summary>Between -1 and 1.</summary>
    public static double Spread(this Random chance) => 2 * chance.NextDouble() - 1;

    public static double Between(this Random chance, double low, double high) => low + (high - low) * chance.NextDouble();
}
