using HotFixTag.Bonus;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>A day's level in the record: its board, its pieces and what is left to gather. Each month has another gem.</summary>
public sealed class DailyLevel(RecordData.HighFrequencyData high)
{
    private const int gemKinds = 6;

    /// <summary>From here on a number of the piece sequence holds a gem's board code × 100 and the shape.</summary>
    private const int firstWithGem = 500;

    /// <summary>All that was wanted is gathered.</summary>
    public bool IsMet => high.DailyNeedCollections.Count > 0 && Left <= 0;

    /// <summary>What is wanted. None before the first level.</summary>
    public DailyCollectType? Goal => high.DailyNeedCollections.Count > 0 ? high.DailyNeedCollections.Keys.First() : null;

    public int Left => high.DailyNeedCollections.Values.Sum();

    /// <summary>The gem of a month, by which the table's levels are dressed.</summary>
    /// <param name="first">The month with the first one.</param>
    public static DailyCollectType GemOf(DateTime day, DateTime first) =>
        DailyCollectType.collect_1 + Math.Abs((day.Year - first.Year) * 12 + day.Month - first.Month) % gemKinds;

    /// <summary>What a piece of the sequence is, and the board code of the gem that it brings; 0 for none.</summary>
    public static (int Shape, int Gem) Read(int piece) => piece < firstWithGem ? (piece, 0) : (piece % 100, piece / 100);

    /// <summary>Begins the level, unless it is the one that was left in the middle.</summary>
    public void Enter(DailyChallengeData level, DailyCollectType gem)
    {
        // The same level comes again after a year, maybe with another gem.
        var goal = level.Goal(gem);
        high.isNewDailyGame = level.level_id != high.lastDailyLevelId || high.dailyBottomArr.Count == 0 || !high.DailyNeedCollections.ContainsKey(goal);
        if (!high.isNewDailyGame) return;
        high.InitDailyData();
        (high.lastDailyLevelId, high.todayHasDone) = (level.level_id, false);
        high.DailyNeedCollections = new() { [goal] = level.level_goal[1] };
        var code = (int)gem * 100;
        high.dailyBottomArr = [.. level.block_init.Select(piece => piece <= DailyChallengeData.Gem ? piece : piece - DailyChallengeData.Gem + code + 10_000)];
        foreach (var (x, y, cell) in LevelCells.Read(level.level_init.Select(cell => cell < DailyChallengeData.Gem ? cell : cell - DailyChallengeData.Gem + code)))
            high.dailyChalengeChessData[x, y] = cell;
    }

    /// <summary>A cell with that code was cleared.</summary>
    public void Collect(int code)
    {
        // All that lay there counts as a tile, but not what the player lays down himself.
        var kind = Goal == DailyCollectType.tiles && code != LevelGoal.Filler ? DailyCollectType.tiles : (DailyCollectType)(code - 100);
        if (high.DailyNeedCollections.TryGetValue(kind, out var left) && left > 0) high.DailyNeedCollections[kind] = left - 1;
    }
}
