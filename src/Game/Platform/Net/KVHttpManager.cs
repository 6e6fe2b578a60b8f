using System.Net.NetworkInformation;
using System.Security.Cryptography;
using System.Text;
using Korvane.Utility.Json;
using Korvane.Utility.Log;
using KVNetwork.Configuration;
using KVNetwork.Internal;
using KVNetwork.Job;
using static KVNetwork.KVNetworkEvent;

namespace KVNetwork;

/// <summary>The front door to servers: picks the configuration of a topic, and tries again as often as that allows.</summary>
public sealed class KVHttpManager
{
    internal static readonly Logger NetLog = new("KVNetworkManager");
    private static readonly KVHttpManager instance = new();

    private readonly List<DataTransfer> running = [];

    private KVHttpManager() { }

    public delegate void OnResponseFinish(int code, object? data, string message);

    public delegate void OnDownloadProgress(long downloaded, long downloadLength);

    public enum KVHTTPMethods : byte
    {
        Get = 0,
        Post = 1,
    }

    public static KVHttpManager GetInstance() => instance;

    /// <param name="fileName">Where the answer goes; empty to keep it in memory.</param>
    /// <param name="topic">Selects the configuration. Requests of one topic wait for each other, and so do those without.</param>
    /// <param name="info">What is posted: a map or a text. It goes out only when there is somebody to sign it.</param>
    /// <param name="progress">Called where the request was made from: on the game's thread, if that asks.</param>
    /// <param name="mostBytes">An answer that is longer is none, and nothing of it stays.</param>
    public async Task<KVHttpResponse> SendMessageAsync(RequestType requestType, string url, string? fileName = "", string? topic = "", object? info = null,
        OnDownloadProgress? progress = null, KVHTTPMethods method = KVHTTPMethods.Get, IReadOnlyDictionary<string, string>? headers = null, bool isSendLog = true,
        long mostBytes = HttpClients.MostBytes)
    {
        if (!new Uri(url).IsLoopback && !NetworkInterface.GetIsNetworkAvailable()) return KVHttpResponse.NetWorkCloseResponse;

        if (info is IDictionary<string, object?> map)
        {
            map.TryAdd("request_id", NetGUID.Generate());
            info = NetworkGlobalConfig.PostCommonData?.Invoke(map) ?? map;
        }

        if (isSendLog) Log(url, info, requestType, fileName);

        KVHttpResponse response;
        var left = HttpConfigurations.TryGet(topic).MaxRetries;
        do
        {
            var transfer = MakeDataTransfer(requestType, url, fileName, topic, info, progress, method, headers);
            (transfer.OpenLog, transfer.MostBytes) = (isSendLog, mostBytes);
            response = await transfer.SendAsync();
            lock (running) running.Remove(transfer);
        }
        while (!response.IsSuccess && response.Code != (int)ResponseCode.ErrorCancel && --left > 0);

        return response;
    }

    /// <summary>For those who don't wait.</summary>
    public async void SendMessage(RequestType requestType, string url, string? fileName, string? topic, object? info, OnResponseFinish? responseFinish,
        OnDownloadProgress? progress = null, KVHTTPMethods method = KVHTTPMethods.Get, IReadOnlyDictionary<string, string>? headers = null)
    {
        try
        {
            var response = await SendMessageAsync(requestType, url, fileName, topic, info, progress, method, headers);
            responseFinish?.Invoke(response.Code, response.Data, response.Message);
        }
        catch (Exception exception)
        {
            NetLog.LogException(exception);
        }
    }

    /// <summary>Ends the transfer into that file, if there is one. What has come so far stays for the next try.</summary>
    public void Cancel(string path)
    {
        DataTransfer? transfer;
        lock (running) transfer = running.Find(candidate => candidate.FileName == path);
        transfer?.Cancel();
    }

    private static void Log(string url, object? info, RequestType requestType, string? fileName)
    {
        var head = info is IDictionary<string, object?> ? KorvaneJson.Serialize(info) : "";
        NetLog.Log($"http request url:{url}  head: {head}  requestType:{(int)requestType} fileName:{fileName}");
    }

    private DataTransfer MakeDataTransfer(RequestType requestType, string url, string? fileName, string? topic, object? info,
        OnDownloadProgress? progress, KVHTTPMethods method, IReadOnlyDictionary<string, string>? headers)
    {
        var isLocal = method == KVHTTPMethods.Get && !string.IsNullOrEmpty(fileName);
        var name = string.IsNullOrEmpty(fileName) ? Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(url))) : fileName;
        var configuration = HttpConfigurations.TryGet(topic);
        var told = progress is null ? null : new Progress<(long Downloaded, long Length)>(step => progress(step.Downloaded, step.Length));
        var transfer = new DataTransfer(url, MakeRequest, name, isLocal, requestType, topic, configuration, told);
        lock (running) running.Add(transfer);
        return transfer;

        HttpRequestMessage MakeRequest()
        {
            var request = new HttpRequestMessage(method == KVHTTPMethods.Post ? HttpMethod.Post : HttpMethod.Get, url);
            var text = info is IDictionary<string, object?> ? KorvaneJson.Serialize(info) : info as string;
            if (text is not null) NetworkGlobalConfig.PostEncrypt?.Encrypt(request, text, configuration.Compress);
            foreach (var (header, value) in headers ?? new Dictionary<string, string>()) request.Headers.TryAddWithoutValidation(header, value);
            return request;
        }
    }
}
