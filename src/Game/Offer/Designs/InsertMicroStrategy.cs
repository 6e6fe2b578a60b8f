using System.Text.Json.Nodes;
using Patio.Game;
using Tools;

namespace HotFixTag.BaseDifficult;

/// <summary>Answers something that happened to the player with a few rounds of their own configurations.</summary>
public abstract class InsertMicroStrategy(JsonNode? data)
{
    private const int mostRounds = 100;

    private readonly int length = LitJsonTool.GetIntValue(LitJsonTool.GetJsonDataValue(data, "action"), "length") is <= mostRounds and var rounds
        ? rounds
        : throw new FormatException($"\"length\" is more than {mostRounds} rounds");

    private readonly List<string> names = LitJsonTool.GetStringArrayValue(LitJsonTool.GetJsonDataValue(data, "action"), "config");

    /// <summary>The conditions that a text has, in the order in which they are asked.</summary>
    public static IReadOnlyList<InsertMicroStrategy> ReadAll(JsonNode? strategies)
    {
        return
        [
            .. Read("returninguser", data => new ReturnInguser(data)),
            .. Read("first_of_the_day", data => new FirstOfTheDay(data)),
            .. Read("after_bestscore", data => new AfterBestscore(data)),
            .. Read("avgscore_by_level", data => new AvgScoreLevel(data)),
            .. Read("avgscore_by_best_score", data => new AvgScore(data)),
        ];

        IEnumerable<InsertMicroStrategy> Read(string key, Func<JsonNode, InsertMicroStrategy> create) =>
            strategies![key] is JsonObject data ? [create(data)] : [];
    }

    /// <summary>The names of the next rounds' configurations; none when the condition doesn't hold.</summary>
    public List<string> GetMicroStrategy(RoundState round, Random random) => names.Count > 0 && length > 0 && Holds(round)
        ? [.. Enumerable.Range(0, length).Select(_ => names[random.Next(names.Count)])]
        : [];

    protected abstract bool Holds(RoundState round);

    /// <summary>The mean of the latest scores, a whole number; none before there are enough of them.</summary>
    protected static int? Average(List<int> scores, int count) =>
        count > 0 && scores.Count >= count ? (int)(scores.TakeLast(count).Sum(score => (long)score) / count) : null;
}

/// <summary>The player was away for some days.</summary>
public sealed class ReturnInguser(JsonNode data) : InsertMicroStrategy(data)
{
    private readonly int DayCount = LitJsonTool.GetIntValue(data, "dayCount", 2);

    protected override bool Holds(RoundState round) =>
        round.High.lastRoundTime != DateTime.MinValue && TimeTools.DiffDays(round.High.lastRoundTime, round.Now.DateTime) >= DayCount;
}

/// <summary>No round has ended today yet.</summary>
public sealed class FirstOfTheDay(JsonNode data) : InsertMicroStrategy(data)
{
    /// <summary>From which day with the game on, and up to which; −1 for ever.</summary>
    private readonly List<int> Age_day = LitJsonTool.GetIntArrayValue(data, "age_day");

    protected override bool Holds(RoundState round)
    {
        var now = round.Now.DateTime;
        if (round.High.lastRoundTime.Date == now.Date) return false;
        var age = TimeTools.DiffDays(round.Low.firstOpenAppDateTime, now) + 1;
        return Age_day is not [var from, var to] || (age >= from && (to == -1 || age <= to));
    }
}

/// <summary>The last round brought a new best score.</summary>
public sealed class AfterBestscore(JsonNode data) : InsertMicroStrategy(data)
{
    private readonly int Start_round = LitJsonTool.GetIntValue(data, "start_round");

    protected override bool Holds(RoundState round) => round.High.newHightScore && round.Low.surverGameOverCout >= Start_round;
}

/// <summary>The latest rounds were poor.</summary>
public sealed class AvgScoreLevel(JsonNode data) : InsertMicroStrategy(data)
{
    private readonly int RoundCount = LitJsonTool.GetIntValue(data, "roundCount", 5);
    private readonly int LowerVlue = LitJsonTool.GetIntValue(data, "avgscore_absolute_value_lower_than");

    protected override bool Holds(RoundState round) => Average(round.High.scoreList, RoundCount) <= LowerVlue;
}

/// <summary>The latest rounds were poor for this player. Scores are kept by the older formula, so the best one must be, too.</summary>
public sealed class AvgScore(JsonNode data) : InsertMicroStrategy(data)
{
    private readonly int RoundCount = LitJsonTool.GetIntValue(data, "roundCount", 5);
    private readonly float Avg = LitJsonTool.GetFloatValue(data, "avgscore_divide_by_best_score_lower_than");

    protected override bool Holds(RoundState round) => Avg * round.High.oldBestScore > Average(round.High.scoreList, RoundCount);
}
