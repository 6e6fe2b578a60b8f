namespace Patio.Game;

/// <summary>Hears what a service for attribution finds out about the way on which the player came.</summary>
public sealed class KVAppsFlyer
{
    public void onConversionDataSuccess(string conversionData)
    {
        AttributionData.Add(conversionData);
        ids.IDs.Instance.onConversionDataSuccess(conversionData);
    }

    public void onAppOpenAttribution(string attributionData) => ids.IDs.Instance.onAppOpenAttribution(attributionData);

    public void onOpenStoreLinkGenerated(string link) => PlatformBridge.OpenURL(link);
}
