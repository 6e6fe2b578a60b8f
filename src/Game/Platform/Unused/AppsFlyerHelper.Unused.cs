/*
 * Reads single values out of the attribution cache: parsed into the type the caller wants, with
 * his default when the text doesn't parse, or as plain text under a fixed key.
 */
using System.Globalization;
using HotFixTag;

namespace ids;

public static partial class AppsFlyerHelper
{
    /// <summary>Whatever attribution has told under this name.</summary>
    public static T GetAttributionValue<T>(string key, T def) where T : IParsable<T> =>
        T.TryParse(cache[key]?.Text(), CultureInfo.InvariantCulture, out var value) ? value : def;

    public static string Campaign => Text("campaign");

    public static string AdSetId => Text("adset_id");

    public static string Agency => Text("agency");

    public static string AfSiteId => Text("af_siteid");
}
