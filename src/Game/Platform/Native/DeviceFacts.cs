namespace Patio.Game;

/// <summary>What the machine and the program are, as texts for reports. Nothing of it changes while the game runs.</summary>
public sealed record DeviceFacts
{
    /// <summary>Random, made at the first start: it tells two players apart and nothing about either.</summary>
    public required string DeviceId { get; init; }

    /// <summary>Under which advertisers know this player.</summary>
    public string AdvertisingId { get; init; } = "";

    /// <summary>Two capital letters, or empty.</summary>
    public string Country { get; init; } = "";

    /// <summary>"sim" or, on a computer always, "setting".</summary>
    public string CountrySource { get; init; } = "";

    /// <summary>Two small letters.</summary>
    public string Language { get; init; } = "en";

    public string PackageName { get; init; } = "";

    public string VersionName { get; init; } = "";

    public int VersionCode { get; init; }

    public string OsVersion { get; init; } = "";

    public string Brand { get; init; } = "";

    public string Model { get; init; } = "";
}
