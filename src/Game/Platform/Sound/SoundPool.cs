using Patio.Engine;

namespace Patio.Game;

/// <summary>The pool of a computer: files from the sounds folder, played on whatever loudspeaker the stage has.</summary>
/// <remarks>Each is read when it is first heard: all of them together would hold up the start.</remarks>
public sealed class SoundPool : ISoundPool
{
    private readonly List<string> sounds = [];

    /// <summary>How often each was heard, for those that have several takes.</summary>
    private readonly List<int> turns = [];

    public int Load(string name)
    {
        if (!SoundFiles.Shipped.Has(name)) return -1;
        sounds.Add(name);
        turns.Add(0);
        return sounds.Count - 1;
    }

    public void Play(int sound, float volume)
    {
        if (sound < 0 || sound >= sounds.Count || SoundFiles.Shipped.Find(sounds[sound], turns[sound]++) is not { } clip) return;
        Stage.Current.Speaker.Play(clip, volume, SoundFiles.Shipped.PitchOf(clip));
    }
}
