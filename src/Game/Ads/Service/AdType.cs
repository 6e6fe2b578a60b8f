/*
 * Tells the three kinds of ad apart throughout the ads code.
 */
namespace Plugins;

public enum AdType
{
    Banner = 0,
    Interstitial = 1,
    RewardVideo = 2,
}
