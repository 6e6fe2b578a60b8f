namespace ZaroRivi.Level;

/// <summary>A level of the player, as the table has it.</summary>
/// <param name="level">1 for the first one.</param>
/// <param name="empiricalValue">The experience that leads on to the next level.</param>
/// <param name="unlockLevel">How many pictures of the jigsaw it opens.</param>
public sealed record LevelItem(int level, int empiricalValue, int unlockLevel);
