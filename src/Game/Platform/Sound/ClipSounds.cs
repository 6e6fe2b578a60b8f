using System.Globalization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Lets a clip of the same object be heard: <c>&lt;call at="1.2" method="Play" text="drop"/&gt;</c> plays that file, and
/// "drop 0.5" plays it half as loud.
/// </summary>
public sealed class ClipSounds : Component
{
    public void Play(string sound)
    {
        if (RecordData.lData is not { mute: false }) return;
        var (file, volume) = sound.Split(' ') is [var name, var part] ? (name, float.Parse(part, CultureInfo.InvariantCulture)) : (sound, 1);
        if (SoundFiles.Shipped.Find(file) is { } clip) Owner.Stage.Speaker.Play(clip, volume, SoundFiles.Shipped.PitchOf(clip));
    }
}
