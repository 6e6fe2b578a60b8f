using Patio.Game;
using static HotFixTag.Bonus.BonusUnlockType;

namespace HotFixTag.Bonus;

/// <summary>The day's bonus levels, each with the task that opens it, and how far the tasks are.</summary>
public sealed class BonusDay
{
    private const int triesForGoodTask = 29;
    private const int triesForOtherTask = 30;

    /// <summary>Pairs of tasks that count nearly the same, so that one of them is enough for a day.</summary>
    private static readonly (BonusUnlockType, BonusUnlockType)[] partners =
        [(TotalClearCount, RoundClearCount), (TotalComboCount, RoundComboCount), (RoundPlaceBlockGroupCount, TotalPlaceBlockGroupCount)];

    private readonly RecordData.HighFrequencyData high;
    private readonly TimeProvider clock;
    private readonly Random random;
    private readonly BonusTopicData design;
    private readonly DrawPool<LevelData> levels;
    private readonly DrawPool<BonusUnlockData> tasks;

    public BonusDay(
        RecordData.HighFrequencyData high, BonusAllLevelData levels, BonusUnlockDatas tasks, BonusTopicData design, TimeProvider clock, Random random)
    {
        (this.high, this.design, this.clock, this.random) = (high, design, clock, random);
        DicLevelDatas = ById(levels.AllLevelDatas, static level => level.id);
        DicUnlockDatas = ById(tasks.AllUnlockDatas, static task => task.id);
        this.levels = new(levels.AllLevelDatas, static level => (level.id, level.degree), high.LatelyBonusLevelId);
        this.tasks = new(tasks.AllUnlockDatas, static task => (task.id, task.degree), high.LatelyBonusUnlockId);

        // The day's levels wait for tables that can be read.
        if (DicLevelDatas.Count == 0 || DicUnlockDatas.Count == 0) return;

        // Another version of the game may have had others.
        var known = high._BonusItemDatas.FindAll(item => DicLevelDatas.ContainsKey(item.levelDataId) && DicUnlockDatas.ContainsKey(item.unlockDataId));
        if (known.Count < high._BonusItemDatas.Count) MoveUp(known);
        Pair();
        IsPossible = design is { levelDegree.Count: > 0, unLockDegree.Count: > 0 };
    }

    /// <summary>The tables have what the design wants.</summary>
    public bool IsPossible { get; private set; }

    public IReadOnlyDictionary<int, LevelData> DicLevelDatas { get; }

    public IReadOnlyDictionary<int, BonusUnlockData> DicUnlockDatas { get; }

    /// <summary>How many levels are left on the Journey map: a task that wants more of them can't be done. 0 without Journey.</summary>
    public Func<int> JourneyLevelsLeft { get; init; } = static () => 0;

    public IReadOnlyList<BonusItemData> CurrentItemDatas => high._BonusItemDatas;

    public IReadOnlyList<CurrentBonusItemData> UnderwayItemData { get; private set; } = [];

    /// <summary>Other levels are due: it is another day, or tables and design had none for this one and may have changed since.</summary>
    public bool IsOver => high._BonusItemDatas.Count == 0 || high.BonusRefreshDataTime.Date != Now.Date;

    private DateTime Now => clock.GetLocalNow().DateTime;

    public static int CalculateBonusKey(BonusUnlockType type, int slot) => (int)type * 100 + slot;

    /// <summary>Begins a new day with other levels.</summary>
    public void Draw()
    {
        high.BonusRefreshDataTime = Now.Date.AddDays(1).AddSeconds(-1);
        high.unlockBonusItemRound = high.unlockBonusBlockGroup = 0;
        high._BonusItemDatas = [];
        (high.CurrentRoundFinishIds, high.SendUnlockingIds, high.bonusListPopShow) = ([], [], []);
        (high.BonusIdLevels, high.BonusIdSuccessLevels, high.BonusRecord) = ([], [], []);
        high.isAddPlayDays = false;

        // After some weeks levels come again. Their jars are full then, or there would be nothing to win any more.
        high.SuccessLevelID = [];

        HashSet<BonusUnlockType> used = [];
        for (var item = 0; item < design.levelDegree.Count && IsPossible; item++) Add(item, used);
        Pair();
    }

    /// <summary>The level is won: whoever had it in his list has one less to play.</summary>
    public void Finish(int levelId)
    {
        foreach (var item in high._BonusItemDatas.Where(item => item.levelDataId == levelId))
        {
            if (item.UnlockState == BonusUnlockState.Ready) item.UnlockState = BonusUnlockState.Finish;
            if (!high.CurrentRoundFinishIds.Contains(item.index)) high.CurrentRoundFinishIds.Add(item.index);
        }

        high.unlockBonusItemRound = high.unlockBonusBlockGroup = 0;
    }

    public int Count(BonusUnlockState state) => high._BonusItemDatas.Count(item => item.UnlockState == state);

    /// <summary>How far a task is, and what it wants.</summary>
    public (int Progress, int Target) GetItemSchedule(BonusItemData item)
    {
        var task = DicUnlockDatas[item.unlockDataId];
        return (Math.Min(GetBonusUnlockValue(task.type, item.index - 1), task.num), task.num);
    }

