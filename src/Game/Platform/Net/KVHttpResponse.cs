namespace KVNetwork.Internal;

/// <summary>How a request ended, whatever happened to it.</summary>
public sealed class KVHttpResponse(int code, object? data, string message)
{
    /// <summary>Given to everybody who asks without a network.</summary>
    public static readonly KVHttpResponse NetWorkCloseResponse = new(-1, "Network not connected");

    public KVHttpResponse(int code, string message) : this(code, null, message) { }

    /// <summary>200 for success, what the server said else; one of <see cref="ResponseCode"/> or -1 if it never came to that.</summary>
    public int Code { get; private set; } = code;

    /// <summary>What the request type promises: a text, an open file.</summary>
    public object? Data { get; private set; } = data;

    public string Message { get; private set; } = message;

    /// <summary>How long the whole file is on the server; 0 if it didn't tell.</summary>
    public long ContentLength { get; internal set; }

    /// <summary>"FinishedIn" is how long the request took.</summary>
    public IReadOnlyDictionary<string, string>? Timing { get; private set; }

    public bool IsSuccess => Code == (int)ResponseCode.OK;

    public void SetData(object? value) => Data = value;

    public void SetMessage(string value) => Message = value;

    public void SetCode(int value) => Code = value;

    internal void SetTiming(TimeSpan span) => Timing = new Dictionary<string, string> { ["FinishedIn"] = span.ToString() };
}
