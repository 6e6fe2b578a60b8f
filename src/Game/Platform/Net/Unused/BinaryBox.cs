/*
 * Lies between the connections and InnerSerializer, and tells it whether bytes belong to the
 * websocket or to a post. KVSocketManager gives each binary message to ResponseCache.Parse and the
 * responses from it to ResponseWorker, which hands them to ResponseHandlerManager. The cache is
 * one shared object, and InnerSerializer clears it when a sign-up is serialized.
 */
namespace KVNetwork.Internal;

public static class BinaryBox
{
    public static byte[] Serialize(int requestType, byte[]? data, CMDType cmdType) =>
        InnerSerializer.GetInstance.Serialize(requestType, data, requestType == (int)KVNetworkEvent.RequestType.REQUEST_SIGN_UP, cmdType);

    /// <summary>
    /// Each post is a conversation of its own and so is signed whatever its type. A signed frame
    /// carries serial 0 and takes no number from the websocket's counters.
    /// </summary>
    public static byte[] SerializeHttpConnection(int requestType, byte[]? data, CMDType cmdType) =>
        InnerSerializer.GetInstance.Serialize(requestType, data, true, cmdType);

    /// <summary>Reads what has come over the websocket.</summary>
    /// <inheritdoc cref="InnerSerializer.Deserialize"/>
    public static int Deserialize(byte[] buffer, out List<Response> responses) => InnerSerializer.GetInstance.Deserialize(buffer, false, out responses);

    /// <summary>Reads the answer to a post.</summary>
    /// <inheritdoc cref="InnerSerializer.Deserialize"/>
    public static int DeserializeHttpResponse(byte[] buffer, out List<Response> responses) => InnerSerializer.GetInstance.Deserialize(buffer, true, out responses);
}

/// <summary>Keeps what is left of a websocket message until the rest of the frame comes.</summary>
public sealed class ResponseCache
{
    private byte[] held = [];

    public static ResponseCache GetInstance { get; } = new();

    public List<Response> Parse(byte[] data, bool httpConnection)
    {
        List<Response> responses;
        if (httpConnection)
        {
            BinaryBox.DeserializeHttpResponse(data, out responses);
            return responses;
        }

        // A message may end within a frame. If the length field says 16, the frame takes 22 bytes:
        // when 10 come first they are held and give no response, and the next 12 complete it.
        // After a broken frame the whole buffer counts as read, so nothing is held.
        byte[] buffer = [.. held, .. data];
        held = buffer[BinaryBox.Deserialize(buffer, out responses)..];
        return responses;
    }

    public void Clear() => held = [];
}

/// <summary>Hands out what has come. Heartbeats are for nobody.</summary>
public static class ResponseWorker
{
    public static void OnCMDProcess(IEnumerable<Response> responses)
    {
        foreach (var response in responses.Where(static response => response is not HeartResponse)) ResponseHandlerManager.HandleResponse(response);
    }

    /// <summary>
    /// A failure on this side takes the same way as an answer of the server.
    /// </summary>
    public static void ProcessError(ResponseCode code, int requestType, string error) => OnCMDProcess([new Response(requestType, (int)code).SetError(error)]);

    public static void InvalidData(int requestType) => ProcessError(ResponseCode.ErrorInvalidData, requestType, "input data error, serialize result is null!");

    public static void PreConfig(int requestType) => ProcessError(ResponseCode.ErrorNotConfigured, requestType, "websock is not init or aborted by server yet!");

    public static void PreOpen(int requestType) => ProcessError(ResponseCode.ErrorNotOpen, requestType, "websock is not open yet!");
}
