using HotFixTag;

namespace MiniGame;

public sealed partial class MiniGameStrategyManager
{
    /// <summary>Turns for each place, by its id.</summary>
    public IReadOnlyDictionary<int, int> SceneRewardDic =>
        StarsConsumingStrategy.story_sequence.Zip(StarsConsumingStrategy.reward_rotate_num).DistinctBy(static place => place.First).ToDictionary(static place => place.First, static place => place.Second);

    /// <summary>Where the settings want an invitation.</summary>
    public IReadOnlyList<string> PopPlace => Read("new_story_pop_up_strategy", builtInInvitation, static data => LitJsonTool.GetStringArrayValue(data, "place"));
}
