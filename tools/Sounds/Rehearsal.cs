using Patio.Game;

namespace Patio.Sounds;

/// <summary>The game's music as a loudspeaker would mix it, without the game.</summary>
public static class Rehearsal
{
    public static Sound Of(double seconds, int seed = 1)
    {
        var instruments = Recipes.All().ToDictionary(recipe => recipe.Name, Master.Finish);
        var music = new Sound(new double[Sound.Count(seconds + 10)]);
        var water = instruments["courtyard"];
        for (var at = 0.0; at < seconds; at += water.Seconds) music.Mix(water, at, 1);
        foreach (var note in new CourtyardMusic(new Random(seed)).Play().TakeWhile(note => note.At < seconds))
            music.Mix(instruments[note.Sound].Bent(_ => note.Pitch), note.At, note.Volume);
        return new(music.Samples[..Sound.Count(seconds)]);
    }
}
