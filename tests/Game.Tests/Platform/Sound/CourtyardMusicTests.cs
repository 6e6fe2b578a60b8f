using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class CourtyardMusicTests
{
    private const double C = 523.25;

    private static readonly int[] scale = [0, 2, 4, 7, 9];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void An_hour_of_music_has_pauses_but_no_holes_and_does_not_go_round(int seed)
    {
        var notes = new CourtyardMusic(new Random(seed)).Play().TakeWhile(note => note.At < 3600).ToList();

        Assert.All(notes.Zip(notes.Skip(1)), pair => Assert.InRange(pair.Second.At - pair.First.At, 0, 9));

        // Five tones meet again by chance now and then, but not for ten notes on end.
        string[] lute = [.. notes.Where(note => note.Sound == "lute").Select(note => $"{note.Pitch:0.00}")];
        var passages = Enumerable.Range(0, lute.Length - 10).Select(i => string.Join(' ', lute[i..(i + 10)])).ToList();
        Assert.InRange(passages.Distinct().Count(), 0.98 * passages.Count, passages.Count);
    }

    /// <summary>The recordings are made by another program, and a string recorded at another pitch would be out of tune with every clear.</summary>
    [Theory]
    [InlineData("lute")]
    [InlineData("lute-low")]
    [InlineData("bowl")]
    public void Everything_rings_in_the_tones_of_the_clears(string sound)
    {
        var clip = SoundFiles.Shipped.Find(sound)!;
        var recorded = Enumerable.Range(-36, 48).MaxBy(semitones => Strength(clip, C * Math.Pow(2, semitones / 12.0)));

        var notes = new CourtyardMusic(new Random(4)).Play().Take(5000).Where(note => note.Sound == sound).ToList();

        Assert.NotEmpty(notes);
        Assert.All(notes, note => Assert.Contains((int)Math.Round(recorded + 12 * Math.Log2(note.Pitch) + 48) % 12, scale));
    }

    /// <summary>How much of a tone there is in the first half second.</summary>
    private static double Strength(SoundClip clip, double tone)
    {
        double real = 0, imaginary = 0;
        for (var i = 0; i < clip.Rate / 2; i++)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * tone * i / clip.Rate);
            real += clip.Samples[i] * cos;
            imaginary += clip.Samples[i] * sin;
        }

        return real * real + imaginary * imaginary;
    }
}
