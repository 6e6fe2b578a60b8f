/*
 * Logs clicks on videos and their rewards with the entrance that the caller names; adsid is empty
 * without an AppLovin adapter or an id, and nothing is logged while Events is null.
 */
using Plugins;

namespace Patio.Game;

/// <summary>Videos, with the unit from which they came.</summary>
public sealed partial class EventDataManger
{
    public void RewardVideoClicked(string eventName) => ReportVideo("rewardvideoclicked", eventName);

    public void Rewardvideorewarded(string eventName) => ReportVideo("rewardvideorewarded", eventName);

    private static void ReportVideo(string name, string entrance) => Events?.Log(name, new
    {
        rewardvideoentrance = entrance,
        adsid = (PlatformBridge.Ads as AppLovinMediationAdapter)?.GetRewardId() ?? "",
    });
}
