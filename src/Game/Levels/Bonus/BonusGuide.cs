using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>Explains a player's first bonus level: what must go, and that there are no more pieces than those.</summary>
public static class BonusGuide
{
    public static void ShowInLevel()
    {
    }
}
