using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A switch for one of the player's settings. Which one, its object's name tells.</summary>
/// <remarks>A drawing adds it before the <see cref="Toggle"/>: else the knob slides while the popup opens.</remarks>
public sealed class TAGButton : Component
{
    private static RecordData.LowFrequencyData Player => RecordData.lData;

    protected override void OnCreated()
    {
        var toggle = Get<Toggle>()!;
        toggle.IsOn = Owner.Name switch
        {
            "SoundButton" => !Player.mute,
            "musicButton" => Player.bgMusic,
            "vibratorButton" => Player.vibratorSwitch,
            "HintButton" => Player.hintSwitch,
            _ => throw new DrawingException($"{Owner.Origin}: there is no setting \"{Owner.Name}\""),
        };

        // Only now, since showing a setting does not change it.
        toggle.Changed += Owner.Name switch
        {
            "SoundButton" => SetSound,
            "musicButton" => SetMusic,
            "HintButton" => SetHints,
            _ => SetVibration,
        };
        if (Owner.Name == "vibratorButton") Owner.Active = PlatformBridge.CanVibrate && PlatformBridge.GetBoolToTestNow(GameConfig.SHAKE_CONTROL, "switch", false);
    }

    private static void SetSound(bool isOn)
    {
        EventDataManger.Instance.setting_sound();
        AudioManager.Instance.AudioSwitch();
        Report("sound", isOn, GameConfig.AUDIO_MUSIC_DESIGN, "sound");
    }

    private static void SetMusic(bool isOn)
    {
        Player.bgMusic = isOn;
        AudioManager.Instance.KeepChoice();
        DataStorage.setLdata();
        if (isOn) AudioManager.Instance.resumeBgMusic();
        else AudioManager.Instance.pauseBgMusic();
        Report("music", isOn, GameConfig.AUDIO_MUSIC_DESIGN, "bgm");
    }

    private static void SetVibration(bool isOn)
    {
        Player.vibratorSwitch = isOn;
        DataStorage.setLdata();

        // Lets the player feel what has been switched on.
        if (isOn) EventCenter.Broadcast(EventId.Button_click);
        Report("vibrate", isOn, GameConfig.SHAKE_CONTROL, "vibrate");
    }

    private static void SetHints(bool isOn)
    {
        Player.hintSwitch = isOn;
        DataStorage.setLdata();
        Report("hint", isOn, GameConfig.HINTBLOCK_TOPIC_ID, "settings_hint");
    }

    private static void Report(string setting, bool isOn, string topic, string name)
    {
        var state = isOn ? "turnon" : "turnoff";
        PlatformBridge.logESEvent("Settings", $$"""{"{{setting}}":"{{state}}"}""");
        PlatformBridge.LogTopicEvent(topic, $"{name}_{state}");
    }
}
