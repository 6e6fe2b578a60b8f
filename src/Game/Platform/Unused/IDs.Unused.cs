/*
 * Passes questions about attribution on to AppsFlyerHelper, and answers the two asynchronous ones
 * through the stage. GetCUID and GetGAID run inside the posted action and not at the call, so a
 * callback gets the id as it is by then.
 */
using Patio.Engine;

namespace ids;

public sealed partial class IDs
{
    /// <inheritdoc cref="AppsFlyerHelper.GetAttributionValue"/>
    public T GetAttributionValue<T>(string key, T def) where T : IParsable<T> => AppsFlyerHelper.GetAttributionValue(key, def);

    public bool IsInit() => isInit;

    /// <summary>The answer comes in a later frame.</summary>
    public void GetCUIDAsync(Callback<((string Id, CUIDType Type) Player, IDsError Error)> callback) =>
        Stage.Current.Post(() => callback.OnComplete(GetCUID()));

    /// <inheritdoc cref="GetCUIDAsync"/>
    public void GetGAIDAsync(Callback<(string Id, IDsError Error)> callback) => Stage.Current.Post(() => callback.OnComplete(GetGAID()));

    public string GetAFCampaign() => AppsFlyerHelper.Campaign;

    public string GetAFAdSetId() => AppsFlyerHelper.AdSetId;

    public string GetAFAgency() => AppsFlyerHelper.Agency;

    public string GetAFSiteId() => AppsFlyerHelper.AfSiteId;
}
