using HotFixTag.Bonus;

namespace EndGameGuide;

/// <summary>The prepared boards.</summary>
public sealed record EndGameGuideLevelData(IReadOnlyList<LevelData> AllLevelDatas)
{
    public static EndGameGuideLevelData Load() => LevelTable.Read("EndGameGuide", static (EndGameGuideLevelData all) =>
    {
        LevelTable.Check(all.AllLevelDatas.SelectMany(static level => level.blockIds));
        return all;
    });
}

/// <param name="blockIds">The cells that lie there, written as in all levels.</param>
/// <param name="blockGroupIds">The shapes that would suit it, one after the other.</param>
public sealed record LevelData(int id, IReadOnlyList<int> blockIds, IReadOnlyList<int>? blockGroupIds = null);
