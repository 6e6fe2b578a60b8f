namespace Patio.Engine;

/// <summary>What was played, and how.</summary>
public sealed record PlayedSound(SoundClip Clip, float Volume, float Pitch, bool Loop);

/// <summary>
/// Plays nothing, but every voice lasts as long as it would be heard: for machines without a loudspeaker, and for tests
/// that want to know what a player would have heard.
/// </summary>
public sealed class SilentOutput(TimeProvider clock) : IAudioOutput
{
    public event Action<PlayedSound>? Played;

    public float Volume { get; set; } = 1;

    public bool IsHeld { get; private set; }

    public IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loop = false)
    {
        Played?.Invoke(new(clip, volume, pitch, loop));
        return new Voice(clock, loop ? TimeSpan.MaxValue : TimeSpan.FromSeconds(clip.Seconds / pitch)) { Volume = volume };
    }

    public void Hold(bool held) => IsHeld = held;

    private sealed class Voice(TimeProvider clock, TimeSpan length) : IVoice
    {
        private readonly long start = clock.GetTimestamp();
        private bool isStopped;

        public bool IsPlaying => !isStopped && clock.GetElapsedTime(start) < length;

        public float Volume { get; set; }

        public void Stop(float fade) => isStopped = true;
    }
}
