namespace Patio.Game;

/// <summary>Which levels of another table belong together, by their places there.</summary>
internal sealed record LevelSets(IReadOnlyList<LevelSet> AllLevelDatas);

internal sealed record LevelSet(int id, IReadOnlyList<int> levelId);
