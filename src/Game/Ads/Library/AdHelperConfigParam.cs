using Plugins;

namespace com.zudodovuve.data;

/// <summary>Where events go, and under which names networks know the game. An account that isn't set is empty.</summary>
/// <param name="Host">The server, as "https://ads.example". In test mode it is another one.</param>
public sealed record AdHelperConfigParam(string Host)
{
    /// <summary>The player's id in analytics, which may come late.</summary>
    public string AppInstanceId { get; init; } = "";

    /// <summary>The name of the file that keeps events, without its ending.</summary>
    public string DatabaseName { get; init; } = "adeventinfos";

    public string VerveAppName { get; init; } = "";

    public string MintegralAppId { get; init; } = "";

    /// <summary>The network of the engine's maker, as it stands in the names of ads.</summary>
    public string EngineNetwork { get; init; } = "";

    /// <summary>Under which slot bidders know each format.</summary>
    public IReadOnlyDictionary<AdType, string> AmazonSlotIds { get; init; } = new Dictionary<AdType, string>();

    public string GetAmazonSlotId(AdInfo ad) => AmazonSlotIds.GetValueOrDefault(ad.Type, "");
}
