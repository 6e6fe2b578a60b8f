using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Patio.Engine;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>The machine's loudspeaker. SDL mixes whatever plays and converts it to what the device wants.</summary>
internal sealed unsafe class Speaker : IAudioOutput, IDisposable
{
    /// <summary>In which all that plays falls silent, and comes back.</summary>
    private const float PauseSeconds = 0.02f;

    /// <summary>Where many sounds meet, the mix bends from here on: it would be cut off at 1.</summary>
    private const float Bend = 0.8f;

    private readonly SDL_AudioDeviceID device;
    private readonly List<Voice> voices = [];
    private readonly GCHandle self;
    private volatile bool isPaused;

    /// <summary>Of the mix. Only the device's thread changes it.</summary>
    private volatile float gain = 1;

    private Speaker(SDL_AudioDeviceID device)
    {
        this.device = device;
        self = GCHandle.Alloc(this);
        SDL_SetAudioPostmixCallback(device, &Finish, GCHandle.ToIntPtr(self));
    }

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
        isPaused = paused;
        if (!paused)
        {
            SDL_ResumeAudioDevice(device);
            return;
        }

        // It fades with its next samples. A device that asks for none keeps nobody waiting.
        for (var tries = 0; gain > 0 && tries < 50; tries++) Thread.Sleep(2);
        SDL_PauseAudioDevice(device);
    }

    public void Dispose()
    {
        foreach (var voice in voices) voice.Dispose();
        SDL_CloseAudioDevice(device);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Finish(nint speaker, SDL_AudioSpec* format, float* mix, int bytes) =>
        ((Speaker)GCHandle.FromIntPtr(speaker).Target!).Finish(new(mix, bytes / sizeof(float)), format->channels, 1 / (PauseSeconds * format->freq));

    private void Finish(Span<float> mix, int channels, float step)
    {
        var (now, aim) = (gain, isPaused ? 0 : 1);
        for (var i = 0; i < mix.Length; i++)
        {
            if (i % channels == 0 && now != aim) now = Math.Clamp(now + (aim > now ? step : -step), 0, 1);
            if (Math.Abs(mix[i]) is > Bend and var loud) mix[i] = MathF.CopySign(Bend + (1 - Bend) * MathF.Tanh((loud - Bend) / (1 - Bend)), mix[i]);
            mix[i] *= now;
        }

        gain = now;
    }
}
