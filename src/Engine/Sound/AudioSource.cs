namespace Patio.Engine;

/// <summary>
/// A place that one clip at a time is heard from. Single shots come on top of it: they neither replace its clip nor end
/// with it.
/// </summary>
public sealed class AudioSource : Component
{
    private IVoice? voice;

    public SoundClip? Clip { get; set; }

    public bool Loop { get; set; }

    public float Pitch { get; set; } = 1;

    public float Volume
    {
        get;
        set
        {
            field = value;
            if (voice is not null) voice.Volume = value;
        }
    } = 1;

    public bool IsPlaying => voice is { IsPlaying: true };

    /// <summary>Plays the clip from its start, also when it is playing already.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not null) voice = Owner.Stage.Speaker.Play(Clip, Volume, Pitch, Loop);
    }

    public void PlayOnce(SoundClip clip, float volume = 1) => Owner.Stage.Speaker.Play(clip, volume);

    public void Stop(float fade = 0)
    {
        voice?.Stop(fade);
        voice = null;
    }

    protected internal override void OnDisabled() => Stop();
}
