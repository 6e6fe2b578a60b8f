using Patio.Game;
using VH.Art.Game;

namespace MiniGame;

/// <summary>Plays a sound, which ends with its object at the latest.</summary>
public sealed class AudioTrigger : EffectsParams
{
    private bool _itemLiveTriggerd;

    /// <summary>One of the files in <c>content/sounds</c>.</summary>
    public string Target { get; set; } = "";

    public float VolumePercent { get; set; } = 100;

    public bool Loop { get; set; }

    /// <summary>0 keeps a sound that isn't to loop silent. More than 1 means no more than that.</summary>
    public int Times { get; set; } = 1;

    protected override bool MayPlay(SceneEvent sceneEvent)
    {
        if (!Owner.ActiveInTree || (sceneEvent == SceneEvent.ItemLive && _itemLiveTriggerd)) return false;
        _itemLiveTriggerd |= sceneEvent == SceneEvent.ItemLive;
        return true;
    }

    protected override void Play()
    {
        if (Loop || Times > 0) AudioManager.Instance.PlaySound(SoundFiles.Shipped.Find(Target), Loop, VolumePercent / 100);
    }

    protected override void OnDisabled() => AudioManager.Instance.StopSound(SoundFiles.Shipped.Find(Target));
}
