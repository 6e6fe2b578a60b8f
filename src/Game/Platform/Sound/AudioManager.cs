using GameFramework.AudioManager;
using HotFixTag;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Everything that is heard goes through here; callers say what happened and know neither files nor loudspeakers.
/// Frequent short sounds come from the pool, longer ones and the music from sources of this object.
/// </summary>
public sealed partial class AudioManager : MonoSingleton<AudioManager>
{
    /// <summary>How many sounds there are to choose from for a placed piece, and for a clear.</summary>
    public const int TouchEndAudioCount = 1, VudeFirstDestroyAudioCount = 1;

    private const string volumeKey = "Volume";
    private const string chosenKey = "SoundIsChosen";
    private const string NoReplacements = """{"optimized_items_list":{}}""";

    /// <summary>Sounds that the settings put in the place of built-in ones: which one → the name of its file.</summary>
    private readonly Dictionary<string, string> topicClips = [];

    public bool GetMuteState => RecordData.lData.mute;

    /// <summary>How loud the player wants everything: 0 to 1, in steps that the ear finds even.</summary>
    public float Volume
    {
        get => MathF.Sqrt(Owner.Stage.Speaker.Volume);
        set => Owner.Stage.Speaker.Volume = value * value;
    }

    private static bool SoundOn => !RecordData.lData.mute;

    /// <summary>Once, when the game has just started. The clips follow one by one in later frames.</summary>
    public void initStatus()
    {
        Volume = Math.Clamp(StoredSettings.GetFloat(volumeKey, 1), 0, 1);
        LoadPool();
        initTopicData();
        LoadReplacements();
        if (RecordData.lData.bgMusic) playBgMusic();
        else stopBgMusic();
        Run(LoadClips());
    }

    /// <summary>
    /// Until a player has scored for the first time or used a switch, the settings decide at every start what is on; the record is
    /// saved with the next save.
    /// </summary>
    public void initTopicData()
    {
        topicClips.Clear();
        var text = PlatformBridge.GetStringToTestNow(GameConfig.AUDIO_MUSIC_DESIGN, "audio", NoReplacements);
        var items = LitJsonTool.Read(text, NoReplacements, static data => LitJsonTool.GetJsonDataValue(data, "optimized_items_list"));
        foreach (var id in AudioIds.All)
            if (LitJsonTool.GetStringValue(items, id) is { Length: > 0 } file)
                topicClips[id] = file;

        // Where another board is the classic one, the best score of the usual one stays at 0.
        if (RecordData.hData is { bestScore: > 0 } or { sumPlaceBlockCount: > 0 } || StoredSettings.HasKey(chosenKey)) return;
        RecordData.lData.mute = !PlatformBridge.GetBoolToTestNow(GameConfig.AUDIO_MUSIC_DESIGN, "audio_default_state", true);
        RecordData.lData.bgMusic = PlatformBridge.GetBoolToTestNow(GameConfig.AUDIO_MUSIC_DESIGN, "bgm_default_state", false);
    }

    /// <summary>Remembers how loud it is now.</summary>
    public void KeepVolume() => StoredSettings.SetFloat(volumeKey, Volume);

    /// <summary>The player has used the switch of the sounds or of the music. To be called before the record is saved.</summary>
    public void KeepChoice() => StoredSettings.SetWithRecords(chosenKey, 1);

    public void AudioSwitch()
    {
        var isOff = RecordData.lData.mute = !RecordData.lData.mute;
        KeepChoice();
        EventDataManger.Instance.touchAudio(isOff ? 0 : 1);
        DataStorage.setLdata();
    }
}
