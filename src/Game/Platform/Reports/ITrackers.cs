namespace Patio.Game;

/// <summary>Services of others that want to know where players come from and what they do. A computer has none of them.</summary>
public interface ITrackers
{
    /// <summary>What it finds out goes to <see cref="AttributionData"/>.</summary>
    void InitAppsFlyer(string key);

    void InitFlurry(string key);

    void InitFacebook();
}
