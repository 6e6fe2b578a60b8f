using Patio.Game;

namespace Patio.Sounds;

/// <summary>What a loudspeaker would mix, without the game.</summary>
public static class Rehearsal
{
    private const double piece = 3.5;

    /// <summary>A round with its music: a piece every few seconds, of which every third one clears, now and then several in a row or several lines.</summary>
    public static Sound OfRound(double seconds)
    {
        var sounds = Recipes.All().ToDictionary(recipe => recipe.Name, Master.Finish);
        var round = new Sound([.. OfMusic(seconds).Samples, .. new double[Sound.Count(10)]]);
        var chance = new Random(1);
        for (var (at, streak) = (0.0, 0); at < seconds; at += piece)
        {
            streak = chance.Next(3) == 0 ? streak + 1 : 0;
            round.Mix(sounds["lift"], at, 1);
            round.Mix(sounds[streak == 0 ? "place" : streak > 1 ? $"clear-{Math.Min(streak, 7)}" : chance.Next(4) == 0 ? $"combo-{chance.Next(2, 6)}" : "clear-1"], at + 1, 1);
        }

        return new(round.Samples[..Sound.Count(seconds)]);
    }

    public static Sound OfMusic(double seconds, int seed = 1)
    {
        var instruments = Recipes.All().ToDictionary(recipe => recipe.Name, Master.Finish);
        var music = new Sound(new double[Sound.Count(seconds + 20)]);
        var water = instruments["courtyard"];
        for (var at = 0.0; at < seconds; at += water.Seconds) music.Mix(water, at, 1);
        foreach (var note in new CourtyardMusic(new Random(seed)).Play().TakeWhile(note => note.At < seconds))
            music.Mix(instruments[note.Sound].Bent(_ => note.Pitch), note.At, note.Volume);
        return new(music.Samples[..Sound.Count(seconds)]);
    }
}
