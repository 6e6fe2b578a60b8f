namespace Plugins;

/// <summary>What one network said when the service looked for an ad.</summary>
/// <param name="Network">Its name.</param>
/// <param name="Result">How it went.</param>
/// <param name="Latency">Milliseconds until it answered.</param>
/// <param name="AdapterVersion">Of what connects the service with it.</param>
/// <param name="Credentials">Under which names the game is known there, such as "placement_id".</param>
/// <param name="Error">Why it has none, if it says so.</param>
public sealed record NetworkAnswer(
    string Network,
    NetworkResult Result = NetworkResult.Loaded,
    long Latency = 0,
    string AdapterVersion = "",
    IReadOnlyDictionary<string, string>? Credentials = null,
    AdError? Error = null);

public enum NetworkResult
{
    /// <summary>One before it had an ad.</summary>
    NotAsked = 0,

    Loaded = 1,
    Failed = 2,
}

public sealed record AdError(AdErrorCode Code, string Message);

/// <summary>Reports name them; a code without a name is reported as its number.</summary>
public enum AdErrorCode
{
    Unspecified = -1,
    FullscreenAdAlreadyShowing = -23,
    FullscreenAdNotReady = -24,
    NetworkError = -1000,
    NetworkTimeout = -1001,
    NoNetwork = -1009,
    AdDisplayFailed = -4205,
    AdLoadFailed = -5001,
    NoActivity = -5601,
    DontKeepActivitiesEnabled = -5602,
    NoFill = 204,
}
