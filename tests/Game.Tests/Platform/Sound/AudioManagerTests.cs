/*
 * Tests which sounds AudioManager plays, how loud they are, and how music gives way and returns.
 * The host's SilentOutput reports each sound it is given, and these are collected in heard. Start
 * builds a fresh manager, if asked with other sound settings, and Heard returns the names so far
 * and empties the list, so each check sees only what came since the last. Music proceeds only
 * while the host runs, and the player's own switches are in RecordData.lData.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class AudioManagerTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly TemporaryFolder folder = new();
    private readonly List<PlayedSound> heard = [];

    public AudioManagerTests()
    {
        // The reset comes first, or it could undo the folder and records set after it.
        StaticState.Reset();
        Surroundings.DataFolder = folder.Path;
        (RecordData.hData, RecordData.lData) = (new(), new());
        ((SilentOutput)host.Stage.Speaker).Played += heard.Add;
    }

    /// <summary>
    /// Looked up at each use, because Start destroys the manager and a kept reference would point
    /// to the old one.
    /// </summary>
    private static AudioManager Audio => AudioManager.Instance;

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void Every_clear_in_a_row_rings_higher_and_several_lines_ring_together()
    {
        Start();
        Audio.PlayEliminateAudio();
        // Streaks stop at the highest sound, so 30 rings like 7, and below 6 lines ring like 5.
        foreach (var streak in new[] { 2, 6, 7, 30 }) Audio.PlayDestroyAudio(streak);
        foreach (var lines in new[] { 2, 5, 6 }) Audio.PlayComboAudio(lines);
        Assert.Equal(["clear-1", "clear-2", "clear-6", "clear-7", "clear-7", "combo-2", "combo-5", "combo-5"], Heard());
    }

    [Fact]
    public void Without_replacements_the_built_in_sounds_play_and_some_are_silent()
    {
        // The audio value is a text where an object belongs, so no replacements exist. Five calls
        // then give three sounds, and the streak of 9 reaches only clear-6.
        Start("""{"audio": "not even JSON"}""");
        Audio.PlayTouchEndAudio();
        Audio.PlayDestroyAudio(9);
        Audio.PlayComboAudio(3);
        Audio.PlayGameOverNormalAudio();
        Audio.OpenBoxAudio();
        Assert.Equal(["place", "clear-6", "clear-1"], Heard());
    }

    [Fact]
    public void A_replacement_that_is_missing_leaves_the_built_in_sound()
    {
        // Three kinds of entry: a file that doesn't exist, a path that leaves the folder, and a
        // good name. Only the last replaces its sound, although "star" exists for the second too.
        Start("""{"audio": {"optimized_items_list": {"pick_block": "no-such-file", "eliminate": "../sounds/star", "block_put_back": "star"}}}""");
        Audio.PlayTouchEndAudio();
        Audio.PlayEliminateAudio();
        Audio.PlayBackStartAudio();
        Assert.Equal(["place", "clear-1", "star"], Heard());
    }

    [Fact]
    public void Placing_never_sounds_quite_the_same()
    {
        Start();
        for (var i = 0; i < 50; i++) Audio.PlayTouchEndAudio();
        Assert.All(heard, sound => Assert.InRange(sound.Pitch, 0.97f, 1.03f));
        // 50 random pitches may coincide now and then, so a few repetitions are allowed.
        Assert.True(heard.DistinctBy(sound => sound.Pitch).Count() > 40);
    }

    [Fact]
    public void The_commonest_clear_never_sounds_the_same_twice_in_a_row()
    {
        Start();
        for (var i = 0; i < 12; i++) Audio.PlayEliminateAudio();
        // Pairs each sound with its successor: 12 sounds make 11 pairs, and none may share a clip.
        Assert.DoesNotContain(heard.Zip(heard.Skip(1)), static pair => pair.First.Clip.Name == pair.Second.Clip.Name);
    }

    [Fact]
    public void A_drawing_can_play_a_sound_more_softly()
    {
        var sounds = new SceneObject("lemon").Add<ClipSounds>();
        sounds.Play("lemon");
        // The text holds the clip's name and, after a space, its volume; without one it is 1.
        sounds.Play("lemon 0.6");
        Assert.Equal([("lemon", 1f), ("lemon", 0.6f)], heard.Select(sound => (sound.Clip.Name, sound.Volume)));
    }

    [Fact]
    public void Settings_choose_what_is_on_only_until_the_first_score()
    {
        const string Settings = """{"audio_default_state": false, "bgm_default_state": true}""";
        Start(Settings);
        // mute is the opposite of audio_default_state: false there means muted here.
        Assert.True(RecordData.lData is { mute: true, bgMusic: true });

        (RecordData.hData.bestScore, RecordData.lData.mute, RecordData.lData.bgMusic) = (10, false, false);
        // The same settings again, but now there is a best score of 10, so the player's own
        // choices stay.
        Start(Settings);
        Assert.True(RecordData.lData is { mute: false, bgMusic: false });
    }

    [Fact]
    public void Switched_off_sounds_leave_the_music_alone()
    {
        Start("""{"bgm_default_state": true}""");
        // The music needs the host to run before it is heard.
        host.Run(1);
        Audio.AudioSwitch();
        Assert.True(Audio.GetMuteState);
        Audio.PlayButtonClickAudio();
        Audio.playBestScoreAudio();
        Audio.playScoreMusic();
        // Three sounds were asked for while muted and none came; only the music that began earlier
        // is in the list.
        Assert.Equal(["courtyard"], Heard());

        Audio.AudioSwitch();
        Audio.PlayButtonClickAudio();
        Assert.Equal(["button"], Heard());
    }

    [Fact]
    public void A_score_that_counts_up_takes_the_place_of_the_music_until_it_is_resumed()
    {
        Start("""{"bgm_default_state": true}""");
        Audio.playBestScoreAudio();
        Assert.Empty(Heard());

        host.Run(1);
        // The second source on the owner is the one for music, so these tests depend on the order
        // in which the sources are added.
        var source = Audio.Owner.GetAll<AudioSource>().ElementAt(1);
        Audio.playScoreMusic();
        Assert.Equal(["courtyard", "count"], Heard());
        Audio.stopScoreMusic();
        // Stopping the count doesn't bring the music back by itself; that takes resumeBgMusic, and
        // only if bgMusic is on.
        Assert.False(source.IsPlaying);

        RecordData.lData.bgMusic = false;
        Audio.resumeBgMusic();
        Assert.False(source.IsPlaying);
        RecordData.lData.bgMusic = true;
        Audio.resumeBgMusic();
        // Called only to empty the list, so that the minute below is heard by itself.
        Heard();
        host.Run(60);
        Assert.True(source is { IsPlaying: true, Loop: true });
        Assert.Contains("lute", Heard());

        Audio.pauseBgMusic();
        // A whole minute would be enough for another piece to begin, as above, so the silence
        // shows that the pause holds.
        host.Run(60);
        Assert.Empty(Heard());
    }

    [Fact]
    public void Music_rises_from_silence_and_starts_only_once_however_often_it_is_resumed()
    {
        Start("""{"bgm_default_state": true}""");
        // Stops at the very first sound, so that its volume is caught before it rises.
        host.RunUntil(() => heard.Count > 0);
        Assert.Equal(0, heard[0].Volume);
        var source = Audio.Owner.GetAll<AudioSource>().ElementAt(1);
        host.Run(1);
        // About half way up after one second; the range leaves room for the length of a frame.
        Assert.InRange(source.Volume, 0.3f, 0.7f);

        for (var i = 0; i < 5; i++) Audio.resumeBgMusic();
        // Emptied after the five resumes, so the list below holds only pieces that begin while the
        // host runs: one, not five.
        Heard();
        host.Run(4);
        Assert.Equal(1, source.Volume);
        Assert.Equal(["bowl"], Heard());
    }

    [Fact]
    public void A_callers_clip_finds_a_free_source_and_can_be_stopped()
    {
        Start();
        // 100 samples at 100 a second on one channel: each clip lasts one second.
        SoundClip[] clips = [.. Enumerable.Range(0, 5).Select(i => new SoundClip($"{i}", new short[100], 1, 100))];
        foreach (var clip in clips) Audio.PlaySound(clip, loop: true, 0.5f);
        var sources = Audio.Owner.GetAll<AudioSource>().ToList();
        Assert.Equal(5, sources.Count(source => source.IsPlaying));

        Audio.StopSound(clips[4]);
        Audio.StopSound(clips[1]);
        // Stopping goes by clip and leaves the others playing where they are.
        Assert.Equal(["0", "2", "3"], sources.Where(source => source.IsPlaying).Select(source => source.Clip!.Name));

        Audio.PlaySound(clips[4], loop: false, 1);
        // A little longer than the clip, so that the one without a loop has ended.
        host.Run(1.1);
        Assert.Equal(2, sources.Count(source => source.IsPlaying));
        // The number of sources hasn't grown: playing the clip again used one that was there.
        Assert.Equal(sources.Count, Audio.Owner.GetAll<AudioSource>().Count());
    }

    /// <summary>A cold start with the shipped settings, or with others for sound laid over them.</summary>
    private void Start(string? topic = null)
    {
        if (topic is not null)
        {
            var file = folder.File("settings.json");
            // The spaces between the last braces are needed: directly after the inserted topic
            // they would be taken for part of its closing braces.
            File.WriteAllText(file, $$"""{"topics": {"{{GameConfig.AUDIO_MUSIC_DESIGN}}": {{topic}} } }""");
            PlatformBridge.Native = new DesktopSide(file);
        }

        // Destroying the owner makes the next Instance a new manager. This must follow the new
        // settings, since initStatus takes its defaults from them.
        AudioManager.Instance.Owner.DestroyNow();
        AudioManager.Instance.initStatus();
    }

    private List<string> Heard()
    {
        // The names are copied before the list is cleared; a lazy query would come out empty.
        List<string> names = [.. heard.Select(sound => sound.Clip.Name)];
        heard.Clear();
        return names;
    }
}
