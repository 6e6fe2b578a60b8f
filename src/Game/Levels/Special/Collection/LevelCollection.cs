using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>
/// Three levels at a time, which points open one after the other. Who has won all gets the next three. From when the first one
/// opens they are there for some hours; after a pause others come, and points count anew.
/// </summary>
public sealed class LevelCollection(RecordData.HighFrequencyData high, IReadOnlyList<IReadOnlyList<LevelData>> sets)
{
    public IReadOnlyList<LevelData> Levels => sets[high.specialCollectionLevel % sets.Count];

    /// <summary>Those that are won already, by their ids.</summary>
    public IReadOnlyList<int> Won => [.. Levels.Where(IsWon).Select(static level => level.id)];

    /// <summary>When the levels go. None until the first one is open, and in the pause.</summary>
    public DateTime? End => high.PuzzleFreeTime == default ? null : high.PuzzleFreeTime;

    /// <summary>When others come. None but in the pause.</summary>
    public DateTime? Renewal => high.SpecialintervalTime == default ? null : high.SpecialintervalTime;

    /// <summary>The first level that can be played and isn't won.</summary>
    public LevelData? Next => Levels.Where((level, place) => PointsTo(place) == 0 && !IsWon(level)).FirstOrDefault();

    /// <summary>The settings want one, and its levels can be read.</summary>
    public static bool IsThere => EventDataManger.Instance.HasCollection() && Json.FindTable(Load) is not null;

    public static LevelCollection Load()
    {
        var levels = BonusAllLevelData.Load().AllLevelDatas;
        return new(RecordData.hData, LevelTable.Read("SpecialGameLevelID", (LevelSets sets) => sets.Of(levels)));
    }

    /// <summary>As it is at this moment. Who wants to show or play its levels asks here.</summary>
    public static LevelCollection OfNow()
    {
        var collection = Load();
        if (collection.Renew(Surroundings.Now)) DataStorage.setHdata();
        return collection;
    }

    public bool IsWon(LevelData level) => high.SuccessLevelID.Contains(level.id);

    /// <summary>Points that are still missing for a level; none if it is open. Those of the pause open nothing.</summary>
    public int PointsTo(int place) => Math.Max(0, GameConfig.PuzzleUnlockFirstScore + place * GameConfig.PuzzleUnlockSecondScore - (Renewal is null ? high.specialScore : 0));

    /// <summary>Looks at the clock and at what is won.</summary>
    /// <returns>Whether something has changed, and is to be saved.</returns>
    public bool Renew(DateTime now)
    {
        // A clock that was set back makes nobody wait any longer.
        if (Renewal is { } next ? next <= now || next > now.AddMinutes(GameConfig.SpecialintervalTime) : Levels.All(IsWon)) Change();
        else if (End is { } end && end <= now) Close(now);
        else if (End is null && PointsTo(0) == 0) (high.PuzzleFreeTime, high.unlockPuzzle) = (now.AddMinutes(GameConfig.CollectionMinutes), true);
        else return false;
        return true;
    }

    private void Close(DateTime now)
    {
        (high.PuzzleFreeTime, high.unlockPuzzle, high.specialScore) = (default, false, 0);
        high.SpecialintervalTime = now.AddMinutes(GameConfig.SpecialintervalTime);
    }

    /// <summary>The points of the old levels don't open the new ones. Bonus levels of the day stand in the same list, and stay won.</summary>
    private void Change()
    {
        foreach (var id in Won) high.SuccessLevelID.Remove(id);
        (high.PuzzleFreeTime, high.SpecialintervalTime, high.unlockPuzzle, high.specialScore) = (default, default, false, 0);
        high.specialCollectionLevel++;
    }
}
