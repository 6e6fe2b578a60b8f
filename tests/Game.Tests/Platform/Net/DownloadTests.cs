/*
 * Downloads files through KVHttpManager from a PlainServer on this machine and checks the
 * response, the requests made and the bytes on disk. A test passes Download a delegate that plays
 * the server; the helper keeps it in a field which the one server reads at every request, so a
 * second call meets the same address and target, and whatever the first left on disk, with another
 * behaviour. WaitFor sets the timeout of the shared topic and has to run before the download it is
 * meant for. The manager and the configurations outlive a test, which is why Dispose ends with
 * StaticState.Reset.
 */
using KVNetwork;
using KVNetwork.Compress;
using KVNetwork.Configuration;
using KVNetwork.Internal;
using static KVNetwork.KVNetworkEvent;

namespace Patio.Game.Tests;

public sealed class DownloadTests : IDisposable
{
    private const string Topic = "map";
    /// <summary>
    /// Differs from source in seed and in length, so an assertion can tell a kept file, a replaced
    /// one and a mixture of both apart.
    /// </summary>
    private static readonly byte[] old = Bytes(1, 4000);
    private static readonly byte[] source = Bytes(2, 5000);

    private readonly TemporaryFolder folder = new();
    private PlainServer? server;
    private Action<PlainServer.Asked> answer = static _ => { };

    /// <summary>
    /// A minute is far more than a local answer takes. Tests about timeouts shorten it themselves.
    /// </summary>
    public DownloadTests() => WaitFor(TimeSpan.FromMinutes(1));

    private string Target => folder.File("maps/lake.bundle");

    public void Dispose()
    {
        server?.Dispose();
        folder.Dispose();
        StaticState.Reset();
    }

    [Theory]
    [InlineData("5000")]
    [InlineData("*")]
    public async Task A_download_that_was_cut_goes_on_where_it_ended(string total)
    {
        // The head promises 5000 bytes but 2000 are sent before the connection closes, which
        // leaves a part of 2000 bytes to go on from.
        await Download(static asked => asked.AnswerFile(source, "\"a\"", cutAfter: 2000));
        var finished = new TaskCompletionSource<long>();

        var response = await Download(asked => asked.Answer("206 Partial Content", source[2000..], "ETag: \"a\"", $"Content-Range: bytes 2000-4999/{total}"), (done, all) =>
        {
            // TrySetResult, as SetResult would throw if the end were reported twice.
            if (done == all) finished.TrySetResult(all);
        });

        Assert.True(response.IsSuccess, response.Message);
        Assert.Equal(source, File.ReadAllBytes(Target));
        Assert.Equal(["bytes=0-", "bytes=2000-"], server!.Requests.Select(static request => request.Range));
        // The progress total is 5001 for a file of 5000 bytes, so a callback may compare it with
        // the bytes done but not take it for the file's length.
        Assert.Equal(5001, await finished.Task);
    }

    /// <summary>
    /// Answers to a request for bytes 2000 onwards of a file tagged "a". None may be appended to
    /// the part: the third, for instance, starts at 1000, so joining it would repeat a thousand
    /// bytes.
    /// </summary>
    public static TheoryData<string, Action<PlainServer.Asked>> OtherAnswers => new()
    {
        { "it ignores the range", static asked => asked.Answer("200 OK", source, "ETag: \"a\"") },
        { "it has another file by now", static asked => asked.AnswerFile(source, "\"b\"") },
        { "it gives another part", static asked => asked.Answer("206 Partial Content", source[1000..], "ETag: \"a\"", "Content-Range: bytes 1000-4999/5000") },
        { "it knows no such part", static asked => asked.Answer("416 Range Not Satisfiable", []) },
    };

    [Theory]
    [MemberData(nameof(OtherAnswers))]
    public async Task What_doesnt_fit_the_part_that_has_come_begins_anew(string server, Action<PlainServer.Asked> second)
    {
        await Download(static asked => asked.AnswerFile(old, "\"a\"", cutAfter: 2000));

        var response = await Download(asked =>
        {
            // Only a request with a range gets the odd answer. One that starts over without a
            // range gets the whole file, so even the server that replies 416 lets the download
            // finish.
            if (asked.Range.Length > 0) second(asked);
            else asked.AnswerFile(source, "\"b\"");
        });

        Assert.True(response.IsSuccess, $"{server}: {response.Message}");
        Assert.Equal(source, File.ReadAllBytes(Target));
    }

