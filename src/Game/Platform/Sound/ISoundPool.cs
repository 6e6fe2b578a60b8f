namespace Patio.Game;

/// <summary>Short sounds that are loaded once, played by number and may overlap.</summary>
public interface ISoundPool
{
    /// <summary>A number for the sound, or -1 when it can't be loaded.</summary>
    int Load(string name);

    /// <summary>A number that stands for no sound plays nothing.</summary>
    void Play(int sound, float volume);
}
