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

    /// <summary>How long a sound takes to fall silent when it is held, and to come back when it goes on.</summary>
    private const float HoldSeconds = 0.25f;

    /// <summary>In milliseconds. A single sound that comes later than that would tell of what has long been over.</summary>
    private const long LongestWait = 1500;

    private readonly SoundClip clip;
    private readonly float pitch;
    private readonly long begun = Environment.TickCount64;
    private bool loops;
    private bool isStopped;
    private GCHandle self;
    private SDL_AudioStream* stream;
    private long given;
    private int? heldAt;

    public Voice(SoundClip clip, float volume, float pitch, bool loop)
    {
        (this.clip, this.pitch) = (clip, Math.Clamp(pitch, 0.01f, 100));
        loops = loop && clip.Samples.Length > 0;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        stream = SDL_CreateAudioStream(&format, &format);
        SDL_SetAudioStreamFrequencyRatio(stream, this.pitch);
        Volume = volume;
        if (loops)
        {
            self = GCHandle.Alloc(this);
            GoRound();
        }
        else
        {
            Give(clip.Samples);
            SDL_FlushAudioStream(stream);
        }
    }

    public bool IsPlaying => stream is not null && (loops || (SDL_GetAudioStreamAvailable(stream) > 0 && !IsMissed));

    public bool IsHeard => heldAt is null && IsPlaying;

    public float Volume
    {
        get;
        set
        {
            field = value;
            if (stream is not null) SDL_SetAudioStreamGain(stream, Math.Max(0, value));
        }
    }

    /// <summary>Without a device it waits.</summary>
    public void Connect(SDL_AudioDeviceID device)
    {
        if (stream is not null) SDL_BindAudioStream(device, stream);
    }

    public void Stop(float fade)
    {
        // What has ended would begin again, and what fades already has no samples of the clip left to go on with.
        if (isStopped || !IsPlaying) return;
        if (heldAt is null) FadeOut(Math.Max(ShortestFade, fade));
        (isStopped, loops) = (true, false);
    }

    /// <summary>A loop falls silent and remembers its place, or goes on from there.</summary>
    public void Hold(bool held)
    {
        if (!loops || held == heldAt is not null) return;
        if (held)
        {
            heldAt = FadeOut(HoldSeconds);
            return;
        }

        var (at, length, rise) = (heldAt!.Value, clip.Samples.Length, SamplesIn(HoldSeconds));
        heldAt = null;
        SDL_LockAudioStream(stream);
        SDL_ClearAudioStream(stream);
        given = at;

        // Up to the end of a round, where the loop takes over.
        Give(Samples(at, rise + length - (at + rise) % length, i => Math.Min(1, (float)i / rise)));
        GoRound();
        SDL_UnlockAudioStream(stream);
    }

    /// <summary>A loop gets its samples for the next second, and doesn't ask for more until it is to <see cref="GoRound"/> again.</summary>
    public void StockUp()
    {
        if (!loops || heldAt is not null) return;
        SDL_SetAudioStreamGetCallback(stream, null, 0);
        GiveRounds(SamplesIn(1) * sizeof(short) - SDL_GetAudioStreamQueued(stream));
    }

    public void GoRound()
    {
        if (loops && heldAt is null) SDL_SetAudioStreamGetCallback(stream, &GoOn, GCHandle.ToIntPtr(self));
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
    private static void GoOn(nint voice, SDL_AudioStream* stream, int missing, int total) => ((Voice)GCHandle.FromIntPtr(voice).Target!).GiveRounds(missing);

    private bool IsMissed => SDL_GetAudioStreamDevice(stream) == 0 && Environment.TickCount64 - begun > LongestWait;

    /// <summary>Lets nothing follow but a fade, and gives the place in the clip where it begins.</summary>
    private int FadeOut(float seconds)
    {
        SDL_LockAudioStream(stream);
        SDL_SetAudioStreamGetCallback(stream, null, 0);

        // Only a loop comes round to its start: a clip that has just given its last sample must not.
        var place = given - SDL_GetAudioStreamQueued(stream) / sizeof(short);
        var at = (int)(loops ? place % clip.Samples.Length : place);
        SDL_ClearAudioStream(stream);
        var length = loops ? SamplesIn(seconds) : Math.Min(SamplesIn(seconds), clip.Samples.Length - at);
        Give(Samples(at, length, i => 1 - (float)i / length));
        SDL_FlushAudioStream(stream);
        SDL_UnlockAudioStream(stream);
        return at;
    }

    private int SamplesIn(float seconds) => (int)(seconds * clip.Rate * pitch) * clip.Channels;

    /// <summary>So many from that place on, round and round, each at its own volume.</summary>
    private short[] Samples(int at, int count, Func<int, float> volume)
    {
        var samples = new short[count];
        for (var i = 0; i < count; i++) samples[i] = (short)(clip.Samples[(at + i) % clip.Samples.Length] * volume(i));
        return samples;
    }

    /// <summary>Whole ones, until so many bytes are no longer missing.</summary>
    private void GiveRounds(int missing)
    {
        for (; missing > 0; missing -= clip.Samples.Length * sizeof(short)) Give(clip.Samples);
    }

    private void Give(short[] samples)
    {
        fixed (short* first = samples) SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(short));
        given += samples.Length;
    }
}
