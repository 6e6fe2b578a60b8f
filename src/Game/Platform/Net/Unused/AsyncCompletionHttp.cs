using Korvane.Utility.AsyncOperation;

namespace KVNetwork;

/// <summary>What was sent, for those who want to send it again.</summary>
/// <param name="Timeout">Seconds.</param>
public sealed record Request(int RequestType, byte[] RawData, int Timeout, string RequestId);

/// <summary>Ends with the answer to one message, or when its time is over.</summary>
/// <remarks>It names its interface again, so that who waits for several operations hears of an error of the server, too.</remarks>
public sealed class AsyncCompletionHttp : AsyncCompletionSource<Response>, IAwaiter
{
    /// <summary>Failed from the beginning: nobody would recognise an answer.</summary>
    public static new readonly AsyncCompletionHttp NullObject = MakeNull();

    /// <summary>The request that it waits for.</summary>
    public string Context { get; init; } = "";

    public DateTime StartTime { get; set; }

    public Request? Request { get; set; }

    public new string Error => !string.IsNullOrEmpty(base.Error) ? base.Error
        : Result is null ? $"req_id:{Context},error:Result is null"
        : Result.Error.Length > 0 ? $"req_id:{Context},error:{Result.Error}" : "";

    public bool IsSuccess => Result?.IsSuccess ?? false;

    public int ResponseCode => Result?.Code ?? 0;

    public AsyncCompletionHttp ResendAsync()
    {
        if (Request is null) return NullObject;
        KVHttpManager.NetLog.Log($"ResendAsync require cmd:{Request.RequestType} , RequestId {Request.RequestId}");
        return KVSocketManager.GetInstance().SendMessageInternalAsync(Request.RequestType, Request.RawData, Request.Timeout, Request.RequestId);
    }

    public override string ToString() => $"ResponseCode:{ResponseCode}, Error:{Error}";

    private static AsyncCompletionHttp MakeNull()
    {
        var none = new AsyncCompletionHttp();
        none.SetError("null");
        return none;
    }
}
