using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>Tells the bonus tasks what happens in play. They decide whether anybody counts it.</summary>
public static class BonusTasks
{
    public static void Count(BonusUnlockType type, int amount = 1) => EventCenter.Broadcast(EventId.TriggerBonusStatisticalData, type, amount);
}
