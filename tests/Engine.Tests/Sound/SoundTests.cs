/*
 * Checks how wave files become clips and how a source plays them. The parsing tests build their
 * files in memory with Chunk. The playing test moves a headless stage forward by hand and reads in
 * heard what the silent output reports as played.
 */
using System.Text;

namespace Patio.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly List<PlayedSound> heard = [];
    /// <summary>
    /// 22050 mono samples at 44100 a second last half a second.
    /// </summary>
    private readonly SoundClip bell = new("bell", new short[22050], 1, 44100);

    public SoundTests() => ((SilentOutput)host.Stage.Speaker).Played += heard.Add;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_wave_file_may_hold_other_things_between_its_form_and_its_samples()
    {
        // Little-endian fields: kind 1, 2 channels, 0xAC44 = 44100 samples a second, 4 bytes a
        // frame, 16 bits a sample.
        byte[] form = [1, 0, 2, 0, 0x44, 0xAC, 0, 0, 0, 0, 0, 0, 4, 0, 16, 0];
        byte[] file = [.. "RIFF...."u8, .. "WAVE"u8, .. Chunk("fmt ", form), .. Chunk("LIST", [7, 7, 7]), .. Chunk("data", [1, 0, 2, 0, 255, 255, 0, 128])];

        var clip = SoundClip.Parse("x", file);

        Assert.Equal((2, 44100), (clip.Channels, clip.Rate));
        Assert.Equal([1, 2, -1, short.MinValue], clip.Samples);

        // A file that was cut off gives what is there, one without samples is refused.
        Assert.Equal([1, 2], SoundClip.Parse("x", file.AsSpan()[..^3]).Samples);
        // Nine bytes are the 8 of the samples and one of their chunk's length.
        Assert.Throws<InvalidDataException>(() => SoundClip.Parse("x", file.AsSpan()[..^9]));
        Assert.Throws<InvalidDataException>(() => SoundClip.Parse("x", "<html>not found</html>"u8));
    }

    /// <summary>
    /// Integer 0x40000000 keeps its upper half, 16384; float 0.5 times 32768 gives the same.
    /// </summary>
    [Theory]
    [InlineData(1, new byte[] { 0, 0, 0, 0x40, 0xFF, 0xFF, 0xFF, 0xFF })]
    [InlineData(3, new byte[] { 0, 0, 0, 0x3F, 0, 0, 0, 0xB8 })]
    public void Samples_of_32_bits_are_read_too(byte kind, byte[] samples)
    {
        byte[] form = [kind, 0, 1, 0, 0x44, 0xAC, 0, 0, 0, 0, 0, 0, 4, 0, 32, 0];

        var clip = SoundClip.Parse("x", [.. "RIFF...."u8, .. "WAVE"u8, .. Chunk("fmt ", form), .. Chunk("data", samples)]);

        Assert.Equal([16384, -1], clip.Samples);
    }

    [Fact]
    public void A_source_plays_one_clip_at_a_time_and_single_shots_above_it()
    {
        var source = new SceneObject("tree").Add<AudioSource>();
        (source.Clip, source.Pitch) = (bell, 2);
        // At pitch 2 the half second takes 0.25, so it is over between the two checks.
        source.Play();
        host.Run(0.2);
        Assert.True(source.IsPlaying);
        host.Run(0.1);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        source.PlayOnce(bell with { Name = "bird" });
        host.Run(5);
        Assert.True(source.IsPlaying);
        // The loop's many rounds in 5 seconds are reported as one playing.
        Assert.Equal(["bell", "bell", "bird"], heard.Select(sound => sound.Clip.Name));

        source.Owner.Destroy();
        host.Step();
        Assert.False(source.IsPlaying);
    }

    /// <summary>
    /// The length fills one byte, so content must stay below 256 bytes. Odd content gets a padding
    /// byte that the length does not count.
    /// </summary>
    private static byte[] Chunk(string name, byte[] content) =>
        [.. Encoding.ASCII.GetBytes(name), (byte)content.Length, 0, 0, 0, .. content, .. new byte[content.Length % 2]];
}
