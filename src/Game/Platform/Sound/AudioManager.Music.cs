using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The music: a clip that goes round and round, as shipped only the fountain, and above it notes that are chosen as they
/// come. It rises from silence and fades into it.
/// </summary>
public sealed partial class AudioManager
{
    private const string Music = "light_hearted_1";

    private const float RiseSeconds = 2, FadeSeconds = 0.8f;

    private readonly List<IVoice> notes = [];
    private Routine? musician;

    private bool IsMusicOn => MusicSource.IsPlaying && MusicSource.Clip == clips.GetValueOrDefault(Music);

    /// <summary>Starts the music anew, if the player wants it.</summary>
    public void resumeBgMusic() => playBgMusic();

    public void pauseBgMusic() => stopBgMusic();

    public void playBgMusic()
    {
        if (!RecordData.lData.bgMusic || !clips.ContainsKey(Music)) return;
        stopBgMusic();
        PlayOn(MusicSource, Music, loop: true, volume: 0);
        musician = Run(PlayNotes());
    }

    public void stopBgMusic()
    {
        if (!clips.ContainsKey(Music)) return;
        musician?.Stop();
        foreach (var note in notes) note.Stop(FadeSeconds);
        notes.Clear();
        StopMusicSource(FadeSeconds);
    }

    /// <summary>Ends by itself when something else takes the source of the music.</summary>
    private IEnumerator<Wait> PlayNotes()
    {
        var begin = Time.Seconds;
        while (IsMusicOn && MusicSource.Volume < 1)
        {
            MusicSource.Volume = (float)Math.Min(1, (Time.Seconds - begin) / RiseSeconds);
            yield return Wait.NextFrame;
        }

        begin = Time.Seconds;
        foreach (var note in new CourtyardMusic(new Random()).Play())
        {
            // Each waits from the beginning, or the delays of single frames would add up.
            yield return Wait.Seconds(begin + note.At - Time.Seconds);
            if (!IsMusicOn) yield break;
            notes.RemoveAll(static voice => !voice.IsPlaying);
            if (SoundFiles.Shipped.Find(note.Sound) is { } clip) notes.Add(Owner.Stage.Speaker.Play(clip, note.Volume, note.Pitch));
        }
    }

    private void StopMusicSource(float fade = 0)
    {
        MusicSource.Stop(fade);
        MusicSource.Loop = false;
    }
}
