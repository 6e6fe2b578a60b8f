using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Longer sounds. Effects replace each other on one source; another carries the music, and in its place the ticking of a
/// score that counts up. An operation whose clip hasn't come yet does nothing.
/// </summary>
public sealed partial class AudioManager
{
    private const string ScoreCount = "audio_scoreChange";

    private readonly Dictionary<string, SoundClip> clips = [];

    /// <summary>Effects, music, and whatever else plays at the same time.</summary>
    private readonly List<AudioSource> audioComponent = [];

    private AudioSource Effects => audioComponent[0];

    private AudioSource MusicSource => audioComponent[1];

    /// <summary>Goes on, in place of the music, until <see cref="stopScoreMusic"/>.</summary>
    public void playScoreMusic()
    {
        if (SoundOn) PlayOn(MusicSource, ScoreCount, 2, loop: true);
    }

    /// <summary>Leaves silence; the music comes back when somebody asks for it.</summary>
    public void stopScoreMusic() => StopMusicSource();

    public void playBestScoreAudio() => PlayEffect("sound_classic_break_best_score");

    public void playJourneyBirdCollected() => PlayEffect("sound_journey_bird_collected");

    public void playJourneyAppleCollected() => RingInRound(() => PlayEffect("sound_journey_apple_collected"));

    public void playJourneyJewelCollected() => RingInRound(() => PlayEffect("sound_journey_jewel_collected"));

    public void playJourneySingleGoalComplete() => RingInRound(() => PlayEffect("sound_journey_single_goal_complete"));

    public void playSoundJourneyRevive() => PlayEffect("sound_journey_revive");

    public void playPassLevelAnim() => PlayEffect("pass_level_anim");

    public void playPassLevelPopup() => PlayEffect("pass_level_popup");

    public void PlayRotateOpenBoxAudio() => PlayEffect("sound_story_end_gift_box_open");

    public void PlayStoryEndRotateFlyToClassicAudio() => PlayEffect("sound_story_end_rotate_fly_to_classic", 2);

    public void playLevelCoinFlyMusic() => PlayEffect(ScoreCount, 2);

    public void PlayStarAuido() => PlayOnce("audio_star");

    public void PlayOutMoveAudio() => PlayOnce(GameConfig.OutMoveAudioName);

    public void PlayNewBestScoreAudio() => PlayOnce("audio_newBestScore");

    /// <summary>
    /// For what happens a while after a move, as when something arrives or a jar opens: the player may have gone to another page by
    /// then, and doesn't hear the round behind it.
    /// </summary>
    public static void RingInRound(Action sound)
    {
        if (!GameFacts.PopupIsOpen()) sound();
    }

    /// <summary>A sound that has no name but that of its file.</summary>
    public void PlayFile(string file, float pitch = 1) => PlaySound(SoundFiles.Shipped.Find(file), loop: false, volume: 1, pitch);

    /// <summary>Plays a clip of the caller's on a source that is free, or on a new one, and there only once: one loop too many is noise.</summary>
    public void PlaySound(SoundClip? clip, bool loop, float volume, float pitch = 1)
    {
        if (!SoundOn) return;
        var free = audioComponent.Skip(1).FirstOrDefault(source => !source.IsPlaying || source.Clip == clip);
        var source = free ?? AddSource();
        (source.Clip, source.Loop, source.Volume, source.Pitch) = (clip, loop && free is not null, volume, pitch);
        source.Play();
    }

    public void StopSound(SoundClip? clip)
    {
        foreach (var source in audioComponent)
            if (source.Clip == clip)
                source.Stop();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < 4; i++) AddSource();
    }

    private AudioSource AddSource()
    {
        var source = Owner.Add<AudioSource>();
        audioComponent.Add(source);
        return source;
    }

    private IEnumerator<Wait> LoadClips()
    {
        string[] addresses =
        [
            Music, "audio_star", GameConfig.OutMoveAudioName, "audio_newBestScore", ScoreCount, "pass_level_anim", "pass_level_popup",
            "sound_story_end_rotate_fly_to_classic", "sound_journey_bird_collected", "sound_journey_apple_collected",
            "sound_journey_jewel_collected", "sound_journey_single_goal_complete", "sound_story_end_gift_box_open",
            "sound_journey_revive", "sound_classic_break_best_score",
        ];

        // The first picture of the game screen needs the processor for itself.
        yield return Wait.Seconds(0.3);
        foreach (var address in addresses)
        {
            yield return Wait.NextFrame;
            if (SoundFiles.Shipped.Find(address) is not { } clip) continue;
            clips[address] = clip;
            if (address == Music) playBgMusic();
        }
    }

    private void PlayEffect(string address, float pitch = 1)
    {
        if (SoundOn) PlayOn(Effects, address, pitch);
    }

    private void PlayOnce(string address)
    {
        if (SoundOn && clips.TryGetValue(address, out var clip)) MusicSource.PlayOnce(clip);
    }

    private void PlayOn(AudioSource source, string address, float pitch = 1, bool loop = false, float volume = 1)
    {
        if (!clips.TryGetValue(address, out var clip)) return;
        (source.Clip, source.Loop, source.Volume, source.Pitch) = (clip, loop, volume, pitch);
        source.Play();
    }
}
