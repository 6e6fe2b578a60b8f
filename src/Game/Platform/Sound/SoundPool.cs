using Patio.Engine;

namespace Patio.Game;

/// <summary>The pool of a computer: files from the sounds folder, played on whatever loudspeaker the stage has.</summary>
public sealed class SoundPool : ISoundPool
{
    /// <summary>Its own chance: with the shared one, every sound would change the pieces that a seed deals.</summary>
    private readonly Random chance = new();

    private readonly List<(SoundClip Clip, float Spread)> sounds = [];

    public int Load(string name)
    {
        if (SoundFiles.Shipped.Find(name) is not { } clip) return -1;
        sounds.Add((clip, SoundFiles.Shipped.SpreadOf(clip)));
        return sounds.Count - 1;
    }

    public void Play(int sound, float volume)
    {
        if (sound < 0 || sound >= sounds.Count) return;
        var (clip, spread) = sounds[sound];
        Stage.Current.Speaker.Play(clip, volume, 1 + spread * (2 * chance.NextSingle() - 1));
    }
}
