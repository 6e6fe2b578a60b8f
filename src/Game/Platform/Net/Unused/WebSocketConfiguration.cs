namespace KVNetwork.Configuration;

/// <param name="Host">The whole address, wss://…</param>
public sealed record WebSocketConfiguration(string? Host)
{
    public TimeSpan ConnectionTimeout { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>Seconds of game time between two tries.</summary>
    public float RetryInterval { get; init; } = 5;

    /// <summary>A line that is silent for so long gets a heartbeat.</summary>
    public TimeSpan PingInterval { get; init; } = TimeSpan.FromSeconds(15);

    /// <summary>Counts the first try, too.</summary>
    public int RetryCount { get; init; } = 3;
}