    public int GetBonusUnlockValue(BonusUnlockType type, int slot) => high.BonusRecord.GetValueOrDefault(CalculateBonusKey(type, slot));

    /// <summary>Counts what has happened for one task, or less than nothing if it was taken back. True if that finishes it.</summary>
    public bool Count(int slot, int amount)
    {
        var (item, task) = UnderwayItemData[slot];
        if (item.UnlockState != BonusUnlockState.Normal) return false;
        var before = GetBonusUnlockValue(task.type, slot);
        var after = task.type switch
        {
            // A streak counts only when it is long enough, and a score only if it is the best of the day. An undo tells by how much that had risen.
            SumContinueClearCount => amount >= task.num ? task.num : before,
            ClassicAttainScore when amount >= 0 => Math.Max(before, amount),
            _ => Math.Max(before + amount, 0),
        };
        if (after != before) high.BonusRecord[CalculateBonusKey(task.type, slot)] = after;
        if (after < task.num) return false;
        item.UnlockState = BonusUnlockState.Ready;
        return true;
    }

    /// <summary>What is counted within a round begins anew with the next one. What was finished stays so.</summary>
    public void BeginRound()
    {
        for (var slot = 0; slot < UnderwayItemData.Count; slot++)
        {
            var (item, type) = (UnderwayItemData[slot].ItemData, UnderwayItemData[slot].UnlockType);
            if (item.UnlockState == BonusUnlockState.Normal && type is (RoundClearCount or RoundComboCount or RoundPlaceBlockGroupCount or RoundUnlockGrayBlockCount))
                high.BonusRecord.Remove(CalculateBonusKey(type, slot));
        }
    }

    /// <summary>Of two with the same id the first one holds.</summary>
    private static Dictionary<int, T> ById<T>(IEnumerable<T> all, Func<T, int> id) => all.DistinctBy(id).ToDictionary(id);

    /// <summary>Levels before them are gone. Each takes along what is kept by its place.</summary>
    private void MoveUp(List<BonusItemData> items)
    {
        var (counted, alerts) = (high.BonusRecord, high.bonusListPopShow);
        (high._BonusItemDatas, high.BonusRecord, high.bonusListPopShow) = (items, [], []);
        for (var place = 0; place < items.Count; place++)
        {
            var (item, type) = (items[place], DicUnlockDatas[items[place].unlockDataId].type);
            if (counted.TryGetValue(CalculateBonusKey(type, item.index - 1), out var count)) high.BonusRecord[CalculateBonusKey(type, place)] = count;
            high.bonusListPopShow.Add(alerts.ElementAtOrDefault(item.index - 1));
            (item.index, item.itemName) = (place + 1, $"level{place + 1}");
        }
    }

    private void Add(int place, HashSet<BonusUnlockType> used)
    {
        var degree = Any(design.levelDegree[place]);
        var taskDegree = Any(design.unLockDegree[Math.Min(place, design.unLockDegree.Count - 1)]);
        if (!levels.Has(degree) || !tasks.Has(taskDegree))
        {
            IsPossible = false;
            return;
        }

        var level = levels.Draw(degree, pool => random.Next(pool.Count));
        var task = tasks.Draw(taskDegree, pool => ChooseTask(pool, used));
        used.Add(task.type);
        high._BonusItemDatas.Add(new()
        {
            index = place + 1,
            itemName = $"level{place + 1}",
            levelDataId = level.id,
            unlockDataId = task.id,
            UnlockState = task.type == None ? BonusUnlockState.Ready : BonusUnlockState.Normal,
        });
        high.bonusListPopShow.Add(task.type == None);
    }

    private int Any(IReadOnlyList<int> degrees) => degrees[random.Next(degrees.Count)];

    private int ChooseTask(IReadOnlyList<BonusUnlockData> pool, HashSet<BonusUnlockType> used)
    {
        var place = 0;
        for (var tries = 0; tries < triesForGoodTask; tries++)
        {
            place = random.Next(pool.Count);
            if (IsGood(pool[place], used)) return place;
        }

        for (var tries = 0; tries < triesForOtherTask; tries++)
        {
            place = random.Next(pool.Count);
            if (!used.Contains(pool[place].type)) break;
        }

        return place;
    }

    private bool IsGood(BonusUnlockData task, HashSet<BonusUnlockType> used) =>
        !used.Contains(task.type)
        && !partners.Any(pair => (pair.Item1 == task.type && used.Contains(pair.Item2)) || (pair.Item2 == task.type && used.Contains(pair.Item1)))
        && (task.type != JourneyRoundCount || JourneyLevelsLeft() >= task.num);

    private void Pair()
    {
        UnderwayItemData = [.. high._BonusItemDatas.Select(item => new CurrentBonusItemData(item, DicUnlockDatas[item.unlockDataId]))];
        while (high.bonusListPopShow.Count < high._BonusItemDatas.Count) high.bonusListPopShow.Add(false);
        foreach (var item in high._BonusItemDatas) SendBonusEvents.UnlockingLevel(item.index);
    }
}
