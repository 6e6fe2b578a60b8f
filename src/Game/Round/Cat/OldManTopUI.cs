using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.TopUi;

/// <summary>Gives the cat on the edge of the bed its <see cref="Moods"/>.</summary>
public sealed class OldManTopUI : Component, IActor
{
    private double lastUpdate;

    /// <summary>Has the clips of the moods.</summary>
    public ClipPlayer OldMan { get; private set; } = null!;

    public Moods Fsm { get; private set; } = null!;

    public bool IsAlone => Get<StillWhenIdle>()!.IsIdle;

    public void Play(string clip, Action? done, bool loop)
    {
        // It may have come to rest in a loop.
        OldMan.Speed = 1;
        OldMan.Play(clip, loop, done);
    }

    protected override void OnCreated()
    {
        OldMan = Get<ClipPlayer>()!;
        OldMan.Starting = null;
        Fsm = new(OldManStateData.Read(GameUITopicData.protagonist_expression_mode), this, static () => RecordData.hData);
    }

    protected override void OnEnabled() => Fsm.Watch();

    protected override void OnDisabled() => Fsm.LookAway();

    protected override void OnStarted()
    {
        lastUpdate = Time.RealSeconds;
        Fsm.Start();
    }

    protected override void OnStep()
    {
        Fsm.Update((float)(Time.RealSeconds - lastUpdate));
        lastUpdate = Time.RealSeconds;
    }
}
