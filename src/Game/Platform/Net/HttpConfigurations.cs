/*
 * Keeps a configuration per topic and gives a default to topics without one. KVHttpManager looks a
 * topic up once for the number of tries and again for each transfer, so a change can reach the
 * next try of a running request.
 */
using Patio.Game;

namespace KVNetwork.Configuration;

/// <summary>Which requests are treated differently, by their topic.</summary>
public static class HttpConfigurations
{
    private static readonly Dictionary<string, HttpConfiguration> configs = [];
    private static HttpConfiguration defaultConfiguration = new HttpConfiguration.ConfigBuilder().Build();

    static HttpConfigurations() => StaticState.OnReset(() =>
    {
        lock (configs) configs.Clear();
        defaultConfiguration = new HttpConfiguration.ConfigBuilder().Build();
    });

    public static void Add(string? key, HttpConfiguration? configuration)
    {
        if (string.IsNullOrEmpty(key) || configuration is null) return;
        lock (configs) configs[key] = configuration;
    }

    public static void SetDefaultConfig(HttpConfiguration? configuration) => defaultConfiguration = configuration ?? defaultConfiguration;

    public static HttpConfiguration TryGet(string? key)
    {
        // A null key becomes "", which Add refuses, so it gets the default.
        lock (configs) return configs.GetValueOrDefault(key ?? "", defaultConfiguration);
    }
}
