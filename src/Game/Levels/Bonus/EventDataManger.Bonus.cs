namespace Patio.Game;

/// <summary>What the day check does for the bonus levels.</summary>
public sealed partial class EventDataManger
{
    /// <summary>Nobody wants the answer: the way to the levels only has to count as opened once it shows.</summary>
    public void BonusUnlockState() => EventDataManager.OpenBonusEntrance();
}
