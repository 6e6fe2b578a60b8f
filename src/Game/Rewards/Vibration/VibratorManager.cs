using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>Lets the player feel what happens, if he holds something that can vibrate and wants it.</summary>
public sealed class VibratorManager : MonoSingleton<VibratorManager>
{
    private VibratorPatterns patterns = null!;

    public enum EHapticFeedbackConstants
    {
        VIRTUAL_KEY = 1,
        CONFIRM = 2,
        LONG_PRESS = 3,
    }

    /// <summary>The game vibrates at all.</summary>
    public bool Switch { get; private set; }

    private static RecordData.LowFrequencyData Player => RecordData.lData;

    /// <summary>The player has come further, which may change what he feels.</summary>
    public void ApplicationPause() => patterns.SetScaleData();

    /// <summary>Plays a vibration by its name. False if there is none, or he wants none.</summary>
    public bool DoRibrator(string key)
    {
        if (!Player.vibratorSwitch || !patterns.AllDatas.TryGetValue(key, out var pattern) || pattern.values.Count == 0 || pattern.values.Count % 2 != 0) return false;
        Log.Info($"==========Vibrator {pattern.Data}    [{key}]   DoRibrator--------------     {pattern.Repeat}");
        if (IsUseHapticFeedback()) Run(Tick(pattern.values));
        else if (pattern.Repeat == -2) PlatformBridge.doAmplitudeVibrator(Every(0), Every(1), -1);
        else PlatformBridge.doRibrator(pattern.Data, pattern.Repeat);
        return true;

        string Every(int first) => string.Join(",", pattern.values.Where((_, place) => place % 2 == first));
    }

    /// <summary>Milliseconds between so many vibrations of that name.</summary>
    public int GetShakeDelayIntervar(string key, int count) => patterns.AllDatas.GetValueOrDefault(key)?.DelayFor(count) ?? 0;

    public bool IsUseHapticFeedback() => patterns.VibratorMode == "haptics";

    protected override void OnCreated()
    {
        base.OnCreated();
        Switch = VibratorTopicData.GetVibratorSwitch();
        if (Player.firstvibratorEnterGame)
        {
            (Player.firstvibratorEnterGame, Player.vibratorSwitch) = (false, Switch);
            DataStorage.setLdata();
        }

        patterns = new(Player, VibratorTopicData.GetShakeControlData(), VibratorTopicData.GetScaleData());
        Owner.Add<VibratorEventTrigger>();
    }

    private static IEnumerator<Wait> Tick(IReadOnlyList<int> values)
    {
        for (var place = 0; place < values.Count; place += 2)
        {
            if (values[place] > 0) PlatformBridge.HapticFeedback((EHapticFeedbackConstants)values[place]);
            if (values[place + 1] > 0) yield return Wait.Seconds(values[place + 1] / 1000f);
        }
    }
}
