/*
 * Drives the shared KVSocketManager against a PlainServer that speaks the binary protocol over a
 * websocket. Open starts the server and connects; Serve reads the client's frames on a server
 * thread, notes them in heard and replies with what the test's delegate returns. The client's work
 * goes on only while WaitFor steps the HeadlessHost, so tests wait through it and never block on
 * an operation. The manager is a singleton: the constructor sets it up, and Dispose closes the
 * line and takes the callback and decoder away again.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Korvane.Utility.AsyncOperation;
using KVNetwork;
using KVNetwork.Configuration;
using KVNetwork.Decode;
using KVNetwork.Security;
using Patio.Engine;
using static KVNetwork.KVSocketManager;

namespace Patio.Game.Tests;

public sealed class KVSocketManagerTests : IDisposable
{
    private const int SignUp = 1000;
    private const int Ask = 20001;
    private const int Acknowledge = 22000;

    private readonly HeadlessHost host = new();
    private readonly KVSocketManager manager = GetInstance();
    /// <summary>
    /// Filled by the server's thread and read by the test's, hence a concurrent queue.
    /// </summary>
    private readonly ConcurrentQueue<(int Type, JsonNode? Json)> heard = [];
    private readonly List<SocketStatus> told = [];
    private PlainServer? server;

    public KVSocketManagerTests()
    {
        ResponseHandlerManager.RegisterDecoder(Ask, new JsonDecode(), null);
        (manager.Background, manager.OnConnectionStateChange) = (true, (status, _) => told.Add(status));
    }

    public void Dispose()
    {
        // Closing needs the host to be stepped, so it has to come before the host is disposed.
        WaitFor(manager.CloseAsync());
        (manager.Background, manager.OnConnectionStateChange) = (false, null);
        server?.Dispose();
        ResponseHandlerManager.UnRegisterDecoder(Ask);
        host.Dispose();
        StaticState.Reset();
    }

    [Fact]
    public void What_is_sent_before_the_player_has_signed_up_waits_for_that()
    {
        Open(Answer);

        // Sent first but held back until the sign-up below is through, which is why the server
        // hears SignUp before Ask.
        var answer = manager.SendMessageAsyc(Ask, new Dictionary<string, object?> { ["what"] = "name" }, 10);
        WaitFor(manager.SendMessageAsyc(SignUp, timeout: 10));
        WaitFor(answer);
        // The third message is the client's own: the reply to Ask carries the push id "push1", and
        // the client acknowledges it.
        WaitFor(() => heard.Count == 3);

        Assert.Equal("", answer.Error);
        Assert.Equal("Ann", answer.Result!.JsonData!["name"]);
        Assert.Equal([SignUp, Ask, Acknowledge], heard.Select(static message => message.Type));
        Assert.Equal("push1", (string?)heard.Last().Json!["msgId"]);
        Assert.Equal(Ask, (int)heard.Last().Json!["cmd"]!);
    }

    [Fact]
    public void What_cannot_be_signed_is_not_sent()
    {
        NetworkGlobalConfig.PostEncrypt = new HttpPostEncrypt("id", "no key");
        Open(Answer);
        WaitFor(manager.SendMessageAsyc(SignUp, timeout: 10));

        var answer = manager.SendEncryptMessage(Ask, new Dictionary<string, object?> { ["what"] = "name" }, 10);
        WaitFor(answer);
        // A plain message after the refused one. Once it is answered, a count of one shows that
        // the other never reached the server.
        WaitFor(manager.SendMessageAsyc(Ask, timeout: 10));

        // The error is the word "null", not a missing value.
        Assert.Equal("null", answer.Error);
        Assert.Equal(1, heard.Count(static message => message.Type == Ask));
    }

    [Fact]
    public void An_answer_that_never_comes_is_given_up()
    {
        // An empty reply makes Serve read on in silence, whereas null would end the line.
        Open(static (_, _) => []);

        var answer = manager.SendMessageAsyc(SignUp, timeout: 1);
        WaitFor(answer);

        Assert.True(answer.IsTimeout);
        Assert.Equal("Timed Out", answer.Error);
    }

    [Fact]
    public void A_silent_line_gets_heartbeats()
    {
        Open(Answer, TimeSpan.FromMilliseconds(20));

        WaitFor(manager.SendMessageAsyc(SignUp, timeout: 10));

        // Serve notes a message of four bytes as type 0. Two of them show that the heartbeat
        // repeats.
        WaitFor(() => heard.Count(static message => message.Type == 0) >= 2);
    }

    [Theory]
    [InlineData(null, SocketStatus.Disconnect)]
    [InlineData((byte)248, SocketStatus.Error)]
    public void A_line_that_ends_or_brings_nonsense_can_be_opened_again(byte? nonsense, SocketStatus status)
    {
        // Either the server closes the line, or it sends a frame of kind 248, which the parser
        // rejects. The first has to end as Disconnect, the second as Error.
        Open((type, _) => nonsense is { } kind ? FramesTests.Frame(type, [], kind) : null);
        manager.SendMessageAsyc(SignUp);

        WaitFor(() => manager.Status == status);

        WaitFor(manager.OpenSocketAsync(new(Address)));
        Assert.Equal(SocketStatus.Connected, manager.Status);
    }

    /// <summary>The end of the line can be seen in two places, and either may be the first.</summary>
    [Fact]
    public void To_close_the_line_is_no_error()
    {
        Open(Answer);
        // Which place sees the end first is a matter of timing, so thirty rounds give both orders
        // a chance.
        for (var time = 0; time < 30; time++)
        {
            WaitFor(manager.SendMessageAsyc(SignUp, timeout: 10));
            // Not waited for, so the line closes while an answer may still be under way.
            manager.SendMessageAsyc(Ask);
            Assert.True(manager.Close());
            WaitFor(() => manager.Status != SocketStatus.Connected);
            Assert.Equal(SocketStatus.Disconnect, manager.Status);
            WaitFor(manager.OpenSocketAsync(new(Address)));
        }
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void Who_gets_no_line_may_try_again(bool hasHost, int requests)
    {
        server = new PlainServer(static asked => asked.Answer("503 Busy", []));

        for (var i = 1; i <= 2; i++)
        {
            var opening = manager.OpenSocketAsync(new(hasHost ? Address : ""));
            // A second attempt during the first is refused at once and must not disturb it: the
            // count of requests below stays the same.
            if (hasHost) Assert.Contains("Status is connecting", manager.OpenSocketAsync(new(Address)).Error);
            WaitFor(opening);

            Assert.NotEqual("", opening.Error);
            Assert.Equal(SocketStatus.Error, manager.Status);
            // One opening makes three attempts, each reported as an error, so the second round
            // ends at 6. Without a host nothing is sent and no status is told, though the manager
            // still ends up in Error.
            Assert.Equal(i * requests, server.Requests.Count);
            Assert.Equal(i * requests, told.Count(static status => status == SocketStatus.Error));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_closes_a_line_before_it_is_open_gets_none(bool isAnswered)
    {
        server = new PlainServer(asked =>
        {
            if (isAnswered) asked.Answer("503 Busy", []);
            else asked.Stall();
        });
        var opening = manager.OpenSocketAsync(new(Address) { RetryInterval = 1 });
        // Waits for the moment to close: in one case the first attempt has failed and the next is
        // pending, in the other the server has the request and keeps silent.
        WaitFor(() => isAnswered ? told.Count > 0 : !server.Requests.IsEmpty);

        // Close returns true only while an attempt is running; between two it returns false, but
        // still has to stop the next one.
        Assert.Equal(!isAnswered, manager.Close());
        WaitFor(opening);

        Assert.Equal((SocketStatus.Disconnect, 1), (manager.Status, server.Requests.Count));
    }

    [Fact]
    public void An_error_of_the_server_is_one_for_who_waits_for_several_answers()
    {
        var answer = ResponseHandlerManager.GetAwaiter(Ask, "a")!;
        var all = AwaitAsync.AwaitAll(answer);

        // The frame says 200 while the meta block says 500, and the latter decides. The request id
        // "a" leads the answer to the awaiter made above.
        ResponseHandlerManager.HandleResponse(new(Ask, 200, """{"meta": {"code": 500, "error_message": "busy", "request_id": "a"}}"""u8.ToArray()));

        Assert.Equal("req_id:a,error:busy", all.Error);
    }

    [Fact]
    public void Who_listens_for_a_command_hears_answers_to_posts_on_the_games_thread()
    {
        var thread = 0;
        ResponseHandlerManager.RegisterDecoder(Ask, new JsonDecode(), _ => thread = Environment.CurrentManagedThreadId);
        // The answer to a post has the same form as a socket message, sign included, so the
        // handler registered for the command gets it.
        server = new PlainServer(static asked => asked.Answer("200 OK", [1, 2, 3, 4, .. FramesTests.Frame(Ask, "{}"u8.ToArray())]));

        var answer = KVHttpManager.GetInstance().SendMessageAsync((KVNetworkEvent.RequestType)Ask, server.Address, method: KVHttpManager.KVHTTPMethods.Post);
        // Steps the host on this thread, where the handler has to run for the ids below to match.
        WaitFor(() => answer.IsCompleted);

        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    private string Address => server!.Address.Replace("http", "ws");

    private static byte[]? Answer(int type, JsonNode json)
    {
        // The request id is sent back as it came, because the client finds the waiting call by it.
        var text = $$$"""{"meta": {"code": 0, "request_id": "{{{json["request_id"]}}}"}, "data": {"name": "Ann"}}""";
        return FramesTests.Frame(type, Encoding.UTF8.GetBytes(text), pushId: type == Ask ? "push1" : "");
    }

    /// <param name="answer">None ends the line.</param>
    private void Open(Func<int, JsonNode, byte[]?> answer, TimeSpan? pingInterval = null)
    {
        server = new PlainServer(asked => Serve(asked.AnswerSocket(), answer));
        WaitFor(manager.OpenSocketAsync(new(Address) { PingInterval = pingInterval ?? TimeSpan.FromMinutes(1) }));
        Assert.Equal(SocketStatus.Connected, manager.Status);
    }

    private void Serve(WebSocket socket, Func<int, JsonNode, byte[]?> answer)
    {
        var buffer = new byte[4096];
        byte[] sign = [1, 2, 3, 4];
        while (socket.ReceiveAsync(buffer, default).Result is { MessageType: WebSocketMessageType.Binary } part)
        {
            // Four bytes are too few for a command, so this is a heartbeat, and it gets no reply.
            if (part.Count == 4)
            {
                heard.Enqueue((0, null));
                continue;
            }

            // The client puts its sign before its frames until the first reply. With it, a message
            // of 26 bytes has the command at 9 and the JSON at 14, 10 bytes long: 26 less the
            // sign, 10 before the body and 2 after it.
            var start = sign.Length > 0 ? 4 : 0;
            var type = BitConverter.ToUInt16(buffer, start + 5);
            var json = JsonNode.Parse(buffer.AsSpan(start + 10, part.Count - start - 12))!;
            heard.Enqueue((type, json));
            if (answer(type, json) is not { } reply) break;
            // Acknowledgements are only noted; replying to one would send the client an answer
            // nobody asked for.
            if (reply.Length == 0 || type == Acknowledge) continue;
            socket.SendAsync((byte[])[.. sign, .. reply], WebSocketMessageType.Binary, true, default).Wait();
            // Only the first reply of a connection carries the sign; the client's frames are read
            // without one from here on as well.
            sign = [];
        }

        // Reached when the client closes and when the delegate returns null, so in both cases the
        // line ends with a proper close.
        socket.CloseAsync(WebSocketCloseStatus.NormalClosure, "bye", default).Wait();
    }

    private void WaitFor(IAwaiter operation) => WaitFor(() => operation.IsDone);

    private void WaitFor(Func<bool> condition)
    {
        // Steps the host between checks, and fails after 20 seconds instead of hanging the run.
        for (var started = Stopwatch.GetTimestamp(); !condition(); Thread.Sleep(1))
        {
            Assert.True(Stopwatch.GetElapsedTime(started) < TimeSpan.FromSeconds(20), "it never came");
            host.Step();
        }
    }
}
