/*
 * Hands out the player's ids, pairing several with an error code instead of throwing. Init must
 * come before GetCUID and GetGAID, which say NOT_INIT until then. Attribution values don't depend
 * on it: the two callbacks fill the static cache of AppsFlyerHelper, and the getters read from
 * there. A reset of StaticState puts a new Instance in place, which needs Init again.
 */
using Patio.Game;

namespace ids;

/// <summary>The player's ids, and what attribution knows about the way to the game.</summary>
public sealed partial class IDs
{
    private bool isInit;

    private IDs() { }

    public static IDs Instance { get; private set; } = new();

    static IDs() => StaticState.OnReset(() => Instance = new());

    public void Init() => isInit = true;

    public ((string Id, CUIDType Type) Player, IDsError Error) GetCUID() =>
        isInit ? ((PlatformBridge.GetCustomerUserId(), CUIDType.UUID), IDsError.NOT_ERR) : (("", CUIDType.NULL), IDsError.NOT_INIT);

    public (string Id, IDsError Error) GetGAID() => !isInit
        ? ("", IDsError.NOT_INIT)
        : PlatformBridge.Native.Device.AdvertisingId is { Length: > 0 } id ? (id, IDsError.NOT_ERR) : ("", IDsError.NOT_GOT);

    public void onConversionDataSuccess(string conversionData) => AppsFlyerHelper.UpdateCache(conversionData);

    /// <summary>
    /// Shares one cache with the conversion data, so for a key in both the later non-null value
    /// stays.
    /// </summary>
    public void onAppOpenAttribution(string attributionData) => AppsFlyerHelper.UpdateCache(attributionData);

    public (string Id, IDsError Error) GetAppsFlyerId() =>
        AppsFlyerHelper.AppsFlyerId is { Length: > 0 } id ? (id, IDsError.NOT_ERR) : ("", IDsError.AF_ERR);

    public string GetAFChannel() => AppsFlyerHelper.Channel;

    public string GetAFMediaSource() => AppsFlyerHelper.MediaSource;

    public string GetAFCampaignId() => AppsFlyerHelper.CampaignId;

    public string GetAFAdSet() => AppsFlyerHelper.AdSet;

    public long GetAFInstallTimeInMs() => AppsFlyerHelper.InstallTimeInMs;

    public string GetAFAccount() => AppsFlyerHelper.Account;

    public string GetAFAdId() => AppsFlyerHelper.AdId;
}
