using Patio.Engine;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>The machine's loudspeaker. SDL mixes whatever plays and converts it to what the device wants.</summary>
internal sealed unsafe class Speaker : IAudioOutput, IDisposable
{
    private readonly SDL_AudioDeviceID device;
    private readonly List<Voice> voices = [];

    private Speaker(SDL_AudioDeviceID device) => this.device = device;

    public float Volume
    {
        get => SDL_GetAudioDeviceGain(device);
        set => SDL_SetAudioDeviceGain(device, value);
    }

    /// <summary>Nothing on a machine without any: it plays the game in silence.</summary>
    public static Speaker? Open()
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) is var device and not 0)
            return new Speaker(device);
        Log.Info($"The game is silent: {SDL_GetError()}");
        return null;
    }

    public IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loop = false)
    {
        voices.RemoveAll(static voice => voice.CloseIfOver());
        var voice = new Voice(clip, volume, pitch, loop);
        voice.Begin(device);
        voices.Add(voice);
        return voice;
    }

    public void Hold(bool held)
    {
        foreach (var voice in voices) voice.Hold(held);
    }

    /// <summary>Holds everything that plays, and lets it go on from there.</summary>
    public void Pause(bool paused)
    {
        if (paused) SDL_PauseAudioDevice(device);
        else SDL_ResumeAudioDevice(device);
    }

    public void Dispose()
    {
        foreach (var voice in voices) voice.Dispose();
        SDL_CloseAudioDevice(device);
    }
}
