using MiniGame;
using Patio.Engine;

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
