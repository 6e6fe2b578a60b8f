/*
 * Keeps one websocket to a game server and sends commands over it. OpenSocketAsync connects, with
 * retries, and starts Listen, which reads until the line ends and passes whole messages to
 * ResponseCache and ResponseWorker. SendMessageInternal waits for the sign-up, then for its turn,
 * sends, and sets the next heartbeat. Listen, CloseAsync, OnError and a failed connect all report
 * the end of a line to Leave, where only the first call for a socket counts. The field webSocket
 * is null while no line is open or being opened, and isSign is done only between a successful
 * sign-up and the end of its line.
 */
using System.Net.WebSockets;
using System.Text;
using Korvane.Utility.AsyncOperation;
using Korvane.Utility.Json;
using KVNetwork.Configuration;
using KVNetwork.Decode;
using KVNetwork.Internal;
using static KVNetwork.KVNetworkEvent;

namespace KVNetwork;

/// <summary>
/// One line to a game server. After it is open the player has to sign up; what is sent before waits for that. To be used on
/// the game's thread, where the answers arrive, too.
/// </summary>
public sealed class KVSocketManager
{
    private const int Acknowledge = 22000;
    private static readonly TimeSpan closeTime = TimeSpan.FromSeconds(5);
    private static readonly KVSocketManager instance = new();

    private readonly SimpleAsyncOperation isSign = new();
    private readonly SemaphoreSlim sending = new(1);
    private ClientWebSocket? webSocket;
    private CancellationTokenSource? pingToken;
    private IAwaiter? retry;
    private WebSocketConfiguration configuration = new("");

    private KVSocketManager()
    {
        Response.AckDelegate = (type, id) => SendMessageAsyc(Acknowledge, new Dictionary<string, object?> { ["msgId"] = id, ["cmd"] = type }, 0);
        ResponseHandlerManager.RegisterDecoder((int)RequestType.REQUEST_SIGN_UP, new JsonDecode(), response =>
        {
            // Lets the waiting messages go. A refused sign-up leaves them waiting.
            if (response.IsSuccess) isSign.Done();
        });
    }

    public enum SocketStatus
    {
        Unknown = 0,
        Connecting = 1,
        Connected = 2,
        Error = 3,
        Disconnect = 4,
    }

    public SocketStatus Status { get; private set; }

    public Action<SocketStatus, string>? OnConnectionStateChange { get; set; }

    /// <summary>Changes are told only while it is set.</summary>
    public bool Background { get; set; }

    public bool IsOpen => webSocket?.State == WebSocketState.Open;

    public static KVSocketManager GetInstance() => instance;

    /// <summary>Tries as often as the configuration says, and fails with the last error. Who closes the line meanwhile gets none.</summary>
    public async IAwaiter OpenSocketAsync(WebSocketConfiguration settings)
    {
        if (Status == SocketStatus.Connecting) throw new InvalidOperationException("Status is connecting");
        AwaitAsync.InitContext();
        configuration = settings;
        // RetryCount counts all attempts: with 3, the first two failures lead to a pause and the
        // third is thrown. Only a failed connect leaves Status at Error; an empty host leaves it
        // at Connecting and a line closed meanwhile at Disconnect, so neither is tried again.
        for (var attempts = 1; ; attempts++)
        {
            Status = SocketStatus.Connecting;
            try
            {
                await InternalOpenSocket();
                Status = SocketStatus.Connected;
                return;
            }
            catch (Exception) when (Status == SocketStatus.Error && attempts < settings.RetryCount)
            {
                Status = SocketStatus.Connecting;
                retry = AwaitAsync.Delay(settings.RetryInterval);
            }
            catch (Exception)
            {
                if (Status == SocketStatus.Connecting) Status = SocketStatus.Error;
                throw;
            }

            // Between two attempts webSocket is null, so CloseAsync can do no more than cancel
            // this pause. The error left in retry shows that it did, and the end is told here
            // instead of by Leave.
            await retry;
            if (string.IsNullOrEmpty(retry.Error)) continue;
            ConnectionStateChange(SocketStatus.Disconnect, "");
            throw new OperationCanceledException(retry.Error);
        }
    }

