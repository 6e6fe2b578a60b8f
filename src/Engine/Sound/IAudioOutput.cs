namespace Patio.Engine;

/// <summary>
/// The loudspeaker. Any number of sounds may run at once. A machine without one plays the game in silence, so nothing
/// here fails.
/// </summary>
public interface IAudioOutput
{
    /// <summary>How loud all of it is. 1 = as recorded.</summary>
    float Volume { get; set; }

    /// <param name="clip">What is heard.</param>
    /// <param name="volume">1 = as recorded.</param>
    /// <param name="pitch">2 = an octave higher and in half the time.</param>
    /// <param name="loop">Goes on from the start, without a gap, until it is stopped.</param>
    IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loop = false);

    /// <summary>
    /// Fades out what loops at this moment, and lets it go on from there later. Single sounds ring out, and what begins in
    /// between is heard.
    /// </summary>
    void Hold(bool held);
}

/// <summary>One sound on its way.</summary>
public interface IVoice
{
    bool IsPlaying { get; }

    float Volume { get; set; }

    /// <summary>Lets it fade within so many seconds, and some milliseconds at least: a wave that is cut off clicks.</summary>
    void Stop(float fade = 0);
}
