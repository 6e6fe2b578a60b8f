using KVNetwork;
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>One request, and one call with its outcome, whatever that is.</summary>
internal static class CHttpUtils
{
    /// <summary>The text of the answer and its status, or a status below 100 and why there is no answer. Comes on another thread.</summary>
    public delegate void AsyRequetCallback(string respStr, int statusCode, Exception? webEx);

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(100);

    /// <summary>Ends after the callback, and never fails.</summary>
    public static Task HttpAsyncRequest(string url, string reqMethod, AsyRequetCallback callback, byte[]? postData = null) => Task.Run(async () =>
    {
        var (text, status, failure) = ("", 0, (Exception?)null);
        try
        {
            using var ending = Consent.Limit(patience);
            using var request = new HttpRequestMessage(HttpMethod.Parse(reqMethod), url);

            // The server's word for it, though what it gets is none.
            request.Content = new ByteArrayContent(postData ?? []) { Headers = { ContentType = new("application/json") } };

            (status, text) = await HttpClients.Exchange(request, patience, ending.Token);
        }
        catch (Exception exception)
        {
            (status, failure) = (0, exception);
        }

        callback(text, status, failure);
    });
}
