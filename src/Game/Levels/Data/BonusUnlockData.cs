using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The tasks that open bonus levels.</summary>
public sealed record BonusUnlockDatas(IReadOnlyList<BonusUnlockData> AllUnlockDatas)
{
    public static BonusUnlockDatas Load() => LevelTable.Read<BonusUnlockDatas>(GameConfig.UnlockBonusDatas);
}

/// <summary>Something that one does anyway in a round, so and so often.</summary>
/// <param name="degree">The group from which a day draws it.</param>
/// <param name="tips">The key of what the button in the top bar says about it, {0} for the number.</param>
/// <param name="uiText">The key of its text, in which {0} stands for the number.</param>
public sealed record BonusUnlockData(int id, int degree, BonusUnlockType type, int num, string tips, string uiText);
