using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>Which configuration comes when: chapters that follow one another for ever, and special rounds in between.</summary>
public sealed class InsertRoundData(JsonNode? design)
{
    private readonly ChapterData[] chapters = [.. (design!["chapter"] as JsonArray ?? []).Select(chapter => new ChapterData(chapter))];
    private readonly CycleInsertRoundData[] cycles = [.. (design["cycle_insert"] as JsonArray ?? []).Select(cycle => new CycleInsertRoundData(cycle))];

    /// <summary>Empty when no chapter holds the round.</summary>
    /// <param name="counter">How far the player is, by what a span is counted by.</param>
    public string GetConfigName(Func<BaseRoundData.FType, int> counter)
    {
        if (chapters.Length == 0) return "";
        var last = chapters.Max(chapter => chapter.Range.To);
        return chapters.FirstOrDefault(chapter => chapter.Holds(Wrapped(chapter.type)))?.ConfigName ?? "";

        int Wrapped(BaseRoundData.FType type)
        {
            var count = counter(type);
            if (count <= last || last <= 0) return count;
            count %= last;
            return count == 0 && type == BaseRoundData.FType.LTRound ? last : count;
        }
    }

    /// <summary>Whether a special round is due now. It stays due until it is over; one that was missed is dropped.</summary>
    public bool CheckCondition(RecordData.LowFrequencyData low, Func<BaseRoundData.FType, int> counter, Random random)
    {
        if (cycles.Length == 0) return false;
        if (low.InsertRoundId.Item1 == -1) Schedule(low, counter, random);
        var now = counter((BaseRoundData.FType)low.InsertType);
        if (low.InsertRoundId.Item1 < now) low.InsertRoundId = (-1, "");
        return low.InsertRoundId.Item1 == now;
    }

    private void Schedule(RecordData.LowFrequencyData low, Func<BaseRoundData.FType, int> counter, Random random)
    {
        if (cycles.FirstOrDefault(cycle => cycle.Holds(counter(cycle.type))) is not { } cycle) return;
        low.InsertRoundId = (counter(cycle.type) + cycle.DrawInterval(random), cycle.GetConfigName(random));
        low.InsertType = (int)cycle.type;
    }
}
