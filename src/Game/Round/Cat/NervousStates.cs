using HotFixTag.EventSystem;
using Patio.Game;

namespace ZaroRivi.TopUi;

/// <summary>Frowns at a piece that fits nowhere.</summary>
public sealed class StartNervousState(Moods moods) : MoodState(moods)
{
    public override void Enter() => Moods.Actor.Play("Frown", Moods.Change<NervousState>);
}

/// <summary>Looks for a way out, until there is one or the cat has looked long enough.</summary>
public sealed class NervousState(Moods moods) : MoodState(moods)
{
    private float m_continueTime;

    public override void Enter()
    {
        Moods.Actor.Play("LookAroundNervously", loop: true);
        m_continueTime = Moods.NervousKeepSeconds;
        Moods.Round.Nervous_Num++;
        PlatformBridge.LogTopicEvent(GameConfig.GAME_UI, "nervous_expression_viewed");
    }

    public override void Update(float realSeconds)
    {
        m_continueTime -= realSeconds;
        if (m_continueTime > 0 && Moods.NextState == OldManState.Nervous) return;

        // A wish that came in the meantime stays.
        if (Moods.NextState == OldManState.Nervous) EventCenter.Broadcast(EventId.SetOldManIdleSate);
        Moods.Change<EndNervousState>();
    }
}

/// <summary>Breathes again.</summary>
public sealed class EndNervousState(Moods moods) : MoodState(moods)
{
    public override void Enter() => Moods.Actor.Play("StretchBrows_1", Moods.Change<IdleState>);
}
