/*
 * Holds one server message from raw bytes to decoded payload. ResponseHandler.HandleResponse
 * decodes the bytes and passes the result to SetDecodeData, which takes code, error and request id
 * from the envelope's meta and keeps only its data. That must come first: the request id set there
 * finds the waiter, whose start time then goes to SetRequestTime.
 */
using System.Globalization;
using System.Text;
using Korvane.Utility.Json;
using Korvane.Utility.Log;

namespace KVNetwork;

/// <summary>
/// What a game server has sent. In JSON it lies in an envelope: {"meta": {"code": 0, "request_id": "…"}, "data": …}.
/// </summary>
public class Response(int requestType, int code, byte[]? rawData = null)
{
    private const string MESSAGE_META = "meta";
    private const string MESSAGE_DATA = "data";
    /// <summary>
    /// Taken at construction, so NetDuration leaves out decoding. The start time must be local as
    /// well, since subtracting ignores the kind.
    /// </summary>
    private readonly DateTime receiveTime = DateTime.Now;
    private object? decodeResult;

    /// <summary>Tells the server that a message has come which it would else send again.</summary>
    public static Action<int, string>? AckDelegate { get; set; }

    public int Type { get; } = requestType;

    public int Code { get; private set; } = code;

    public byte[]? Data { get; private set; } = rawData;

    public string Error { get; private set; } = "";

    public string RequestId { get; private set; } = "";

    /// <summary>Milliseconds from the question to the answer.</summary>
    public double NetDuration { get; private set; }

    public bool IsSuccess => Code == 200;

    public virtual string Message => Error;

    public Dictionary<string, object?>? JsonData => decodeResult as Dictionary<string, object?>;

    public string? StringData => decodeResult as string;

    public Response SetError(string text)
    {
        Error = text;
        return this;
    }

    public void SetData(byte[]? bytes) => Data = bytes;

    public void SetDecodeData(object? value)
    {
        decodeResult = value;
        if (value is Dictionary<string, object?> envelope)
        {
            HandleMeta(envelope.GetValueOrDefault(MESSAGE_META) as Dictionary<string, object?>);
            // Without a data key the whole envelope stays as the payload; a data of null makes the
            // payload null.
            if (envelope.TryGetValue(MESSAGE_DATA, out var content)) decodeResult = content;
        }

        // Tests the decoder's result, not the unwrapped content, so an envelope whose data is null
        // keeps the error from its meta.
        if (value is null && !IsSuccess) Error = Data is null ? "data is null" : Encoding.UTF8.GetString(Data);
    }

    public void SetRequestTime(DateTime start)
    {
        NetDuration = (receiveTime - start).TotalMilliseconds;
        Logger.GlobalLogger.Log(string.Create(CultureInfo.InvariantCulture, $"SocketTime socket cmd:{Type}, {NetDuration}"));
        // Written into the payload itself, so the completion callback sees it, but InfoMessage was
        // logged before.
        if (JsonData is { } map) map["SocketNetDuration"] = NetDuration;
    }

    public string InfoMessage()
    {
        // A dictionary's own text would be just its type name.
        var content = decodeResult is Dictionary<string, object?> ? KorvaneJson.Serialize(decodeResult) : decodeResult;
        return $"response cmd:{Type}, code :{Code}, requestId:{RequestId}{(Error.Length == 0 ? $"data:{content}" : $"Error:{Error}")}";
    }

    public void Ack(string id)
    {
        if (id.Length > 0) AckDelegate?.Invoke(Type, id);
    }

    public override string ToString() => $"code:{Code}, error:{Error}, data length:{Data?.Length ?? 0}";

    private void HandleMeta(Dictionary<string, object?>? meta)
    {
        if (meta is null) return;
        if (meta.TryGetValue("code", out var stated))
        {
            try
            {
                var code = Convert.ToInt32(stated, CultureInfo.InvariantCulture);
                // The envelope's 0 becomes 200, which IsSuccess expects; 1001 stays 1001.
                Code = code == 0 ? 200 : code;
                if (!IsSuccess && meta.TryGetValue("error_message", out var message)) Error = $"{message}";
            }
            catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
            {
                // Code keeps its earlier value here, and the request id below is still read, so
                // the waiter can be found.
                Error = exception.ToString();
                Logger.GlobalLogger.LogException(exception);
            }
        }

        if (meta.TryGetValue("request_id", out var id)) RequestId = $"{id}";
    }
}
