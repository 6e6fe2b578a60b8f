namespace Patio.Game;

/// <summary>When the next note comes, in seconds, and how it sounds beside the recorded one.</summary>
public readonly record struct Note(double Rest, float Pitch, float Volume);

/// <summary>
/// Music that can be borne for an hour: a few notes, then a long rest, never the same again. It wanders over the five
/// tones that clears ring in, so that whatever the player does fits.
/// </summary>
public sealed class CourtyardMelody(Random chance)
{
    /// <summary>G A C D E G A C, the last as recorded.</summary>
    private static readonly float[] scale = [3 / 8f, 5 / 12f, 1 / 2f, 9 / 16f, 5 / 8f, 3 / 4f, 5 / 6f, 1];

    private int place = 2;
    private int left;

    public Note Next()
    {
        var rest = left > 0 ? Between(0.7, 2.4) : Between(6, 18);
        if (left-- <= 0) left = chance.Next(4);

        // One or two steps up or down, and back inwards from the ends.
        var steps = chance.Next(1, 3);
        place += place + steps >= scale.Length || (place >= steps && chance.Next(2) == 0) ? -steps : steps;
        return new(rest, scale[place], (float)Between(0.5, 1));
    }

    private double Between(double low, double high) => low + (high - low) * chance.NextDouble();
}
