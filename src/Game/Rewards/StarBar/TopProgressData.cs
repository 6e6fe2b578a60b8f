using Patio.Game;

namespace HotFixTag;

/// <summary>Which trays carry a star, how many stars fill the bar, and what that is worth. The settings say it once, when the bar is made.</summary>
public sealed class TopProgressData
{
    private readonly RoundState round;

    /// <summary>After how many trays the bar should be full.</summary>
    private readonly int _getBoxCondition = Read("getbox", """{"type":"step","para":30}""", "para");

    /// <summary>Stars in each cycle of trays.</summary>
    private readonly int _density_stars = Read("density_stars", """{"density_stars": 5}""", "density_stars");

    private readonly int stepLength = Read(Distribution.Key, Distribution.BuiltIn, "step_length");

    /// <summary>Trays of a round before the first cycle.</summary>
    private readonly int starRoundStep = Read("firststar_round", """{"type": "step", "para": 5}""", "para");

    /// <summary>The trays of a cycle that carry a star.</summary>
    private readonly HashSet<int> stars_step;

    public TopProgressData(RoundState round)
    {
        this.round = round;
        stars_step = [.. Places(ReadSetting(Distribution.Key, Distribution.BuiltIn, static data => LitJsonTool.GetIntArrayValue(data, "distribute_stars")))];

        // A bar without steps would be full for ever, and never pay.
        ProgressCount = Math.Max(1, (int)Math.Ceiling(_getBoxCondition / (stepLength / (double)_density_stars)));
    }

    /// <summary>Stars that fill the bar.</summary>
    public int ProgressCount { get; }

    /// <summary>Turns for a full bar.</summary>
    public int RewardCount { get; } = Read("reward_box", """{"type": "rotate", "num":2}""", "num");

    private static (string Key, string BuiltIn) Distribution => ("distribute_stars", """{"distribute_stars": [5,0,1], "step_length": 50}""");

    /// <summary>Whether the tray that is dealt now carries a star. To be asked once for each tray, for it counts them.</summary>
    public bool CreateStarBlock()
    {
        var tray = round.High.placedBlock.Count / 3 - starRoundStep;
        if (tray < 0) return false;
        round.High.openboxStep++;
        return stars_step.Contains(stepLength == 0 ? tray : tray % stepLength);
    }

    private static int Read(string key, string builtIn, string member) => ReadSetting(key, builtIn, data => LitJsonTool.GetIntValue(data, member));

    private static T ReadSetting<T>(string key, string builtIn, Func<System.Text.Json.Nodes.JsonNode?, T> read) =>
        RemoteText.Read(nameof(TopProgressData), PlatformBridge.GetStringToTestNow(GameConfig.TOP_PROGRESS_STAR, key, builtIn), builtIn, read);

    /// <summary>
    /// The cycle falls into as many parts as there are weights. Each gets its share of the stars, at equal distances. What a
    /// rounded share puts past the end of the cycle never comes.
    /// </summary>
    private IEnumerable<int> Places(List<int> weights)
    {
        var sum = weights.Sum();
        if (sum <= 0) yield break;
        var width = (int)Math.Ceiling(stepLength / (double)weights.Count);
        for (var part = 0; part < weights.Count; part++)
        {
            var stars = (int)Math.Ceiling(_density_stars / (double)sum * weights[part]);
            for (var star = 1; star <= stars; star++) yield return part * (width + 1) + star * (width / stars);
        }
    }
}