    /// <summary>
    /// Pairs the expected code with the behaviour that causes it. An HTTP error keeps its own
    /// number, while the last two are refused with -1 because their range isn't the whole file: one
    /// ends at byte 4999 of 6000, the other starts at byte 7.
    /// </summary>
    public static TheoryData<int, Action<PlainServer.Asked>> BadAnswers => new()
    {
        { 500, static asked => asked.Answer("500 Internal Server Error", source) },
        { (int)ResponseCode.ErrorOnError, static asked => asked.AnswerFile(source, "\"b\"", cutAfter: 3000) },
        { (int)ResponseCode.ErrorOnError, static asked => asked.Reply.Close() },
        { (int)ResponseCode.Timeout, static asked => asked.Stall() },
        { (int)ResponseCode.Timeout, static asked =>
        {
            // The cut alone would end the connection and count as an error. Stalling afterwards
            // keeps it open, so the client meets silence and has to time out.
            asked.AnswerFile(source, "\"b\"", cutAfter: 3000);
            asked.Stall();
        } },
        { -1, static asked => asked.Answer("206 Partial Content", source, "ETag: \"b\"", "Content-Range: bytes 0-4999/6000") },
        { -1, static asked => asked.Answer("206 Partial Content", source, "ETag: \"b\"", "Content-Range: bytes 7-5006/5007") },
    };

    [Theory]
    [MemberData(nameof(BadAnswers))]
    public async Task A_bad_server_takes_nothing_away(int code, Action<PlainServer.Asked> bad)
    {
        await Download(static asked => asked.AnswerFile(old, "\"a\""));

        // Just the timeout cases get a short limit; with it the others could time out on a busy
        // machine and report the wrong code.
        if (code == (int)ResponseCode.Timeout) WaitFor(TimeSpan.FromMilliseconds(300));
        var response = await Download(bad);

        Assert.Equal(code, response.Code);
        Assert.Null(response.Data);
        Assert.True(TimeSpan.TryParse(response.Timing!["FinishedIn"], out _));
        Assert.Equal(old, File.ReadAllBytes(Target));

        // And what it has left behind is not taken for something good.
        WaitFor(TimeSpan.FromMinutes(1));
        Assert.True((await Download(static asked => asked.AnswerFile(source, "\"b\""))).IsSuccess);
        Assert.Equal(source, File.ReadAllBytes(Target));
    }

