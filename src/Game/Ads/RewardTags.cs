/*
 * Maps the tag of a rewarded video to the notice that its answer sets off. Most entries raise an
 * event on the EventManager and pass on whether the reward was granted, so listeners hear of a
 * refusal too. The two bonus tags send a report instead, and only for a granted reward.
 */
using HotFixTag.Bonus;
using Patio.Game;

namespace Plugins;

/// <summary>
/// Who hears the answer to a rewarded video besides the one who asked for it. The tags are also the names under which
/// reports know what a video paid for.
/// </summary>
internal static class RewardTags
{
    /// <summary>
    /// Several tags may share one notice, as "collect_star" and "combo" do; its listeners get only
    /// the answer, not the tag.
    /// </summary>
    private static readonly Dictionary<string, Action<EventManager, bool>> notices = new()
    {
        ["freeprop"] = static (hub, granted) => hub.PostFreeRotateRewardSuccess(granted),
        ["blockset"] = static (hub, granted) => hub.PostBlockPackageRewardSuccess(granted),
        ["jigsawcoins"] = static (hub, granted) => hub.PostPuzzleOverRewardSuccess(granted),
        ["jigsawhint"] = static (hub, granted) => hub.PostPuzzleBottomHintRewardSuccess(granted),
        ["bonus_hint"] = static (hub, granted) => hub.PostCollectBonusHintSuccess(granted),
        ["bonus_box"] = static (_, granted) => ReportBonus(granted),
        ["bonus_game"] = static (_, granted) => ReportBonus(granted),
        ["collect_star"] = static (hub, granted) => hub.PostCollectstarSuccess(granted),
        ["combo"] = static (hub, granted) => hub.PostCollectstarSuccess(granted),
        ["journey_gift_box"] = static (hub, granted) => hub.PostCollectJewelSuccess(granted),
        ["journey_revive_endgame"] = static (hub, granted) => hub.PostJourneyReviveSuccess(granted),
        ["journey_revive_countdown"] = static (hub, granted) => hub.PostJourneyReviveSuccess(granted),
        ["journey_proactively_add"] = static (hub, granted) => hub.PostCollectRotateSuccess(granted),
        ["classic_proactively_add"] = static (hub, granted) => hub.PostCollectRotateSuccess(granted),
        ["story_multiply_rotate"] = static (hub, granted) => hub.PostCollectRotateSuccess(granted),
    };

    /// <summary>
    /// A tag without an entry is passed over silently. The lookup is exact, so "Combo" would not
    /// find "combo".
    /// </summary>
    public static void Tell(string tag, bool granted) => notices.GetValueOrDefault(tag)?.Invoke(EventManager.Instance, granted);

    private static void ReportBonus(bool granted)
    {
        if (granted) SendBonusEvents.SendRewardVideoBonus();
    }
}
