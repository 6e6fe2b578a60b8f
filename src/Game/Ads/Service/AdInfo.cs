namespace Plugins;

/// <summary>What a service knows of an ad.</summary>
public sealed record AdInfo(AdType Type, string Unit)
{
    /// <summary>Who paid for it.</summary>
    public string NetworkName { get; init; } = "";

    /// <summary>In US dollars, for this one impression.</summary>
    public double Revenue { get; init; }

    /// <summary>When it happened, in Unix milliseconds.</summary>
    public long Time { get; init; }

    /// <summary>The same from one load to the next; the placement gives it.</summary>
    public string RequestId { get; init; } = "";

    /// <summary>One network goes by several names.</summary>
    public bool IsFromGoogle => Array.Exists(["admob", "google", "adx"], name => NetworkName.Contains(name, StringComparison.OrdinalIgnoreCase));
}
