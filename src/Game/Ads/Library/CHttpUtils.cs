using System.Net.Http.Headers;
using KVNetwork;
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>One request, and one call with its outcome, whatever that is.</summary>
public static class CHttpUtils
{
    /// <summary>
    /// The text of the answer and its status. Or 0 and why there is no answer; or −1 and, as the text, why nobody could be asked.
    /// Comes on another thread.
    /// </summary>
    public delegate void AsyRequetCallback(string respStr, int statusCode, Exception? webEx);

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(100);

    /// <summary>Ends after the callback, and never fails.</summary>
    /// <param name="useUA">Introduces the game as the browser of a phone.</param>
    /// <param name="headers">Replace those that it would send by itself.</param>
    /// <param name="postData">Only a POST has something to say.</param>
    public static Task HttpAsyncRequest(
        string url, string reqMethod, AsyRequetCallback callback, bool useUA = false, IReadOnlyDictionary<string, string>? headers = null, byte[]? postData = null) => Task.Run(async () =>
    {
        const int notBegun = -1;
        var (text, status, failure) = ("", notBegun, (Exception?)null);
        try
        {
            using var ending = Consent.Limit(patience);
            using var request = new HttpRequestMessage(HttpMethod.Parse(reqMethod), new Uri(url));
            request.Content = new ByteArrayContent(request.Method == HttpMethod.Post ? postData ?? [] : []);

            // The server's word for it, though what it gets is none.
            Set(request, "Content-Type", "application/json");
            if (useUA) Set(request, "User-Agent", DeviceUtils.GetUserAgent());
            foreach (var (name, value) in headers ?? new Dictionary<string, string>()) Set(request, name, value);

            status = 0;
            (status, text) = await HttpClients.Exchange(request, patience, ending.Token);
        }
        catch (Exception exception)
        {
            if (status == notBegun) text = exception.Message;
            else failure = exception;
        }

        callback(text, status, failure);
    });

    private static void Set(HttpRequestMessage request, string name, string value)
    {
        HttpHeaders headers = name.StartsWith("Content-", StringComparison.OrdinalIgnoreCase) ? request.Content!.Headers : request.Headers;
        headers.Remove(name);
        headers.TryAddWithoutValidation(name, value);
    }
}
