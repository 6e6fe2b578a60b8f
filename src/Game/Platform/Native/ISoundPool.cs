namespace Patio.Game;

/// <summary>Short sounds that are loaded once and may overlap. Whoever owns the loudspeaker provides it.</summary>
public interface ISoundPool
{
    /// <summary>A number for the sound, or -1 when it can't be loaded.</summary>
    int Load(string name);

    void Play(int sound, float volume);
}

internal sealed class SilentSounds : ISoundPool
{
    public int Load(string name) => -1;

    public void Play(int sound, float volume) { }
}
