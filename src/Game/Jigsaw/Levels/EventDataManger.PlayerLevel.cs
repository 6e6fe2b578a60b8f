using ZaroRivi.Level;

namespace Patio.Game;

/// <summary>What the player's own level has to do with rounds.</summary>
public sealed partial class EventDataManger
{
    /// <summary>The round may have brought a new level.</summary>
    static partial void AddPlayerLevel(Dictionary<string, object?> report)
    {
        if (!Instance.GetPlayerLevelSwitch() || LevelManager.Instance is not { LevelSwitch: true } levels) return;
        (report["islevelup"], report["user_level"]) = (Word(levels.UpLevel != Low.currentLevel), Low.currentLevel);
    }
}
