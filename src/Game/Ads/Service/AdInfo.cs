namespace Plugins;

/// <summary>What a service knows of an ad.</summary>
public sealed record AdInfo(AdType Type, string Unit)
{
    /// <summary>What the service calls the type.</summary>
    public string Format { get; init; } = Type switch { AdType.RewardVideo => "REWARDED", AdType.Interstitial => "INTER", _ => "BANNER" };

    /// <summary>The place in the game, as the service knows it.</summary>
    public string Placement { get; init; } = Type switch { AdType.RewardVideo => "RewardedVideo", AdType.Interstitial => "Interstitial", _ => "Banner" };

    /// <summary>Who paid for it.</summary>
    public string NetworkName { get; init; } = "";

    /// <summary>What the network calls the place.</summary>
    public string NetworkPlacement { get; init; } = "";

    /// <summary>Which picture or film it was.</summary>
    public string Creative { get; init; } = "";

    /// <summary>In US dollars, for this one impression; below 0 while nobody knows.</summary>
    public double Revenue { get; init; }

    /// <summary>The revenue as it can be added up: what nobody knows, or no ad can have earned, is nothing.</summary>
    public double Earned => Revenue is > 0 and < 1_000_000 ? Revenue : 0;

    /// <summary>How sure the revenue is, such as "exact" or "estimated".</summary>
    public string Precision { get; init; } = "";

    /// <summary>When it happened, in Unix milliseconds.</summary>
    public long Time { get; init; }

    /// <summary>Stays as it is from one load to the next; the placement gives it.</summary>
    public string RequestId { get; init; } = "";

    /// <summary>All networks that could have brought it, in the order in which they were asked. A load that failed has them, too.</summary>
    public IReadOnlyList<NetworkAnswer> Networks { get; init; } = [];

    /// <summary>One network goes by several names.</summary>
    public bool IsFromGoogle => Array.Exists(["admob", "google", "adx"], name => NetworkName.Contains(name, StringComparison.OrdinalIgnoreCase));
}
