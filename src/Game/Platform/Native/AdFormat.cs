/*
 * Tells rewarded videos from interstitials; the default value is RewardVideo.
 */
namespace Patio.Game;

public enum AdFormat
{
    RewardVideo,
    Interstitial,
}
