using System.Collections.Concurrent;
using Korvane.Utility.AsyncOperation;
using Korvane.Utility.Log;
using KVNetwork.Decode;

namespace KVNetwork;

/// <summary>Decodes the answers to one command, and gives each to the one who waits for it.</summary>
public sealed class ResponseHandler(IDecode decoder, Action<Response>? onComplete)
{
    private readonly ConcurrentDictionary<string, AsyncCompletionHttp> awaiting = [];

    public AsyncCompletionHttp? GetAwaiter(string requestId)
    {
        if (requestId.Length == 0) return null;
        var awaiter = awaiting.GetOrAdd(requestId, static id => new AsyncCompletionHttp { Context = id });
        awaiter.OnCompleted += _ => awaiting.TryRemove(requestId, out var _);
        return awaiter;
    }

    public object? HandleResponse(Response response)
    {
        var value = decoder.Decode(response);
        response.SetDecodeData(value);
        KVHttpManager.NetLog.Log(response.InfoMessage());
        Find(response)?.Done(response);
        AwaitAsync.RunInMain(_ =>
        {
            try
            {
                onComplete?.Invoke(response);
            }
            catch (Exception exception)
            {
                Logger.GlobalLogger.LogException(exception);
            }
        }, null, sync: true);
        return value;
    }

    private AsyncCompletionHttp? Find(Response response)
    {
        if (response.RequestId.Length > 0)
        {
            if (awaiting.TryGetValue(response.RequestId, out var asked)) response.SetRequestTime(asked.StartTime);
            return asked;
        }

        // It doesn't say whom it is for. That is no question if only one waits.
        var all = awaiting.Values;
        if (all.Count > 0) Logger.GlobalLogger.Error($"response requestId is null, cmd:{response.Type}, code:{response.Code}, msg:{response.Message}");
        return all.Count == 1 ? all.Single() : null;
    }
}

public static class ResponseHandlerManager
{
    private static readonly ConcurrentDictionary<int, ResponseHandler> handlers = [];

    /// <summary>To be called on the game's thread: posts are answered on others, and have to find back.</summary>
    /// <param name="callback">Called on the game's thread with each answer, asked for or not.</param>
    public static void RegisterDecoder(int cmd, IDecode decoder, Action<Response>? callback)
    {
        AwaitAsync.InitContext();
        handlers[cmd] = new(decoder, callback);
    }

    public static void UnRegisterDecoder(int cmd) => handlers.TryRemove(cmd, out _);

    public static bool HasDecoder(int cmd) => handlers.ContainsKey(cmd);

    public static AsyncCompletionHttp? GetAwaiter(int cmd, string requestId) => handlers.GetValueOrDefault(cmd)?.GetAwaiter(requestId);

    public static object? HandleResponse(Response response)
    {
        try
        {
            return handlers.GetValueOrDefault(response.Type)?.HandleResponse(response);
        }
        catch (Exception exception)
        {
            KVHttpManager.NetLog.LogException(exception);
            return null;
        }
    }
}
