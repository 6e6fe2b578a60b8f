/*
 * Keeps the latest chance name per placement, which LogAdChance records on the thread of reports
 * before its own event is built there.
 */
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>The last moment for an ad, by placement.</summary>
internal static class AdHeplerChanceUtils
{
    private static readonly Dictionary<string, string> chanceMap = [];

    static AdHeplerChanceUtils() => StaticState.OnReset(chanceMap.Clear);

    public static void RecordChance(string adChanceName, string key) => chanceMap[key] = adChanceName;

    public static string GetAdChance(string key) => chanceMap.GetValueOrDefault(key, "");
}
