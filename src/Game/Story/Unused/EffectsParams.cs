using MiniGame;
using Patio.Engine;
using Patio.Game;

namespace VH.Art.Game;

/// <summary>An effect in the drawing of a place that comes with something that happens there.</summary>
public abstract class EffectsParams : Component, IEventObserver
{
    public SceneEvent PlayOnEvent { get; set; } = SceneEvent.Start;

    public void OnEvent(SceneEvent sceneEvent, int itemIndex)
    {
        if (sceneEvent == PlayOnEvent && MayPlay(sceneEvent)) Play();
    }

    protected abstract bool MayPlay(SceneEvent sceneEvent);

    protected abstract void Play();
}

/// <summary>Lets the particles of its object fly, which may be hidden until then.</summary>
public sealed class ParticleTrigger : EffectsParams
{
    protected override bool MayPlay(SceneEvent sceneEvent) => sceneEvent != SceneEvent.ItemLive || Owner.ActiveInTree;

    protected override void Play()
    {
        Owner.Active = true;
        Get<Particles>()!.Play();
    }
}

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