    [Fact]
    public async Task A_server_that_never_ends_is_cut_off_and_nothing_of_it_stays()
    {
        await Download(static asked => asked.AnswerFile(old, "\"a\""));
        Action<PlainServer.Asked> endless = static asked =>
        {
            // Without a Content-Length the client can't learn the size beforehand, so the limit
            // has to be applied while the body is read.
            asked.Reply.Write("HTTP/1.1 200 OK\r\nConnection: close\r\nETag: \"b\"\r\n\r\n"u8);
            while (!asked.Closing.IsCancellationRequested) asked.Reply.Write(source);
        };

        Assert.Equal(-1, (await Download(endless, mostBytes: 5000)).Code);
        // Nothing but the target may remain in the folder, neither a part nor the .info file
        // beside it.
        Assert.Equal([Target], Directory.GetFiles(folder.File("maps")));
        // The endless answer is still in the field, so the text request and the bare exchange
        // below meet it too and have to stop at a limit of their own.
        Assert.Equal(-1, (await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_TEXT, server!.Address)).Code);
        using HttpRequestMessage report = new(HttpMethod.Post, server.Address);
        await Assert.ThrowsAsync<HttpRequestException>(() => HttpClients.Exchange(report, TimeSpan.FromMinutes(1), CancellationToken.None));
    }

    [Fact]
    public void What_unfolds_to_more_than_any_answer_has_is_refused()
    {
        Zip zip = new();
        // One byte too many, and all zeros, which pack very small: it is the unfolded size that
        // must be refused, not the packed one.
        Assert.True(zip.Compress(new byte[HttpClients.MostBytes + 1], out var folded));

        Assert.Throws<InvalidDataException>(() => zip.Decompress(folded));
    }

    [Fact]
    public async Task A_slow_download_has_all_the_time_it_needs()
    {
        var large = Bytes(3, 100_000);
        WaitFor(TimeSpan.FromSeconds(1));

        var response = await Download(asked =>
        {
            asked.Answer("200 OK", [], "Content-Length: 100000");
            // Five parts, each after 250 ms, take 1.25 s in all, longer than the timeout of one
            // second, though no single pause comes near it. The limit must therefore not count the
            // whole transfer.
            foreach (var part in large.Chunk(20_000))
            {
                Thread.Sleep(250);
                asked.Reply.Write(part);
            }
        });

        Assert.True(response.IsSuccess, response.Message);
        Assert.Equal(large, File.ReadAllBytes(Target));
    }

    [Fact]
    public async Task A_server_that_only_drips_is_given_up_and_the_next_one_goes_on_there()
    {
        WaitFor(TimeSpan.FromSeconds(1));
        var response = await Download(static asked =>
        {
            asked.Answer("200 OK", [], "Content-Length: 5000", "ETag: \"a\"");
            // A byte every 50 ms never pauses for a second either, yet has to time out: about 20
            // bytes a second is too little to count as progress.
            for (var drop = 0; drop < 100 && !asked.Closing.IsCancellationRequested; drop++)
            {
                asked.Reply.WriteByte(source[drop]);
                Thread.Sleep(50);
            }
        });
        Assert.Equal((int)ResponseCode.Timeout, response.Code);

        WaitFor(TimeSpan.FromMinutes(1));
        Assert.True((await Download(static asked => asked.AnswerFile(source, "\"a\""))).IsSuccess);
        Assert.Equal(source, File.ReadAllBytes(Target));
        // A start other than 0 shows that the dripped bytes were kept and built upon.
        Assert.NotEqual("bytes=0-", server!.Requests.Last().Range);
    }

    [Fact]
    public async Task A_file_that_is_here_is_not_fetched_again_unless_it_was_damaged()
    {
        await Download(static asked => asked.AnswerFile(source, "\"a\""));
        Assert.True((await Download(static asked => asked.AnswerFile(source, "\"a\""))).IsSuccess);
        // With the file in place only two bytes are asked for; the reply, "bytes 0-1/5000", brings
        // the tag and the full length without the content.
        Assert.Equal("bytes=0-1", server!.Requests.Last().Range);

        // The server's tag stays the same, so an equal tag alone must not pass the shortened file
        // as complete.
        File.WriteAllBytes(Target, source[..900]);
        Assert.True((await Download(static asked => asked.AnswerFile(source, "\"a\""))).IsSuccess);
        Assert.Equal(source, File.ReadAllBytes(Target));
    }

    [Fact]
    public async Task A_file_whose_tag_is_lost_stays_until_a_new_one_has_come()
    {
        await Download(static asked => asked.AnswerFile(old, "\"a\""));
        File.Delete(Target + ".info");

        await Download(static asked => asked.AnswerFile(source, "\"a\"", cutAfter: 2000));

        Assert.Equal(old, File.ReadAllBytes(Target));
    }

    [Fact]
    public async Task A_cancelled_download_ends_at_once_and_lets_the_next_one_go()
    {
        var asked = new TaskCompletionSource();
        var first = Download(request =>
        {
            asked.SetResult();
            request.Stall();
        });
        // The second download may start only now: Download swaps the shared delegate, and a first
        // request still on its way would get the wrong answer.
        await asked.Task;
        var second = Download(static asked => asked.AnswerFile(source, "\"a\""));
        // The second waits for the first, as both have the same topic and target, and so has not
        // reached the server.
        Assert.Single(server!.Requests);

        KVHttpManager.GetInstance().Cancel(Target);

        Assert.Equal((int)ResponseCode.ErrorCancel, (await first).Code);
        Assert.True((await second).IsSuccess);
    }

    private static void WaitFor(TimeSpan span) =>
        HttpConfigurations.Add(Topic, new HttpConfiguration.ConfigBuilder().Timeout(span).StreamFragmentSize(700).Build());

    private static byte[] Bytes(int seed, int count)
    {
        var bytes = new byte[count];
        new Random(seed).NextBytes(bytes);
        return bytes;
    }

    private async Task<KVHttpResponse> Download(Action<PlainServer.Asked> answers, KVHttpManager.OnDownloadProgress? progress = null, long mostBytes = HttpClients.MostBytes)
    {
        answer = answers;
        server ??= new PlainServer(asked => answer(asked));
        // The stream in the response is closed right after this call, so that tests can read,
        // overwrite or download the file again.
        var response = await KVHttpManager.GetInstance().SendMessageAsync(RequestType.REQUEST_FILE, server.Address + "lake", Target, Topic, progress: progress, mostBytes: mostBytes);
        (response.Data as Stream)?.Dispose();
        return response;
    }
}
