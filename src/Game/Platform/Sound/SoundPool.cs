using Patio.Engine;

namespace Patio.Game;

/// <summary>The pool of a computer: files from the sounds folder, played on whatever loudspeaker the stage has.</summary>
/// <remarks>Each is read when it is first heard: all of them together would hold up the start.</remarks>
public sealed class SoundPool : ISoundPool
{
    /// <summary>Its own chance: with the shared one, every sound would change the pieces that a seed deals.</summary>
    private readonly Random chance = new();

    private readonly List<string> sounds = [];

    public int Load(string name)
    {
        if (!SoundFiles.Shipped.Has(name)) return -1;
        sounds.Add(name);
        return sounds.Count - 1;
    }

    public void Play(int sound, float volume)
    {
        if (sound < 0 || sound >= sounds.Count || SoundFiles.Shipped.Find(sounds[sound]) is not { } clip) return;
        var spread = SoundFiles.Shipped.SpreadOf(clip);
        Stage.Current.Speaker.Play(clip, volume, 1 + spread * (2 * chance.NextSingle() - 1));
    }
}
