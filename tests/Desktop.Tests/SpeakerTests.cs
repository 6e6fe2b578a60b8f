using System.Runtime.InteropServices;
using Patio.Engine;
using static SDL.SDL3;

namespace Patio.Desktop.Tests;

/// <summary>Plays into files in place of a loudspeaker, and looks at the waves in them.</summary>
[Collection("SDL")] // there is one for the whole process, and its end is everybody's
public sealed class SpeakerTests : IDisposable
{
    private const int Rate = 44100;

    /// <summary>The device begins each time that it is opened with the latest one.</summary>
    private readonly List<string> files = [];
    private readonly Speaker speaker;

    public SpeakerTests()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        AddFile();
        speaker = Speaker.Open()!;
    }

    public void Dispose()
    {
        speaker.Dispose();
        SDL_Quit();
        files.ForEach(File.Delete);
    }

    [Fact]
    public void A_clip_is_heard_at_its_volume_and_ends()
    {
        var voice = speaker.Play(Tone(0.1), volume: 0.5f);
        Assert.True(voice.IsPlaying);
        WaitFor(() => !voice.IsPlaying);

        Assert.Equal(0.25f, Recorded().Max(), 0.02f);
    }

    [Fact]
    public void A_loop_has_no_gap_and_a_stop_no_click()
    {
        // Whole waves fit into the clip, so the loop goes on as smoothly as the tone itself.
        var voice = speaker.Play(Tone(0.05), loop: true);
        WaitFor(() => Recorded().Length > 0.2 * Rate);
        Assert.True(voice.IsPlaying);
        voice.Stop();
        WaitFor(() => !voice.IsPlaying);

        var wave = Recorded();
        Assert.InRange(wave.Zip(wave.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, 0.06f);
    }

    [Fact]
    public void A_stop_may_take_its_time_but_wakes_nothing_that_has_ended()
    {
        var voice = speaker.Play(Tone(0.05), pitch: 2, loop: true);
        WaitFor(() => Recorded().Length > 0.1 * Rate);
        voice.Stop(0.4f);
        voice.Stop();
        var soFar = Recorded().Length;
        WaitFor(() => !voice.IsPlaying);
        voice.Stop();
        Assert.False(voice.IsPlaying);

        // It sinks evenly: halfway through the fade it is half as loud.
        var wave = Recorded();
        Assert.InRange(wave.Length - soFar, 0.3 * Rate, 0.5 * Rate);
        Assert.InRange(wave.TakeLast((int)(0.2 * Rate)).Max(), 0.2f, 0.3f);
    }

    [Fact]
    public void A_held_loop_falls_silent_without_a_click_and_goes_on()
    {
        var loop = speaker.Play(Tone(0.05), loop: true);
        WaitFor(() => Recorded().Length > 0.1 * Rate);
        speaker.Hold(true);
        WaitFor(() => !Recorded(0.1).Any(sample => sample != 0));
        Assert.True(loop.IsPlaying);

        speaker.Hold(false);
        WaitFor(() => Recorded(0.1).Max() > 0.45f);
        var wave = Recorded();
        Assert.InRange(wave.Zip(wave.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, 0.06f);

        // What is stopped while it is held stays silent.
        speaker.Hold(true);
        loop.Stop();
        speaker.Hold(false);
        WaitFor(() => !loop.IsPlaying);
    }

    [Fact]
    public void A_pause_makes_no_click()
    {
        speaker.Play(Tone(0.05), loop: true);
        for (var pause = 1; pause <= 5; pause++)
        {
            WaitFor(() => Recorded().Length > 0.1 * pause * Rate);
            AddFile();
            speaker.Pause(true);
            Thread.Sleep(50);
            speaker.Pause(false);
        }

        var wave = Recorded();
        Assert.InRange(wave.Zip(wave.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, 0.06f);
    }

    /// <summary>The device's thread gets no samples from the game's code meanwhile, and has to ask for them again afterwards.</summary>
    [Fact]
    public void Loops_play_on_while_the_game_stands_still()
    {
        speaker.Play(Tone(0.05), loop: true);
        WaitFor(() => Recorded().Length > 0.1 * Rate);
        for (var times = 0; times < 3; times++) speaker.PlayAlone(static () => Thread.Sleep(100));
        WaitFor(() => Recorded().Length > 2 * Rate);

        var wave = Recorded();
        Assert.InRange(wave.Zip(wave.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, 0.06f);
    }

    [Fact]
    public void The_device_rests_in_silence_and_the_next_sound_is_heard_whole()
    {
        speaker.Patience = 100;
        speaker.Play(Tone(0.05), loop: true);
        WaitFor(() => Recorded().Length > 0.1 * Rate);
        speaker.Hold(true);
        AddFile();
        WaitFor(() =>
        {
            var before = Left().Length;
            Thread.Sleep(200);
            return Left().Length == before;
        });

        var soFar = Left().Length;
        var voice = speaker.Play(Tone(0.3), volume: 0.5f);
        WaitFor(() => !voice.IsPlaying);
        Assert.InRange(Left()[soFar..].Count(static sample => sample != 0), 0.25 * Rate, 0.3 * Rate);

        speaker.Hold(false);
        WaitFor(() => Recorded(0.1).Max() > 0.45f);
    }

    [Fact]
    public void Many_sounds_at_once_are_not_cut_off()
    {
        var voices = Enumerable.Range(0, 3).Select(_ => speaker.Play(Tone(0.2))).ToList();
        WaitFor(() => !voices.Exists(static voice => voice.IsPlaying));

        Assert.InRange(Recorded().Max(), 0.9f, 0.999f);
    }

    [Fact]
    public void A_higher_pitch_takes_less_time()
    {
        var voice = speaker.Play(Tone(0.4), pitch: 2);
        WaitFor(() => !voice.IsPlaying);

        // The last few samples may still be on their way to the file.
        Assert.InRange(Recorded().Length, 0.15 * Rate, 0.21 * Rate);
    }

    /// <summary>400 waves a second, half as loud as can be.</summary>
    private static SoundClip Tone(double seconds) =>
        new("tone", [.. Enumerable.Range(0, (int)(seconds * Rate)).Select(i => (short)(16384 * Math.Sin(i * 400 * 2 * Math.PI / Rate)))], 1, Rate);

    private void AddFile()
    {
        files.Add(Path.GetTempFileName());
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, files[^1]);
    }

    private void WaitFor(Func<bool> condition)
    {
        for (var tries = 0; !condition(); tries++)
        {
            Assert.True(tries < 500, "It did not happen within 5 s");
            Thread.Sleep(10);
            speaker.Rest(isUsed: false);
        }
    }

    /// <summary>The last seconds of the left channel, with any silence.</summary>
    private float[] Recorded(double seconds) => Left()[^(int)(seconds * Rate)..];

    /// <summary>The left channel, without the silence around it.</summary>
    private float[] Recorded()
    {
        var left = Left();
        var first = Array.FindIndex(left, sample => sample != 0);
        return first < 0 ? [] : left[first..(Array.FindLastIndex(left, sample => sample != 0) + 1)];
    }

    private float[] Left() => [.. files.SelectMany(Left)];

    private static float[] Left(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length / 4 * 4];
        stream.ReadExactly(bytes);
        return [.. MemoryMarshal.Cast<byte, short>(bytes).ToArray().Where((_, i) => i % 2 == 0).Select(sample => sample / 32768f)];
    }
}
