using System.Collections.Concurrent;
using System.Text;

namespace KVNetwork;

/// <summary>
/// Connections are shared by all who talk to servers. How long somebody waits for an answer is his own affair: a client
/// has no time-out but that for connecting.
/// </summary>
public static class HttpClients
{
    /// <summary>No text and no answer to a report is longer. A server that sends more is cut off.</summary>
    public const int MostBytes = 4 << 20;

    private static readonly ConcurrentDictionary<(TimeSpan ConnectionTimeout, bool KeepsLines), HttpClient> clients = [];

    /// <param name="keepsLines">
    /// A line to a server is used again. Servers hang up when they like, and what is posted in that very moment is lost: who sends
    /// only once needs a new line each time.
    /// </param>
    public static HttpClient For(TimeSpan connectionTimeout, bool keepsLines = true) => clients.GetOrAdd((connectionTimeout, keepsLines), static wish => new HttpClient(new SocketsHttpHandler
    {
        ConnectTimeout = wish.ConnectionTimeout,
        UseCookies = false,

        // A host may move to another address while the game runs for days.
        PooledConnectionLifetime = wish.KeepsLines ? TimeSpan.FromMinutes(5) : TimeSpan.Zero,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = MostBytes,
    });

    /// <summary>Nothing is fetched from or told to a server that anybody on the way could play. On this machine there is no way.</summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri is { Scheme: "http", IsLoopback: true });

    /// <summary>Sends a request and gives the status of the answer with its text. Fails if none comes.</summary>
    /// <inheritdoc cref="For"/>
    public static async Task<(int Status, string Text)> Exchange(HttpRequestMessage request, TimeSpan connectionTimeout, CancellationToken end, bool keepsLines = true)
    {
        // The start of the game looks at all types, and one that awaits the answer itself would load the HTTP library then.
        var sending = For(connectionTimeout, keepsLines).SendAsync(request, end);
        await (Task)sending;
        using var answer = sending.Result;
        return ((int)answer.StatusCode, Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync(end)));
    }

    /// <summary>
    /// Asks for a small text and waits, so it belongs on another thread. A server that refuses may still have something to say.
    /// </summary>
    public static string Read(string address, TimeSpan patience)
    {
        using var limit = new CancellationTokenSource(patience);
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        using var answer = For(patience).Send(request, limit.Token);
        using var text = new StreamReader(answer.Content.ReadAsStream(limit.Token), Encoding.ASCII);
        return text.ReadToEnd();
    }
}
