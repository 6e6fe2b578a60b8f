using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Patio.Engine;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>
/// The machine's loudspeaker. SDL mixes whatever plays and converts it to what the device wants. An open device works as hard for
/// silence as for sounds, even if it is paused, so it is closed while there is nothing to hear.
/// </summary>
internal sealed unsafe class Speaker : IAudioOutput, IDisposable
{
    /// <summary>In which all that plays falls silent, and comes back.</summary>
    private const float PauseSeconds = 0.02f;

    /// <summary>Where many sounds meet, the mix bends from here on: it would be cut off at 1.</summary>
    private const float Bend = 0.8f;

    private readonly List<Voice> voices = [];
    private readonly GCHandle self;
    private volatile bool isPaused;

    /// <summary>0 while it is closed.</summary>
    private SDL_AudioDeviceID device;

    /// <summary>Ends with the device to use from then on. Some systems take a second to close one, and nobody should wait for that.</summary>
    private Task<SDL_AudioDeviceID> change;
    private long lastUse = Environment.TickCount64;

    /// <summary>Of the mix. Only the device's thread changes it.</summary>
    private volatile float gain = 1;

    private Speaker(SDL_AudioDeviceID device)
    {
        self = GCHandle.Alloc(this);
        change = Task.FromResult(device);
        Connect();
    }

    public float Volume
    {
        get;
        set => SDL_SetAudioDeviceGain(device, field = value);
    } = 1;

    /// <summary>How long the device stays open without a sound, and without the player. In milliseconds.</summary>
    public long Patience { get; set; } = 30_000;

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
        voice.Connect(device);
        voices.Add(voice);
        return voice;
    }

    public void Hold(bool held)
    {
        foreach (var voice in voices) voice.Hold(held);
    }

    /// <summary>To be called again and again: opens the device and closes it.</summary>
    /// <param name="isUsed">The player does something. The next sound must not wait for the device.</param>
    public void Rest(bool isUsed)
    {
        if (isUsed || voices.Exists(static voice => voice.IsHeard)) lastUse = Environment.TickCount64;
        Switch(Environment.TickCount64 - lastUse <= Patience);
    }

    /// <summary>Holds everything that plays, and lets it go on from there.</summary>
    public void Pause(bool paused)
    {
        isPaused = paused;

        // It fades with its next samples. A device that asks for none keeps nobody waiting.
        for (var tries = 0; paused && device != 0 && gain > 0 && tries < 50; tries++) Thread.Sleep(2);
        Switch(!paused);
    }

    /// <summary>
    /// For work that stops every thread that runs the game's own code. The device's does so for each chunk, and would fall silent. Meanwhile it does
    /// without: loops have their samples in advance, and nothing bends the mix, so there must not be much to hear.
    /// </summary>
    public void PlayAlone(Action work)
    {
        SDL_SetAudioPostmixCallback(device, null, 0);
        foreach (var voice in voices) voice.StockUp();
        work();
        foreach (var voice in voices) voice.GoRound();
        SDL_SetAudioPostmixCallback(device, &Finish, GCHandle.ToIntPtr(self));
    }

    public void Dispose()
    {
        SDL_CloseAudioDevice(change.Result);
        foreach (var voice in voices) voice.Dispose();
        self.Free();
    }

    private void Switch(bool on)
    {
        if (!change.IsCompleted) return;
        if (change.Result != device) Connect();
        if (on == (device != 0)) return;
        var old = device;
        device = 0;
        change = Task.Run(() =>
        {
            if (on) return SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
            SDL_CloseAudioDevice(old);
            return default;
        });
    }

    /// <summary>What has begun meanwhile is heard now, and what was held goes on.</summary>
    private void Connect()
    {
        device = change.Result;
        SDL_SetAudioDeviceGain(device, Volume);
        SDL_SetAudioPostmixCallback(device, &Finish, GCHandle.ToIntPtr(self));
        voices.RemoveAll(static voice => voice.CloseIfOver());
        foreach (var voice in voices) voice.Connect(device);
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
