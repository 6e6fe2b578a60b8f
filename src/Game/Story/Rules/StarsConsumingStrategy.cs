using System.Text.Json.Nodes;
using HotFixTag;

namespace MiniGame;

/// <summary>What the story costs and gives.</summary>
public sealed record StarsConsumingStrategy
{
    public int initial_stars_num { get; init; }

    /// <summary>The ids of the places.</summary>
    public IReadOnlyList<int> story_sequence { get; init; } = [];

    /// <summary>Stars for each thing, a list for each place.</summary>
    public IReadOnlyList<IReadOnlyList<int>> unlock_need_stars { get; init; } = [];

    /// <summary>Turns for each place.</summary>
    public IReadOnlyList<int> reward_rotate_num { get; init; } = [];

    /// <param name="data">The text of the settings.</param>
    /// <param name="multiplier">Makes everything dearer or cheaper.</param>
    public static StarsConsumingStrategy Read(JsonNode? data, float multiplier)
    {
        var plan = LitJsonTool.GetJsonDataValue(data, "stars_consuming_strategy");
        return new()
        {
            initial_stars_num = Count(LitJsonTool.GetIntValue(plan, "initial_stars_num")),
            story_sequence = Numbers(plan?["story_sequence"] ?? JsonNode.Parse("[101, 102, 103, 104]")),
            unlock_need_stars =
            [
                .. (plan?["unlock_need_stars"] ?? JsonNode.Parse("[[0, 11, 11, 12, 13, 14], [0, 10, 20, 20, 30], [0, 20, 20, 40, 40, 40], [0, 40, 40, 40, 40, 40]]"))!
                    .AsArray().Select(place => Numbers(place).Select(stars => Count((int)MathF.Round(multiplier * stars))).ToArray()),
            ],
            reward_rotate_num = Numbers(plan?["reward_rotate_num"] ?? JsonNode.Parse("[1, 2, 3, 4]")),
        };
    }

    private static int[] Numbers(JsonNode? list) => [.. list!.AsArray().Select(static item => Count(int.Parse(item.Text(), System.Globalization.CultureInfo.InvariantCulture)))];

    /// <summary>A price below zero would pay whoever buys.</summary>
    private static int Count(int number) => number >= 0 ? number : throw new FormatException($"{number} is no number of things");
}
