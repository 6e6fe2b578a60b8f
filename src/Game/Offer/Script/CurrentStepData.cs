using BlockGroupDifficulty.ScriptDifficult;
using GameStrategyModule;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>A tray that scripts have dealt.</summary>
/// <param name="CurrentDifficultyBaseData">The shapes that could come; none allows all of them.</param>
public sealed record CurrentStepData(Strategy Strategy, DifficultyBaseData? CurrentDifficultyBaseData, GenWeaponData GenWeaponData);
