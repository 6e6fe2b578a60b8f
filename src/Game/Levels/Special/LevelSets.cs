namespace Patio.Game;

/// <summary>Which levels of another table belong together, by their places there.</summary>
internal sealed record LevelSets(IReadOnlyList<LevelSet> AllLevelDatas)
{
    /// <summary>Fails where a place is none of that table, or a set has no level.</summary>
    public IReadOnlyList<IReadOnlyList<T>> Of<T>(IReadOnlyList<T> table) =>
        [.. AllLevelDatas.Select(set => set.levelId.Count > 0 ? set.levelId.Select(place => table[place]).ToArray() : throw new FormatException($"{set.id} has no level"))];
}

internal sealed record LevelSet(int id, IReadOnlyList<int> levelId);
