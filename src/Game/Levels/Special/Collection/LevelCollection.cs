using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>Three levels at a time, which points open one after the other. Who has won all gets the next three.</summary>
public sealed class LevelCollection(RecordData.HighFrequencyData high, IReadOnlyList<IReadOnlyList<LevelData>> sets)
{
    public IReadOnlyList<LevelData> Levels => sets[high.specialCollectionLevel % sets.Count];

    /// <summary>Those that are won already, by their ids.</summary>
    public IReadOnlyList<int> Won => [.. Levels.Where(IsWon).Select(static level => level.id)];

    public static LevelCollection Load()
    {
        var levels = BonusAllLevelData.Load().AllLevelDatas;
        var sets = LevelTable.Read<Sets>("SpecialGameLevelID").AllLevelDatas;
        return new(RecordData.hData, [.. sets.Select(set => set.levelId.Select(place => levels[place]).ToArray())]);
    }

    public bool IsWon(LevelData level) => high.SuccessLevelID.Contains(level.id);

    /// <summary>Points that are still missing for a level; none if it is open.</summary>
    public int PointsTo(int place) => Math.Max(0, GameConfig.PuzzleUnlockFirstScore + place * GameConfig.PuzzleUnlockSecondScore - high.specialScore);

    /// <summary>The points of the old levels don't open the new ones.</summary>
    public void Renew()
    {
        if (!Levels.All(IsWon)) return;
        high.specialCollectionLevel++;
        high.specialScore = 0;
    }

    private sealed record Sets(IReadOnlyList<Set> AllLevelDatas);

    private sealed record Set(int id, IReadOnlyList<int> levelId);
}
