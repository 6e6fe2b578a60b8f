using KVNetwork.Security;
using Patio.Game;

namespace KVNetwork.Configuration;

/// <summary>Switches of all requests.</summary>
public static class NetworkGlobalConfig
{
    static NetworkGlobalConfig() => StaticState.OnReset(() => (StreamingTimeoutEnabled, PostEncrypt, PostCommonData) = (false, null, null));

    /// <summary>The time-out holds for a whole download, and not only for its pauses.</summary>
    public static bool StreamingTimeoutEnabled { get; set; }

    /// <summary>Signs what is posted. Without it nothing is.</summary>
    public static IHttpPostEncrypt? PostEncrypt { get; set; }

    /// <summary>Adds what every post tells.</summary>
    public static Func<IDictionary<string, object?>, IDictionary<string, object?>>? PostCommonData { get; set; }
}
