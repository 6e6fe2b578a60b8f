using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag;

/// <summary>How many jewels fill each gift box of Journey, and what is in it. The settings say it once, when the bar is made.</summary>
public sealed class TopProgressDataJewel
{
    private const string builtIn =
        """
        {"journey_gift_box_enabled":"false","rv_chance_first_show_box":2,"box_need_gems":[5,5,5,45,55,55],"reward_rotate_num":1,"multiple":[2,3,4,5]}
        """;

    private const int mostJewels = 10000;
    private const int mostTurns = 1000;

    public TopProgressDataJewel()
    {
        var text = PlatformBridge.GetStringToTestNow(GameConfig.JOURNEY_STRATEGY, "journey_gift_box_strategy", builtIn);
        (BoxNeedNums, RewardCount, StartMultiple, Multiple, HasPanel) = RemoteText.Read(nameof(TopProgressDataJewel), text, builtIn, static plan => (
            Needs(plan),
            Math.Clamp(LitJsonTool.GetIntValue(plan, "reward_rotate_num", 1), 1, mostTurns),
            LitJsonTool.GetIntValue(plan, "rv_chance_first_show_box", 2),
            ArrowLuckyDraw.Multipliers(plan, "multiple"),
            LitJsonTool.GetStringValue(plan, "panel", "on") == "on"));
    }

    /// <summary>Jewels for the first box, the second and so on. The last number holds for all that follow.</summary>
    public IReadOnlyList<int> BoxNeedNums { get; }

    /// <summary>Turns in a box.</summary>
    public int RewardCount { get; }

    /// <summary>From which box on a moment may multiply its turns.</summary>
    public int StartMultiple { get; }

    /// <summary>By how much a moment may multiply a box's turns.</summary>
    public IReadOnlyList<int> Multiple { get; }

    /// <summary>A full box opens a panel, where a moment may multiply the turns. Without it they come while the level goes on.</summary>
    public bool HasPanel { get; }

    public int NeedOf(int box) => BoxNeedNums[Math.Clamp(box, 0, BoxNeedNums.Count - 1)];

    private static List<int> Needs(JsonNode? plan)
    {
        var needs = LitJsonTool.GetIntArrayValue(plan, "box_need_gems");
        return needs.Count > 0 && needs.TrueForAll(static need => need is > 0 and <= mostJewels)
            ? needs
            : throw new FormatException("\"box_need_gems\" needs at least one number above 0");
    }
}