    public async IAwaiter CloseAsync()
    {
        pingToken?.Cancel();
        retry?.Cancel();
        if (webSocket is not { } socket) return;
        try
        {
            // The server gets five seconds to answer the close. After that the wait is cancelled
            // and the socket aborted, and Leave follows in either case.
            using var patience = new CancellationTokenSource(closeTime);
            await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or InvalidOperationException)
        {
            socket.Abort();
        }

        Leave(socket, SocketStatus.Disconnect, "");
    }

    /// <summary>For those who don't wait until the line is closed. False if there was none.</summary>
    public bool Close()
    {
        // Looked at first, since CloseAsync may have cleared the field by the time it returns.
        var hadLine = webSocket is not null;
        _ = CloseAsync();
        return hadLine;
    }

    /// <param name="timeout">Seconds; 0 is for ever.</param>
    public AsyncCompletionHttp SendMessageAsyc(int requestType, IDictionary<string, object?>? postData = null, int timeout = 0)
    {
        var requestId = NetGUID.Generate();
        // A copy, so the caller's map gets no request_id; if it brings one, the new id takes its
        // place.
        var map = new Dictionary<string, object?>(postData ?? new Dictionary<string, object?>()) { ["request_id"] = requestId };
        var text = KorvaneJson.Serialize(map) ?? "";
        if (text.Length == 0) KVHttpManager.NetLog.Error($"data Serialize error, cmd:{requestType}");
        KVHttpManager.NetLog.Log($"require cmd:{requestType}, data:{text}");
        return SendMessageInternalAsync(requestType, Encoding.UTF8.GetBytes(text), timeout, requestId);
    }

    /// <summary>Signed, if there is somebody to sign it. If he can't, nothing is sent.</summary>
    public AsyncCompletionHttp SendEncryptMessage(int requestType, IDictionary<string, object?> postData, int timeout) =>
        EncryptPostData(postData) is { } data ? SendMessageAsyc(requestType, data, timeout) : AsyncCompletionHttp.NullObject;

    public static IDictionary<string, object?>? EncryptPostData(IDictionary<string, object?> postData)
    {
        // Common data goes in first so that the signer gets it, too. A null from PostCommonData
        // leaves the data as it was; a null from this method means that the signer gave none.
        postData = NetworkGlobalConfig.PostCommonData?.Invoke(postData) ?? postData;
        return NetworkGlobalConfig.PostEncrypt is { } signer ? signer.Encrypt(KorvaneJson.Serialize(postData) ?? "") : postData;
    }

    public void ConnectionStateChange(SocketStatus status, string message)
    {
        Status = status;
        if (Background) OnConnectionStateChange?.Invoke(status, message);
    }

    internal AsyncCompletionHttp SendMessageInternalAsync(int requestType, byte[] data, int timeout, string requestId)
    {
        // Asked for before sending, so that the answer finds somebody who waits.
        var answer = ResponseHandlerManager.GetAwaiter(requestType, requestId);
        SendMessageInternal(requestType, data, CMDType.Normal);
        if (answer is null) return AsyncCompletionHttp.NullObject;
        answer.StartTime = DateTime.Now;
        answer.Request = new(requestType, data, timeout, requestId);
        // Runs from now on, so the wait for the sign-up counts as well.
        answer.Timeout(timeout);
        return answer;
    }

    /// <summary>What has come can't be read, so the next can't either.</summary>
    internal void OnError(string reason)
    {
        if (webSocket is not { } socket) return;
        socket.Abort();
        Leave(socket, SocketStatus.Error, reason);
    }

    private async Task InternalOpenSocket()
    {
        if (IsOpen) return;
        if (string.IsNullOrEmpty(configuration.Host)) throw new InvalidOperationException("NullAsyncOperation");

        isSign.Reset();
        // Set before the connect, so that CloseAsync can reach a socket that is still connecting.
        var socket = webSocket = new ClientWebSocket();
        // Turns off the library's own keep-alive; SendPing does that work with heartbeat frames.
        socket.Options.KeepAliveInterval = TimeSpan.Zero;
        try
        {
            using var patience = new CancellationTokenSource(configuration.ConnectionTimeout);
            await socket.ConnectAsync(new Uri(configuration.Host), patience.Token);
        }
        catch (Exception exception)
        {
            Leave(socket, SocketStatus.Error, exception.Message);
            throw;
        }

        // It may have been closed in the very moment in which it came about.
        if (webSocket != socket) throw new OperationCanceledException();
        KVHttpManager.NetLog.Log(" websocket open");
        Listen(socket);
    }

