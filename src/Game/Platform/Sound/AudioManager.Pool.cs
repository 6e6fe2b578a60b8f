using GameFramework.AudioManager;

namespace Patio.Game;

/// <summary>The short sounds of play, loaded once at the start.</summary>
public sealed partial class AudioManager
{
    private readonly int[] androidDestroyAudio = [-1, -1, -1, -1, -1, -1];

    /// <summary>What a replacement can name: built-in sounds that are known by a name, and the replacements' own files.</summary>
    private readonly Dictionary<string, int> androidAudioIds = [];

    private int touchEndAudio = -1, backStartOldId = -1, oldDestroyAudioId = -1, gameOverTrophyId = -1;
    private int buttonClickId = -1, gameOverShowButton = -1, replayAudioId = -1, addHoldBlockId = -1;
    private int liftId = -1, refuseId = -1, turnId = -1, crackId = -1;
    private int snapId = -1, pictureDoneId = -1;

    /// <summary>A piece lies on the board.</summary>
    public void PlayTouchEndAudio() => Play(AudioIds.PickBlock, touchEndAudio);

    /// <summary>A piece is back in the tray.</summary>
    public void PlayBackStartAudio() => Play(AudioIds.BlockPutBack, backStartOldId);

    /// <summary>One line clears, and the move before cleared none.</summary>
    public void PlayEliminateAudio() => Play(AudioIds.Eliminate, oldDestroyAudioId);

    /// <summary>Several lines clear at once.</summary>
    public void PlayComboAudio(int index) =>
        Play(index is >= 2 and <= 4 ? AudioIds.Combos[index - 2] : AudioIds.Combo5, oldDestroyAudioId);

    /// <summary>The move is the index-th in a row that clears.</summary>
    public void PlayDestroyAudio(int index) => Play(
        index is >= 1 and <= 6 ? AudioIds.Streaks[index - 1] : AudioIds.Streak7,
        androidDestroyAudio[Math.Clamp(index, 1, 6) - 1]);

    public void PlayGameOverTrophyAudio() => Play(AudioIds.BestScoreGameOver, gameOverTrophyId);

    public void PlayGameOverNormalAudio() => Play(AudioIds.NormalGameOver);

    public void PlayGetRotate() => Play(AudioIds.GetRotate);

    public void OpenBoxAudio() => Play(AudioIds.OpneBox);

    public void PlayRotateProgressAudio() => Play(AudioIds.BoxIncreassProgress);

    public void PlayButtonClickAudio() => Play(buttonClickId);

    public void GameOverShowButtonAudio() => Play(gameOverShowButton);

    public void PlayDefaultStartAudio() => Play(replayAudioId);

    public void AddHoldAudio() => Play(addHoldBlockId);

    /// <summary>A piece leaves the tray.</summary>
    public void PlayLiftAudio() => Play(liftId);

    /// <summary>What the player tries can't be done.</summary>
    public void PlayRefuseAudio() => Play(refuseId);

    /// <summary>A piece turns in the tray.</summary>
    public void PlayTurnAudio() => Play(turnId);

    /// <summary>The lid of a covered cell breaks.</summary>
    public void PlayCrackAudio() => Play(crackId);

    /// <summary>A piece of a jigsaw lies flush.</summary>
    public void PlaySnapAudio() => Play(snapId);

    public void PlayPictureDoneAudio() => Play(pictureDoneId);

    private void LoadPool()
    {
        touchEndAudio = Load("blockTouch0.mp3");
        Load("blockTouch1.mp3", "blockTouch0_new");
        for (var i = 0; i < 6; i++)
            androidDestroyAudio[i] = Load($"Eliminate_sound_1_{i}.mp3", i == 0 ? "Eliminate_sound_1_0_new" : $"Eliminate_sound_1_{i}");
        oldDestroyAudioId = Load("Eliminate_sound_1_0_old.mp3");
        buttonClickId = Load("audio_buttonClick.mp3");
        gameOverTrophyId = Load("gameOverTrophy.mp3", "gameOverTrophy");
        Load("gameOverShow.mp3", "gameOverShow");
        gameOverShowButton = Load("gameOverShowButton.mp3");
        replayAudioId = Load("defStartAudio0.mp3");
        Load("hold/audio_box_open.mp3", "audio_box_open_new");
        addHoldBlockId = Load("hold/audio_add_hold.mp3");
        Load("get_rotate.mp3", "get_rotate");
        Load("audio_box_increase_progress.mp3", "audio_box_increase_progress");
        backStartOldId = Load("audio_backStart0_new.mp3", "audio_backStart0_new");
        (liftId, refuseId, turnId, crackId) = (Load("lift"), Load("refuse"), Load("turn"), Load("crack"));
        (snapId, pictureDoneId) = (Load("snap"), Load("picture-done"));
    }

    private void LoadReplacements()
    {
        foreach (var file in topicClips.Values) Load(file + ".mp3", file);
    }

    private int Load(string file, string? name = null)
    {
        var sound = PlatformBridge.loadSound(file);
        if (name is not null && sound >= 0) androidAudioIds[name] = sound;
        return sound;
    }

    private void Play(string id, int builtIn = -1) =>
        Play(topicClips.TryGetValue(id, out var file) && androidAudioIds.TryGetValue(file, out var replacement) ? replacement : builtIn);

    private static void Play(int sound)
    {
        if (SoundOn && sound >= 0) PlatformBridge.playSound(sound, 1);
    }
}
