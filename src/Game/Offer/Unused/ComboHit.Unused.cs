using Patio.Game;

namespace HotFixTag.BaseDifficult;

public sealed partial class ComboHit
{
    /// <summary>Reports that a piece went where it was shown.</summary>
    public void SendTopicEvent() => PlatformBridge.LogTopicEvent(GameConfig.HINT_DESIGN_TOPIC_ID, "correct_placement");

    public float GetHintIdleTime() => settings.HintIdleTime;
}
