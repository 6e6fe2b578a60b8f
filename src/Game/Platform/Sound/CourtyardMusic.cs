namespace Patio.Game;

/// <summary>A recorded sound in the music: when it comes, in seconds since the music began, and how it differs from its recording.</summary>
public readonly record struct Note(double At, string Sound, float Pitch, float Volume);

/// <summary>
/// Somebody plays a lute at the far end of the courtyard, for as long as anybody listens, and never the same twice. Each
/// verse has a few tunes, every one asked and answered, with long pauses to think. There are only the five tones that
/// clears ring in, so that whatever the player does fits.
/// </summary>
public sealed class CourtyardMusic(Random chance)
{
    /// <summary>C D E G A, in semitones above C. A "place" counts these tones upwards from the C below the middle one.</summary>
    private static readonly int[] scale = [0, 2, 4, 7, 9];

    /// <summary>Tunes stay between these places; below are the strings that accompany them.</summary>
    private const int Lowest = 5, Highest = 11;

    /// <summary>Which place each sound was recorded at. Far from it a lute sounds like a toy, so there are two recordings.</summary>
    private static readonly Dictionary<string, int> recorded = new() { ["lute-low"] = 2, ["lute"] = 8, ["bowl"] = 10, ["drop"] = 15, ["drum"] = 0, ["drum-rim"] = 0 };

    /// <summary>How many beats the notes of a tune last. Each tune ends on a long one.</summary>
    private static readonly double[][] rhythms =
        [[1, 1, 2], [1.5, 0.5, 2], [1, 0.5, 0.5, 2], [0.5, 0.5, 1, 1, 2], [2, 1, 1, 2], [0.5, 0.5, 0.5, 0.5, 1, 2]];

    private readonly List<Note> verse = [];
    private double now = 1;
    private int home;

    /// <summary>All notes in their order, without an end.</summary>
    public IEnumerable<Note> Play()
    {
        while (true)
        {
            verse.Clear();
            Compose();
            foreach (var note in verse.OrderBy(static note => note.At)) yield return note;
        }
    }

    private void Compose()
    {
        // Another home gives the same five tones another mood.
        home = (home + chance.Next(1, scale.Length)) % scale.Length;
        var beat = Between(0.62, 0.85);
        var hasDrum = chance.Next(5) < 2;

        Rest();
        for (var tunes = chance.Next(2, 5); tunes > 0; tunes--)
        {
            var rhythm = rhythms[chance.Next(rhythms.Length)];
            var tune = Question(rhythm.Length);
            Pluck(tune, rhythm, beat, hasDrum);
            now += Between(0.6, 2);
            Answer(tune);
            Pluck(tune, rhythm, beat, hasDrum);
            now += Between(2, 5.5);
            if (chance.Next(2) == 0) Drip(now - 2);
        }
    }

    /// <summary>Bowls and water, for as long as it takes to forget the last verse. The last bowl tells where the next one is at home.</summary>
    private void Rest()
    {
        for (var bowls = chance.Next(1, 5); bowls > 0; bowls--)
        {
            Add(now, "bowl", scale.Length + (bowls == 1 ? home : chance.Next(scale.Length)), Between(0.7, 1));
            if (chance.Next(3) > 0) Drip(now + Between(1.5, 2.5));
            now += Between(4.5, 7);
        }
    }

    /// <summary>A walk of small steps that turns around at the last string, and ends anywhere but at home.</summary>
    private int[] Question(int length)
    {
        var tune = new int[length];
        tune[0] = chance.Next(Lowest + 1, Highest);
        var direction = chance.Next(2) == 0 ? 1 : -1;
        for (var i = 1; i < length; i++)
        {
            if (chance.Next(3) == 0) direction = -direction;
            if (tune[i - 1] + direction is < Lowest or > Highest) direction = -direction;
            tune[i] = Math.Clamp(tune[i - 1] + direction * (chance.Next(4) == 0 ? 2 : 1), Lowest, Highest);
        }

        if (tune[^1] % scale.Length == home) tune[^1] += tune[^1] < Highest ? 1 : -1;
        return tune;
    }

    /// <summary>Begins like the question and comes home by the last step but one.</summary>
    private void Answer(int[] tune)
    {
        var end = home + scale.Length;
        if (tune[^2] - end > 2 && end + scale.Length <= Highest) end += scale.Length;
        tune[^1] = end;
        tune[^2] = end + (end == Lowest || (end < Highest && chance.Next(3) > 0) ? 1 : -1);
    }

    private void Pluck(int[] tune, double[] rhythm, double beat, bool hasDrum)
    {
        var start = now;
        for (var i = 0; i < tune.Length; i++)
        {
            // A hand is never quite on time, and leans on the long notes.
            Lute(now + Between(0, 0.02), tune[i], (rhythm[i] > 1 ? 0.9 : 0.75) * Between(0.85, 1.1));
            if (i == 0 || (i == tune.Length - 1 && chance.Next(2) == 0)) Lute(now + Between(0.03, 0.06), home, Between(0.5, 0.7));
            now += rhythm[i] * beat;
        }

        if (!hasDrum) return;
        for (var (at, stroke) = (start, 0); at < now; at += beat, stroke++)
        {
            if (stroke % 4 == 0) Add(at, "drum", 0, Between(0.7, 1));
            else if (chance.Next(3) > 0) Add(at + (stroke % 4 == 1 ? beat / 2 : 0), "drum-rim", 0, Between(0.4, 0.8));
        }
    }

    private void Lute(double at, int place, double volume) => Add(at, place < scale.Length ? "lute-low" : "lute", place, volume);

    /// <summary>A few drops fall from a leaf into the fountain.</summary>
    private void Drip(double at)
    {
        for (var drops = chance.Next(1, 4); drops > 0; drops--)
        {
            Add(at, "drop", chance.Next(12, 18), Between(0.4, 0.8));
            at += Between(0.25, 0.9);
        }
    }

    private void Add(double at, string sound, int place, double volume) =>
        verse.Add(new(at, sound, (float)Math.Pow(2, (Semitones(place) - Semitones(recorded[sound])) / 12.0), (float)volume));

    private static int Semitones(int place) => place / scale.Length * 12 + scale[place % scale.Length];

    private double Between(double low, double high) => low + (high - low) * chance.NextDouble();
}
