namespace com.zudodovuve.data;

internal static partial class EventParamUtils
{
    /// <param name="maxAdFormat">As the service that brings the ads calls it.</param>
    public static AdFormat GetAdFormat(string maxAdFormat) => maxAdFormat switch
    {
        "BANNER" => AdFormat.banner,
        "NATIVE" => AdFormat.native,
        "MREC" => AdFormat.mrec,
        "INTER" => AdFormat.interstitial,
        "REWARDED" => AdFormat.rewardedvideo,
        _ => AdFormat.splash,
    };
}
