using System.Diagnostics;
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Korvane.Utility.Json;
using KVNetwork.Configuration;
using KVNetwork.Internal;
using KVNetwork.Resources;
using static KVNetwork.KVNetworkEvent;

namespace KVNetwork.Job;

/// <summary>
/// One request from its turn in the <see cref="JobQueue"/> to its answer. What goes into a file can be cut short anywhere
/// and goes on at the next try; the file itself changes only once all has come.
/// </summary>
public sealed class DataTransfer
{
    /// <summary>With so many bytes a server earns all its time again. One that only drips would hold the line for weeks.</summary>
    private const int Lively = 16 << 10;

    private readonly TaskCompletionSource<KVHttpResponse> answered = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource cancelled = new();
    private readonly string url;
    private readonly Func<HttpRequestMessage> makeRequest;
    private readonly HttpConfiguration configuration;
    private readonly RequestType type;
    private readonly PartialFile? file;
    private readonly IProgress<(long Downloaded, long Length)>? progress;
    private volatile bool isRunning;
    private long lastAction = Stopwatch.GetTimestamp();

    /// <param name="makeRequest">Called for each time that something is sent, since a request can be sent only once.</param>
    /// <param name="isLocal">The answer goes into the file of that name. Else the name is only that of the transfer.</param>
    internal DataTransfer(string url, Func<HttpRequestMessage> makeRequest, string fileName, bool isLocal, RequestType type, string? topic,
        HttpConfiguration configuration, IProgress<(long Downloaded, long Length)>? progress)
    {
        (this.url, this.makeRequest, this.type, this.configuration, this.progress) = (url, makeRequest, type, configuration, progress);
        FileName = fileName;
        Topic = string.IsNullOrEmpty(topic) ? "NULL" : topic;
        file = isLocal ? new PartialFile(fileName) : null;
    }

    /// <summary>Texts that come are written to the log.</summary>
    public bool OpenLog { get; set; } = true;

    public long MostBytes { get; set; } = HttpClients.MostBytes;

    public string Topic { get; }

    public string FileName { get; }

    /// <summary>All tries share the time.</summary>
    private TimeSpan Patience => configuration.Timeout / configuration.MaxRetries;

    internal TimeSpan SilentFor => Stopwatch.GetElapsedTime(Interlocked.Read(ref lastAction));

    /// <summary>Never fails: what goes wrong is told by the answer.</summary>
    public Task<KVHttpResponse> SendAsync()
    {
        if (JobQueue.GetInstance().TryRunning(this)) Run();
        return answered.Task;
    }

    public void Cancel()
    {
        cancelled.Cancel();

        // One that runs has its file open, and the next of the topic waits until it is closed.
        if (!isRunning) End(new((int)ResponseCode.ErrorCancel, "download cancelled"));
    }

    public override string ToString() => $"fileName = {FileName}, topic = {Topic}, type = {(int)type}, Uri = {(cancelled.IsCancellationRequested ? "cancelled" : url)}";

    /// <summary>Its turn has come. Files are written and read on other threads than the game's.</summary>
    internal void Run()
    {
        isRunning = true;
        Touch();
        _ = Task.Run(async () =>
        {
            var started = Stopwatch.GetTimestamp();
            var response = await Try();
            response.SetTiming(Stopwatch.GetElapsedTime(started));
            End(response);
        });
    }

    private void End(KVHttpResponse response)
    {
        JobQueue.GetInstance().Finish(this);
        answered.TrySetResult(response);
    }

    /// <summary>The server is alive, and has all its time again for what comes next.</summary>
    private void Hear(CancellationTokenSource patience)
    {
        Touch();
        if (!NetworkGlobalConfig.StreamingTimeoutEnabled) patience.CancelAfter(Patience);
    }

    private void Touch() => Interlocked.Exchange(ref lastAction, Stopwatch.GetTimestamp());