    private async void Listen(ClientWebSocket socket)
    {
        var buffer = new byte[8192];
        var message = new MemoryStream();
        try
        {
            while (true)
            {
                // Not awaited as it is, or the start of the game, which looks at all types, would load the library.
                var receiving = socket.ReceiveAsync(new ArraySegment<byte>(buffer), CancellationToken.None);
                await (Task)receiving;
                var part = receiving.Result;
                if (part.MessageType == WebSocketMessageType.Close) break;
                if (part.MessageType == WebSocketMessageType.Text) continue;
                // A message of 20000 bytes takes at least three reads of up to 8192; the parts
                // gather here until EndOfMessage.
                message.Write(buffer, 0, part.Count);
                if (message.Length > HttpClients.MostBytes) throw new InvalidDataException("a message never ends");
                if (!part.EndOfMessage) continue;
                ResponseWorker.OnCMDProcess(ResponseCache.GetInstance.Parse(message.ToArray(), false));
                message.SetLength(0);
            }

            KVHttpManager.NetLog.Log($" websocket close code:{socket.CloseStatus}, message:{socket.CloseStatusDescription}");
            // The server closed first and still needs our half of the close. Had we sent ours
            // before, the state would no longer be CloseReceived.
            if (socket.State == WebSocketState.CloseReceived) await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
            Leave(socket, SocketStatus.Disconnect, socket.CloseStatusDescription ?? "");
        }
        catch (Exception) when (socket.CloseStatus is not null)
        {
            // We were closing it, too, and have seen its end there.
            Leave(socket, SocketStatus.Disconnect, socket.CloseStatusDescription ?? "");
        }
        catch (Exception exception)
        {
            Leave(socket, SocketStatus.Error, exception.Message);
        }
    }

    private void Leave(ClientWebSocket socket, SocketStatus status, string message)
    {
        // Several may tell the end of one line.
        if (webSocket != socket) return;
        if (status == SocketStatus.Error) KVHttpManager.NetLog.Log($" websocket error reason:{message}");
        // Cleared before the rest, so that a second Leave returns at once. The change is told
        // last, when the socket is disposed, so a handler finds no line any more.
        webSocket = null;
        pingToken?.Cancel();
        isSign.Reset();
        socket.Dispose();
        ConnectionStateChange(status, message);
    }

    private async void SendMessageInternal(int requestType, byte[]? data, CMDType cmdType)
    {
        // The sign-up itself can't wait for isSign, since its answer is what completes it.
        if (requestType != (int)RequestType.REQUEST_SIGN_UP) await isSign;

        // One after the other: frames are numbered, and a line takes only one at a time.
        await sending.WaitAsync();
        try
        {
            // Looked at only now, because the line may have ended during either wait.
            if (!IsOpen) return;
            // Serialized only when it is this message's turn, so that serials go out in the order
            // in which they were given.
            await webSocket!.SendAsync(BinaryBox.Serialize(requestType, data, cmdType), WebSocketMessageType.Binary, true, CancellationToken.None);
            SendPing();
        }
        catch (Exception exception)
        {
            // Nobody can await an async void method, so exceptions of the sending end here, such
            // as the one for data that is too long.
            KVHttpManager.NetLog.LogException(exception);
        }
        finally
        {
            sending.Release();
        }
    }

    /// <summary>Whatever is sent puts the next heartbeat off.</summary>
    private async void SendPing()
    {
        pingToken?.Cancel();
        // Kept in a local, too, as the next send puts another one in the field.
        var token = pingToken = new();
        await Task.Delay(configuration.PingInterval, token.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        // A cancelled delay doesn't throw here, so the token has to be asked. The heartbeat goes
        // through SendMessageInternal, which calls SendPing again: that keeps them coming, one
        // after each PingInterval, while nothing else is sent.
        if (token.IsCancellationRequested || !IsOpen) return;
        KVHttpManager.NetLog.Log("SendPingInternal");
        SendMessageInternal((int)RequestType.REQUEST_INTERNAL_PING, null, CMDType.Heart);
    }
}
