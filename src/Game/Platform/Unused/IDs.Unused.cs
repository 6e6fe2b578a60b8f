namespace ids;

public sealed partial class IDs
{
    /// <inheritdoc cref="AppsFlyerHelper.GetAttributionValue"/>
    public T GetAttributionValue<T>(string key, T def) where T : IParsable<T> => AppsFlyerHelper.GetAttributionValue(key, def);
}
