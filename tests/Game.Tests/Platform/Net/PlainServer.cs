/*
 * Listens on the loopback address and lets a test write the raw reply to a request, broken ones
 * included. The accept loop gives a connection its own thread, where Serve reads head and body,
 * puts the request into Requests and runs the test's delegate with an Asked, whose methods write
 * straight to the stream. When the delegate returns the connection closes, so a delegate that
 * wants it open has to block, as Stall does until Dispose cancels the token.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;

namespace Patio.Game.Tests;

/// <summary>A web server on this machine that answers as a test wants, and as badly. One request a connection.</summary>
public sealed class PlainServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one, so several servers can run side by side.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource closing = new();

    public PlainServer(Action<Asked> answer)
    {
        // Must come before the address is built, as the port is known only once the listener has
        // started.
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(async () =>
        {
            while (!closing.IsCancellationRequested)
            {
                var client = await listener.AcceptTcpClientAsync(closing.Token);
                // Delegates may sleep or stall for a whole test, which would hold up the thread
                // pool, so each gets a thread of its own.
                _ = Task.Factory.StartNew(() => Serve(client, answer), TaskCreationOptions.LongRunning);
            }
        });
    }

    public string Address { get; }

    public ConcurrentQueue<Asked> Requests { get; } = [];

    public void Dispose()
    {
        // Cancelling ends the accept loop and wakes the delegates that wait in Stall.
        closing.Cancel();
        listener.Dispose();
    }

    private void Serve(TcpClient client, Action<Asked> answer)
    {
        using var stream = client.GetStream();
        try
        {
            // Read byte by byte up to the empty line, so that nothing of the body is swallowed
            // with the head.
            var head = new StringBuilder();
            while (!head.ToString().EndsWith("\r\n\r\n") && stream.ReadByte() is var next and >= 0) head.Append((char)next);
            var lines = head.ToString().Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
            // Somebody connected and left without a word; that is not counted as a request.
            if (lines.Length == 0) return;
            var headers = lines.Skip(1).Select(static line => line.Split(": ", 2)).ToDictionary(static pair => pair[0], static pair => pair[1], StringComparer.OrdinalIgnoreCase);
            var body = new byte[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
            stream.ReadExactly(body);
            var first = lines[0].Split(' ');
            var asked = new Asked(first[0], first[1], headers, body, stream, closing.Token);
            // Queued before it is answered, so a test can see a request whose delegate is still
            // stalling.
            Requests.Enqueue(asked);
            answer(asked);
        }
        catch (IOException)
        {
            // The client has gone.
        }
    }

    /// <summary>One request, and the ways to answer it.</summary>
    public sealed record Asked(string Method, string Path, IReadOnlyDictionary<string, string> Headers, byte[] Body, Stream Reply, CancellationToken Closing)
    {
        public string Range => Headers.GetValueOrDefault("Range", "");

        public void Answer(string status, byte[] body, params string[] headers)
        {
            // A length given by the caller replaces the true one. That is how a cut is played:
            // 5000 promised, 2000 sent, connection closed.
            var length = headers.Any(static header => header.StartsWith("Content-Length")) ? [] : new[] { $"Content-Length: {body.Length}" };
            // The two empty strings become the line break after the last header and the empty line
            // that ends the head.
            string[] head = [$"HTTP/1.1 {status}", "Connection: close", .. length, .. headers, "", ""];
            Reply.Write(Encoding.ASCII.GetBytes(string.Join("\r\n", head)));
            Reply.Write(body);
        }

        public void Answer(string text) => Answer("200 OK", Encoding.UTF8.GetBytes(text));

        /// <summary>Gives the part that is asked for, as a good server does; one that is cut off sends no more than so many bytes of it.</summary>
        public void AnswerFile(byte[] file, string tag, int cutAfter = int.MaxValue)
        {
            // "bytes=2000-" gives "2000" and "", "bytes=0-1" gives "0" and "1", and no range at
            // all gives a single empty string.
            var bounds = Range.Replace("bytes=", "").Split('-');
            if (bounds.Length < 2)
            {
                Answer("200 OK", Cut(file), $"ETag: {tag}", $"Content-Length: {file.Length}");
                return;
            }

            var from = int.Parse(bounds[0]);
            if (from >= file.Length)
            {
                Answer("416 Range Not Satisfiable", [], $"Content-Range: bytes */{file.Length}");
                return;
            }

            // The last byte is inclusive: for 5000 bytes, "2000-" ends at 4999 and the slice below
            // takes 3000.
            var to = bounds[1].Length > 0 ? Math.Min(int.Parse(bounds[1]), file.Length - 1) : file.Length - 1;
            var part = file[from..(to + 1)];
            Answer("206 Partial Content", Cut(part), $"ETag: {tag}", $"Content-Range: bytes {from}-{to}/{file.Length}", $"Content-Length: {part.Length}");

            byte[] Cut(byte[] bytes) => bytes[..Math.Min(bytes.Length, cutAfter)];
        }

        /// <summary>Goes on as a websocket.</summary>
        public WebSocket AnswerSocket()
        {
            // The WebSocket standard demands this hash of the client's key and a fixed GUID; a
            // client refuses the upgrade without it.
            var key = SHA1.HashData(Encoding.ASCII.GetBytes(Headers["Sec-WebSocket-Key"] + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11"));
            string[] head = ["HTTP/1.1 101 Switching Protocols", "Connection: Upgrade", "Upgrade: websocket", $"Sec-WebSocket-Accept: {Convert.ToBase64String(key)}", "", ""];
            Reply.Write(Encoding.ASCII.GetBytes(string.Join("\r\n", head)));
            return WebSocket.CreateFromStream(Reply, new WebSocketCreationOptions { IsServer = true });
        }

        /// <summary>Says nothing more, and keeps the line open.</summary>
        public void Stall() => Closing.WaitHandle.WaitOne();
    }
}
