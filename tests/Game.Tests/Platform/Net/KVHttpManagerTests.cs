/*
 * Checks text requests, signed posts and the address filter of the HTTP layer. The transfer tests
 * send through the shared KVHttpManager to a PlainServer whose delegate counts or delays the
 * requests, while the others call HttpPostEncrypt and HttpClients directly. Retry settings and the
 * signer are process-wide and must be set before the request that needs them; Dispose calls
 * StaticState.Reset so that they don't reach the next test.
 */
using System.IO.Compression;
using System.Text;
using KVNetwork;
using KVNetwork.Compress;
using KVNetwork.Configuration;
using KVNetwork.Security;
using static KVNetwork.KVNetworkEvent;

namespace Patio.Game.Tests;

public sealed class KVHttpManagerTests : IDisposable
{
    private const string Key = "0123456789abcdef0123456789abcdef";

    public void Dispose() => StaticState.Reset();

    [Fact]
    public async Task A_text_comes_at_the_second_try()
    {
        HttpConfigurations.Add("news", new HttpConfiguration.ConfigBuilder().MaxRetries(3).Build());
        var count = 0;
        using var server = new PlainServer(asked =>
        {
            if (++count == 1) asked.Answer("503 Busy", []);
            else asked.Answer("Grüße");
        });

        var response = await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_TEXT, server.Address, topic: "news");

        // The server names no charset, so the umlauts come through only if the body is read as
        // UTF-8.
        Assert.Equal("Grüße", response.Data);
        Assert.Equal(2, server.Requests.Count);
    }

    /// <summary>Some editors begin a file with a mark that no reader of JSON knows.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("\ufeff{}", "{}")]
    public async Task An_empty_text_is_a_text_and_a_mark_before_one_is_none(string sent, string text)
    {
        using var server = new PlainServer(asked => asked.AnswerFile(Encoding.UTF8.GetBytes(sent), "\"a\""));

        Assert.Equal(text, (await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_TEXT, server.Address)).Data);
    }

    [Fact]
    public async Task One_transfer_of_a_topic_runs_at_a_time()
    {
        var (now, most) = (0, 0);
        var both = new CountdownEvent(2);
        using var server = new PlainServer(asked =>
        {
            if (asked.Path == "/same")
            {
                most = Math.Max(most, Interlocked.Increment(ref now));
                // Holding the request for a moment makes transfers that overlap meet here: two at
                // once would raise most to 2.
                Thread.Sleep(20);
                Interlocked.Decrement(ref now);
            }
            else
            {
                // Neither is answered before the other has asked.
                both.Signal();
                both.Wait(10_000);
            }

            asked.Answer("ok");
        });

        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Get("same", "a")));
        await Task.WhenAll(Get("other", "a"), Get("other", "b"));

        Assert.Equal(1, most);
        Assert.Equal(0, both.CurrentCount);

        Task Get(string path, string topic) => KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_TEXT, server.Address + path, topic: topic);
    }

    [Theory]
    [InlineData(499, false)]
    [InlineData(500, true)]
    public void Long_forms_are_zipped(int length, bool zipped)
    {
        var encrypt = new HttpPostEncrypt("R5967730", Key);
        // The length of the form around its content, found by encrypting a single character and
        // taking that one off. Filling up with length - empty characters then hits 499 or 500
        // bytes exactly, as an x needs no escaping.
        var empty = Body(Encrypted(1)).Length - 1;

        var request = Encrypted(length - empty);

        Assert.Equal(zipped ? ["gzip"] : [], request.Content!.Headers.ContentEncoding);
        var body = Body(request);
        if (zipped)
        {
            // Unpacked first, so that the check below compares the length before zipping in both
            // cases.
            using var unzipped = new StreamReader(new GZipStream(new MemoryStream(body), CompressionMode.Decompress));
            body = Encoding.ASCII.GetBytes(unzipped.ReadToEnd());
        }

        Assert.Equal(length, body.Length);

        HttpRequestMessage Encrypted(int count)
        {
            var message = new HttpRequestMessage();
            encrypt.Encrypt(message, new string('x', count), CompressFactory.CompressType.Gzip);
            return message;
        }

        static byte[] Body(HttpRequestMessage message) => message.Content!.ReadAsByteArrayAsync().Result;
    }

    [Fact]
    public async Task What_is_posted_arrives_signed()
    {
        NetworkGlobalConfig.PostEncrypt = new HttpPostEncrypt("R5967730", Key);
        using var server = new PlainServer(static asked => asked.Answer("ok"));

        var response = await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_TEXT, server.Address, info: "{}", method: KVHttpManager.KVHTTPMethods.Post);

        Assert.Equal("ok", response.Data);
        // The whole body is compared, so the order of the fields and the escaping count as well:
        // the info {} travels as %7B%7D. Another key, id or info needs another signature here.
        Assert.Equal(
            "content=%7B%7D&sig_kv=R5967730&signature=b326604c0dc7364c8b688556189c0a510e5150cd4628736be814c7c9898f899d&cten=p",
            Encoding.ASCII.GetString(Assert.Single(server.Requests).Body));
    }

    /// <summary>
    /// Five characters instead of the 32 of Key give null rather than an exception, so whoever
    /// calls Encrypt has to check for it.
    /// </summary>
    [Fact]
    public void A_key_of_another_length_signs_nothing() => Assert.Null(new HttpPostEncrypt("R5967730", "short").Encrypt("{}"));

    /// <summary>
    /// Plain http is accepted for this machine only, https for other hosts too. The host
    /// 127.0.0.1.patio.example merely begins like the loopback address, so comparing the start of
    /// the text would not do.
    /// </summary>
    [Theory]
    [InlineData("https://patio.example/", true)]
    [InlineData("http://127.0.0.1:8000/", true)]
    [InlineData("http://localhost/", true)]
    [InlineData("http://patio.example/", false)]
    [InlineData("http://127.0.0.1.patio.example/", false)]
    [InlineData("file:///etc/hosts", false)]
    [InlineData("", false)]
    public void Only_safe_addresses_are_talked_to(string address, bool safe) => Assert.Equal(safe, HttpClients.IsSafe(address));
}
