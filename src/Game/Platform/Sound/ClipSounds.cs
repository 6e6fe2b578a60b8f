using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets a clip of the same object be heard: <c>&lt;call at="1.2" method="Play" text="drop"/&gt;</c> plays that file.</summary>
public sealed class ClipSounds : Component
{
    public void Play(string sound)
    {
        if (RecordData.lData is { mute: false } && SoundFiles.Shipped.Find(sound) is { } clip) Owner.Stage.Speaker.Play(clip);
    }
}
