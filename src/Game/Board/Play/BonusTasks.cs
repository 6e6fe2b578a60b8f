using System.Text.Json.Nodes;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>Tells the bonus tasks what happens in play. They decide whether anybody counts it.</summary>
public static class BonusTasks
{
    private const string toldSinceMove = "Undo.Tasks";

    /// <summary>What they have been told since the last classic move began.</summary>
    private static Dictionary<BonusUnlockType, int> Told
    {
        get => StoredSettings.Read(RecordData.KeyOfBoard(toldSinceMove), static text => Json.Parse(text)!.AsObject().ToDictionary(static told => Enum.Parse<BonusUnlockType>(told.Key), static told => (int)told.Value!)) ?? [];
        set => StoredSettings.SetWithRecords(RecordData.KeyOfBoard(toldSinceMove), new JsonObject(value.Select(static told => KeyValuePair.Create($"{told.Key}", (JsonNode?)told.Value))).ToJsonString());
    }

    /// <summary>An undo takes it back. What has nothing to do with moves, such as a moment that was watched, is told on the bus itself.</summary>
    public static void Count(BonusUnlockType type, int amount = 1)
    {
        var best = BestRound();
        Tell(type, amount);

        // Levels can't be undone, and find no such mark in the record.
        if (RecordData.hData is not { RevokePlaceTag: true }) return;
        var told = Told;

        // Of the day's best score an undo takes only by how much it has risen. A new day may have begun with less.
        told[type] = told.GetValueOrDefault(type) + (type == BonusUnlockType.ClassicAttainScore ? Math.Max(BestRound() - best, 0) : amount);
        Told = told;
    }

    /// <summary>A piece of a classic round or a daily level.</summary>
    public static void CountPlaced(RoundState round, Placement move)
    {
        if (IsAwaited(round)) round.High.unlockBonusBlockGroup++;
        Count(BonusUnlockType.RoundPlaceBlockGroupCount);
        Count(BonusUnlockType.TotalPlaceBlockGroupCount);
        if (move.Id != ShapeTable.LargeSquare) return;
        EventCenter.Broadcast(EventId.Use3x3BlockGroup);
        Count(BonusUnlockType.TotalUse3x3BlockCount);
    }

    /// <summary>A classic round is over. The level that opens with it tells how many it took.</summary>
    public static void CountRound(RoundState round)
    {
        if (IsAwaited(round)) round.High.unlockBonusItemRound++;
        Count(BonusUnlockType.TotalRoundCount);
    }

    /// <summary>The lines of a move there.</summary>
    public static void CountCleared(int lines)
    {
        Count(BonusUnlockType.TotalClearCount, lines);
        Count(BonusUnlockType.RoundClearCount, lines);
    }

    /// <summary>Another move of a classic round begins, or another day: what was counted before can't be taken back any more.</summary>
    public static void Settle() => Told = [];

    /// <summary>That move is taken back, and all that was counted since. What has finished a task stays.</summary>
    public static void TakeBack()
    {
        foreach (var (type, amount) in Told) Tell(type, -amount);
        Settle();
    }

    /// <summary>The player knows of bonus levels, and another one is still to open.</summary>
    private static bool IsAwaited(RoundState round) => round.High.BonusGuideState > 0 && round.Hooks.BonusTaskRuns();

    /// <summary>The score of the day's best round, as the tasks have it that want one. That may have been an earlier round.</summary>
    private static int BestRound() =>
        RecordData.hData?.BonusRecord.Where(static task => task.Key / 100 == (int)BonusUnlockType.ClassicAttainScore).Select(static task => task.Value).DefaultIfEmpty().Max() ?? 0;

    private static void Tell(BonusUnlockType type, int amount) => EventCenter.Broadcast(EventId.TriggerBonusStatisticalData, type, amount);
}
