/*
 * Reads the shipped sounds.json and checks that each name in files, pitchSpread and takes has a
 * clip whose loudest sample lies within bounds.
 */
using System.Text.Json.Nodes;

namespace Patio.Game.Tests;

public sealed class SoundFilesTests
{
    [Fact]
    public void Every_listed_sound_is_there_and_leaves_room_for_others()
    {
        var list = JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "sounds", "sounds.json")))!;
        string[] names =
        [
            .. list["files"]!.AsObject().Select(file => file.Key), .. list["pitchSpread"]!.AsObject().Select(file => file.Key),
            .. list["takes"]!.AsObject().SelectMany(sound => sound.Value!.AsArray()).Select(take => (string)take!),
        ];
        Assert.All(names, name =>
        {
            var clip = SoundFiles.Shipped.Find(name);
            Assert.NotNull(clip);
            // Without the cast to int, Math.Abs would throw on -32768, which has no positive
            // counterpart as a short.
            Assert.InRange(clip.Samples.Max(sample => Math.Abs((int)sample)), 100, 0.7 * short.MaxValue);
        });
    }
}
