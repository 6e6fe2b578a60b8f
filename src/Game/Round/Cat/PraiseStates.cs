using HotFixTag.EventSystem;
using Patio.Game;

namespace ZaroRivi.TopUi;

/// <summary>Raises a paw.</summary>
public sealed class ALevel1State(Moods moods) : PraiseState(moods, "ThumbUp_1", "appreciation_level_1_viewed")
{
    protected override void Count() => Moods.Round.Appreciation_1_NUM++;
}

/// <summary>Raises it with joy.</summary>
public sealed class ALevel2State(Moods moods) : PraiseState(moods, "ThumbUp_2", "appreciation_level_2_viewed")
{
    protected override void Count() => Moods.Round.Appreciation_2_NUM++;
}

public abstract class PraiseState(Moods moods, string clip, string report) : MoodState(moods)
{
    public override void Enter()
    {
        Moods.Actor.Play(clip, Moods.Change<IdleState>);

        // The wish is fulfilled. What comes from now on is shown afterwards.
        EventCenter.Broadcast(EventId.SetOldManIdleSate);
        Count();
        PlatformBridge.LogTopicEvent(GameConfig.GAME_UI, report);
    }

    protected abstract void Count();
}
