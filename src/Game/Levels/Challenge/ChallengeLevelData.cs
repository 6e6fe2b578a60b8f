using HotFixTag.Bonus;

namespace Challenge;

/// <param name="chessId">Rows from the top; what isn't 0 belongs to the level.</param>
/// <param name="blockGroupId">The pieces by their places in the table of shapes, from 0.</param>
public sealed record ChallengeLevelData(int levelId, IReadOnlyList<IReadOnlyList<int>> chessId, IReadOnlyList<int> blockGroupId);

public sealed record ChallengeLevelDataList(IReadOnlyList<ChallengeLevelData> countData)
{
    public static ChallengeLevelDataList Load() => LevelTable.Read<ChallengeLevelDataList>("challengeLevelData");
}
