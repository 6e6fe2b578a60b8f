/*
 * Draws 2000 notes from a CourtyardMelody with a fixed seed and checks their pitches and rests.
 */
namespace Patio.Game.Tests;

public sealed class CourtyardMelodyTests
{
    [Fact]
    public void The_music_wanders_over_its_whole_scale_and_rests_more_than_it_plays()
    {
        var melody = new CourtyardMelody(new Random(5));
        var notes = Enumerable.Range(0, 2000).Select(_ => melody.Next()).ToList();

        Assert.Equal(8, notes.Select(note => note.Pitch).Distinct().Count());
        // Zipping the list with itself shifted by one pairs each note with its successor.
        Assert.DoesNotContain(notes.Zip(notes.Skip(1)), pair => pair.First.Pitch == pair.Second.Pitch);
        Assert.All(notes, note => Assert.InRange(note.Rest, 0.7, 18));
        Assert.InRange(notes.Average(note => note.Rest), 4, 10);
    }
}
