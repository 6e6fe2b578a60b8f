using Tools;

namespace com.zudodovuve.data;

/// <summary>What several kinds of events have in common.</summary>
internal static partial class EventParamUtils
{
    /// <summary>The first of them that stands anywhere in a network's name is what the server calls it. The engine maker's comes fourth.</summary>
    private static readonly string[] adNetworkNames =
    [
        "admob", "applovin", "facebook", "inmobi", "ironsource", "vungle", "tapjoy", "adcolony", "pubnative", "inneractive", "smaato", "amazon", "mintegral", "dfp",
    ];

    private const int EnginePlace = 3;

    /// <summary>Unix milliseconds.</summary>
    public static long GetCurrentTimestamp() => TimeTools.GetCurrentMSTime();

    /// <summary>The server knows one kind more than there are: nothing is a 6.</summary>
    public static uint GetEventType(EventName name) => (uint)(name < EventName.device_event ? name : name + 1);

    public static string ConvertNetworkName(string networkName)
    {
        var name = networkName.ToLowerInvariant();
        if (name.Length == 0) return "";
        var engine = AdHelper.ConfigParam?.EngineNetwork ?? "";
        for (var place = 0; place < adNetworkNames.Length; place++)
        {
            if (place == EnginePlace && engine.Length > 0 && Has(engine)) return engine;
            if (Has(adNetworkNames[place])) return adNetworkNames[place];
        }

        if (Has("verve")) return "pubnative";
        if (Has("fyber") || Has("dt exchange")) return "inneractive";
        if (Has("google ad manager")) return "dfp";
        return Has("liftoff monetize") ? "vungle" : name;

        bool Has(string part) => name.Contains(part, StringComparison.Ordinal);
    }
}