    private async Task<KVHttpResponse> Try()
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancelled.Token);
        KVHttpResponse response;
        try
        {
            response = await Exchange(file?.Resume() ?? 0, patience);
        }
        catch (OperationCanceledException exception)
        {
            response = cancelled.IsCancellationRequested ? new((int)ResponseCode.ErrorCancel, "download cancelled")
                : patience.IsCancellationRequested ? new((int)ResponseCode.Timeout, "response is null, State is TimedOut")
                : new((int)ResponseCode.RequestTimeout, exception.Message);
        }
        catch (Exception exception)
        {
            response = new((int)ResponseCode.ErrorOnError, exception.Message);
        }

        if (!response.IsSuccess) KVHttpManager.NetLog.Error($"http error,url:{url}, message is {response.Message}");
        return response;
    }

    /// <param name="first">The byte to go on with, -1 to ask only whether the finished file is still the server's, none for all without a range.</param>
    private async Task<KVHttpResponse> Exchange(long? first, CancellationTokenSource patience)
    {
        patience.CancelAfter(Patience);
        using var request = makeRequest();
        if (first is not null) request.Headers.Range = first < 0 ? new RangeHeaderValue(0, 1) : new RangeHeaderValue(first, null);
        if (configuration.DisableCache) request.Headers.CacheControl = new() { NoCache = true };

        // The start of the game looks at all types, and one that awaits the answer itself would load the HTTP library then.
        var sending = HttpClients.For(configuration.ConnectionTimeout).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token);
        await (Task)sending;
        using var answer = sending.Result;
        Hear(patience);

        var isPart = answer.StatusCode == HttpStatusCode.PartialContent;
        var range = isPart ? answer.Content.Headers.ContentRange : null;
        var total = isPart ? range?.Length : answer.Content.Headers.ContentLength;
        var tag = answer.Headers.TryGetValues("ETag", out var tags) ? tags.First() : "";
        if (first < 0 && answer.IsSuccessStatusCode && (tag == file!.Tag || (isPart && tag.Length == 0)) && (total ?? file.TargetLength) == file.TargetLength)
            return await Success(answer, range, []);

        // The server has another file by now, or gives another part of it than was asked for.
        var isOther = isPart && (first < 0 || range?.From != (first ?? 0) || (first > 0 && tag.Length > 0 && tag != file!.Tag));
        if (first is not null && (isOther || answer.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable))
        {
            file?.Discard();
            answer.Dispose();
            return await Exchange(null, patience);
        }

        if (!answer.IsSuccessStatusCode) return Refused(answer);
        if (isOther) return new(-1, $"the server gives a part from {range?.From} that nobody asked for");

        var skipped = isPart ? first ?? 0 : 0;
        Stream target = file is null ? new MemoryStream() : skipped > 0 ? file.Append() : file.Begin(tag);
        long received;
        await using (target)
        {
            await Copy(answer.Content, target, skipped, patience);
            received = target.Length;
        }

        if (received > MostBytes || (total > 0 && received != total))
        {
            file?.Discard();
            return new(-1, $"{Path.GetFileName(FileName)} download size error, the length of response data is {total ?? MostBytes}, but the size of download is {received}");
        }

        file?.Finish();
        return await Success(answer, range, (target as MemoryStream)?.ToArray() ?? []);
    }

    private async Task Copy(HttpContent content, Stream target, long skipped, CancellationTokenSource patience)
    {
        var buffer = new byte[configuration.StreamFragmentSize];
        var left = content.Headers.ContentLength ?? 0;
        long downloaded = 0, heard = 0;
        await using var source = await content.ReadAsStreamAsync(patience.Token);
        while (skipped + downloaded <= MostBytes && await source.ReadAsync(buffer, patience.Token) is var count and > 0)
        {
            await target.WriteAsync(buffer.AsMemory(0, count), patience.Token);
            downloaded += count;
            Touch();
            if (downloaded - heard >= Lively)
            {
                heard = downloaded;
                Hear(patience);
            }

            // Those who listen count bytes from one.
            progress?.Report((skipped + 1 + downloaded, skipped + 1 + left));
        }
    }

    private async Task<KVHttpResponse> Success(HttpResponseMessage answer, ContentRangeHeaderValue? range, byte[] body)
    {
        try
        {
            var data = answer.RequestMessage!.Method == HttpMethod.Post ? Posted(body) : await Load(answer, body);
            if (OpenLog && type == RequestType.REQUEST_TEXT) KVHttpManager.NetLog.Log($"http response url:{url},data:{data}");
            return new((int)ResponseCode.OK, data, answer.ReasonPhrase ?? "") { ContentLength = range?.Length ?? 0 };
        }
        catch (Exception exception)
        {
            return new(-1, exception.Message);
        }
    }

    private async Task<object?> Load(HttpResponseMessage answer, byte[] body) => type switch
    {
        RequestType.REQUEST_DEFAULT => FileName,
        RequestType.REQUEST_TEXT => file is null ? new StreamReader(new MemoryStream(body)).ReadToEnd() : await File.ReadAllTextAsync(FileName),
        RequestType.REQUEST_FILE => file is null ? null : File.OpenRead(FileName),
        RequestType.REQUEST_PICTURE => await new TextureInstance(FileName, body).InstanceData(),
        RequestType.REQUEST_Binary => await new ByteArrayInstance(FileName, body).InstanceData(),
        RequestType.REQUEST_Bundle => await LoadBundle(answer),
        _ => null,
    };

    private async Task<KVAssetBundle> LoadBundle(HttpResponseMessage answer)
    {
        var bundle = await new AssetBundleInstance(FileName, file?.Tag ?? "").InstanceData();
        if (string.IsNullOrEmpty(bundle.Error)) return bundle;
        var detail = file?.Detail ?? "src or dest is null";
        throw new InvalidDataException($"decodeData error:{bundle.Error}, response code:{(int)answer.StatusCode}, response message:{answer.ReasonPhrase}, rename detail:{detail}");
    }

    private object? Posted(byte[] body)
    {
        if (type == RequestType.REQUEST_TEXT) return Encoding.UTF8.GetString(body);
        if (type is not RequestType.REQUEST_ProtoBuf and <= RequestType.REQUEST_CUSTOM_BASELINE) return body;
        var frames = ResponseCache.GetInstance.Parse(body, true);
        return frames.Count > 0 ? ResponseHandlerManager.HandleResponse(frames[0]) : body;
    }

    private static KVHttpResponse Refused(HttpResponseMessage answer)
    {
        var message = answer.ReasonPhrase ?? "";
        var request = answer.RequestMessage!;
        if (message.Length == 0 && answer.StatusCode == HttpStatusCode.Forbidden && request.Method == HttpMethod.Post)
        {
            // Only the names of what was sent: a value may be a secret, and messages end in logs.
            var sent = string.Join(' ', request.Headers.Select(static header => header.Key));
            var got = answer.Headers.ToDictionary(static header => header.Key, static header => (object?)string.Join(", ", header.Value));
            message = $"serverIP-{request.RequestUri!.Host} req-{sent},res-{KorvaneJson.Serialize(got)}";
        }

        return new((int)answer.StatusCode, message);
    }
}
