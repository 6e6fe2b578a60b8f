using System.Globalization;
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace GameStrategyModule;

/// <summary>A fact of the player's last rounds that lets other rules take a round over.</summary>
public abstract class BaseSpecialStrategy
{
    private readonly int interval;
    private readonly int limit;

    /// <param name="usual">How often it may do so where nothing is said about it; −1 for always.</param>
    protected BaseSpecialStrategy(JsonObject text, string key, int usual)
    {
        Wanted = LitJsonTool.GetIntValue(text, key, -1);
        limit = LitJsonTool.GetIntValue(text, "max_use_count", usual);
        interval = text["min_interval"] is JsonArray { Count: 2 } rounds ? int.Parse(rounds[0].Text(), CultureInfo.InvariantCulture) : 0;
    }

    protected int Wanted { get; }

    /// <summary>None for a fact that nobody knows.</summary>
    public static BaseSpecialStrategy? CreateSpecialStrategy(JsonNode? condition) => condition switch
    {
        JsonObject text when text.ContainsKey("continuous_break_LT_best") => new continuous_break_LT_best(text),
        JsonObject text when text.ContainsKey("daily_round") => new daily_round(text),
        _ => null,
    };

    /// <summary>Whether it is so now. Whoever hears yes uses it: the record counts that.</summary>
    public abstract bool IsMatch(RecordData.HighFrequencyData record);

    /// <param name="rounds">How many have passed since it was used last.</param>
    protected bool IsFree(int rounds, int uses) => rounds >= interval && (limit == -1 || uses < limit);
}

/// <summary>So many rounds in a row had a new best score. Each board has its own, so their rounds are counted apart.</summary>
public sealed class continuous_break_LT_best(JsonObject text) : BaseSpecialStrategy(text, "continuous_break_LT_best", usual: 0)
{
    /// <summary>The uses are counted when the round is over.</summary>
    public override bool IsMatch(RecordData.HighFrequencyData record)
    {
        if (record.ContinuousBreakLTBest < Wanted || !IsFree(record.gameOverCount - record.LTBestpreviousGameCount, record.LTBestUserCount)) return false;
        record.LTBestpreviousGameCount = record.gameOverCount;
        return true;
    }
}

/// <summary>It is the day's first round, or that of another number.</summary>
public sealed class daily_round(JsonObject text) : BaseSpecialStrategy(text, "daily_round", usual: -1)
{
    public override bool IsMatch(RecordData.HighFrequencyData record)
    {
        if (record.CurrentRound + 1 != Wanted || !IsFree(record.sumCount - record.DailyRoundPreGameCount, record.DailyRoundUserCount)) return false;
        record.DailyRoundUserCount++;
        record.DailyRoundPreGameCount = record.sumCount;
        return true;
    }
}
