using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Patio.Engine;
using SDL;
using static SDL.SDL3;

namespace Patio.Desktop;

/// <summary>One clip on its way to the loudspeaker.</summary>
internal sealed unsafe class Voice : IVoice, IDisposable
{
    /// <summary>How long a stopped sound takes to fade at least.</summary>
    private const float ShortestFade = 0.008f;

    private readonly SoundClip clip;
    private readonly float pitch;
    private bool loops;
    private bool isStopped;
    private GCHandle self;
    private SDL_AudioStream* stream;
    private long given;

    public Voice(SoundClip clip, float volume, float pitch, bool loop)
    {
        (this.clip, this.pitch) = (clip, Math.Clamp(pitch, 0.01f, 100));
        loops = loop && clip.Samples.Length > 0;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        stream = SDL_CreateAudioStream(&format, null);
        SDL_SetAudioStreamFrequencyRatio(stream, this.pitch);
        Volume = volume;
    }

    public bool IsPlaying => stream is not null && (loops || SDL_GetAudioStreamAvailable(stream) > 0);

    public float Volume
    {
        get;
        set
        {
            field = value;
            if (stream is not null) SDL_SetAudioStreamGain(stream, Math.Max(0, value));
        }
    }

    public void Begin(SDL_AudioDeviceID device)
    {
        // First of all: a stream takes no samples before it knows what becomes of them.
        SDL_BindAudioStream(device, stream);
        if (loops)
        {
            self = GCHandle.Alloc(this);
            SDL_SetAudioStreamGetCallback(stream, &GoOn, GCHandle.ToIntPtr(self));
        }
        else
        {
            Give(clip.Samples);
            SDL_FlushAudioStream(stream);
        }
    }

    public void Stop(float fade)
    {
        // What has ended would begin again, and what fades already has no samples of the clip left to go on with.
        if (isStopped || !IsPlaying) return;
        SDL_LockAudioStream(stream);
        var goesRound = loops;
        (isStopped, loops) = (true, false);
        SDL_SetAudioStreamGetCallback(stream, null, 0);

        // Only a loop comes round to its start: a clip that has just given its last sample must not.
        var at = given - SDL_GetAudioStreamQueued(stream) / sizeof(short);
        if (goesRound) at %= clip.Samples.Length;
        SDL_ClearAudioStream(stream);
        Give(Fading((int)at, Math.Max(ShortestFade, fade), goesRound));
        SDL_FlushAudioStream(stream);
        SDL_UnlockAudioStream(stream);
    }

    /// <summary>Tells whether there is nothing more to hear.</summary>
    public bool CloseIfOver()
    {
        if (IsPlaying) return false;
        Dispose();
        return true;
    }

    public void Dispose()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated) self.Free();
    }

    /// <summary>The device's thread needs samples: the loop begins, or begins again.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void GoOn(nint voice, SDL_AudioStream* stream, int missing, int total)
    {
        var looping = (Voice)GCHandle.FromIntPtr(voice).Target!;
        for (; missing > 0; missing -= looping.clip.Samples.Length * sizeof(short)) looping.Give(looping.clip.Samples);
    }

    private short[] Fading(int at, float seconds, bool goesRound)
    {
        var wanted = (int)(seconds * clip.Rate * pitch) * clip.Channels;
        var fading = new short[goesRound ? wanted : Math.Min(wanted, clip.Samples.Length - at)];
        for (var i = 0; i < fading.Length; i++) fading[i] = (short)(clip.Samples[(at + i) % clip.Samples.Length] * (1 - (float)i / fading.Length));
        return fading;
    }

    private void Give(short[] samples)
    {
        fixed (short* first = samples) SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(short));
        given += samples.Length;
    }
}
