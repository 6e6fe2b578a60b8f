using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag;

/// <summary>Which trays carry a star, how many stars fill the bar, and what that is worth. The settings say it once, when the bar is made.</summary>
public sealed class TopProgressData
{
    private const int longestCycle = 10000;
    private const int mostStars = 50;
    private const int mostTurns = 1000;

    private readonly RoundState round;
    private readonly Func<string, string, string> settings;

    /// <summary>Trays after which a cycle begins anew.</summary>
    private readonly int stepLength;

    /// <summary>Trays of a round before the first cycle.</summary>
    private readonly int starRoundStep;

    /// <summary>The trays of a cycle that carry a star.</summary>
    private readonly HashSet<int> stars_step;

    /// <param name="settings">Gives the text of a setting, or the built-in one that it is handed.</param>
    public TopProgressData(RoundState round, Func<string, string, string> settings)
    {
        (this.round, this.settings) = (round, settings);
        (stepLength, var weights) = Read("distribute_stars", """{"distribute_stars": [5,0,1], "step_length": 50}""",
            static data => (LitJsonTool.GetIntWithin(data, "step_length", 1, longestCycle), Weights(data)));
        var starsPerCycle = Read("density_stars", """{"density_stars": 5}""", "density_stars", 0, longestCycle);
        starRoundStep = Read("firststar_round", """{"type": "step", "para": 5}""", "para", 0, int.MaxValue);
        (RewardCount, HasPanel) = Read("reward_box", """{"type": "rotate", "num":2}""", static data => (
            LitJsonTool.GetIntWithin(data, "num", 1, mostTurns),
            LitJsonTool.GetStringValue(data, "panel", "on") == "on"));
        var traysPerBar = Read("getbox", """{"type":"step","para":30}""", "para", 1, longestCycle);

        // A bar without steps would be full for ever, and never pay. Too many would lie on top of each other.
        ProgressCount = (int)Math.Clamp(Math.Ceiling(traysPerBar / (stepLength / (double)starsPerCycle)), 1, mostStars);
        stars_step = [.. Places(starsPerCycle, weights)];
    }

    /// <summary>Stars that fill the bar.</summary>
    public int ProgressCount { get; }

    /// <summary>Turns for a full bar.</summary>
    public int RewardCount { get; }

    /// <summary>A full bar opens a panel, where a moment may multiply the turns. Without it they come while the round goes on.</summary>
    public bool HasPanel { get; }

    /// <summary>Whether the tray that is dealt now carries a star. To be asked once for each tray, for it counts them.</summary>
    public bool CreateStarBlock()
    {
        var tray = round.High.placedBlock.Count / 3 - starRoundStep;
        if (tray < 0) return false;
        round.High.openboxStep++;
        return stars_step.Contains(tray % stepLength);
    }

    /// <summary>
    /// The cycle falls into as many parts as there are weights. Each gets its share of the stars, at equal distances. What a
    /// rounded share puts past the end of the cycle never comes.
    /// </summary>
    private IEnumerable<int> Places(int starsPerCycle, List<int> weights)
    {
        var sum = weights.Sum(weight => (long)weight);
        if (sum <= 0) yield break;
        var width = (int)Math.Ceiling(stepLength / (double)weights.Count);
        for (var part = 0; part < weights.Count; part++)
        {
            var stars = (int)Math.Ceiling(starsPerCycle / (double)sum * weights[part]);
            for (var star = 1; star <= stars; star++) yield return part * (width + 1) + star * (width / stars);
        }
    }

    private static List<int> Weights(JsonNode? data)
    {
        var weights = LitJsonTool.GetIntArrayValue(data, "distribute_stars");
        return weights.TrueForAll(weight => weight >= 0) ? weights : throw new FormatException("\"distribute_stars\" has a weight below 0");
    }

    private int Read(string key, string builtIn, string member, int least, int most) =>
        Read(key, builtIn, data => LitJsonTool.GetIntWithin(data, member, least, most));

    private T Read<T>(string key, string builtIn, Func<JsonNode?, T> read) =>
        RemoteText.Read(nameof(TopProgressData), settings(key, builtIn), builtIn, read);
}
