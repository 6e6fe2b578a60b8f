/*
 * Plays the game against a local PlainServer and checks which events reach it, in what form, and
 * what happens when it hangs. Sending goes on beside the test, so Wait polls the server's requests
 * before a test moves on. Records and Events read those requests through Record, which also checks
 * address, fields and signature, so looking at the requests verifies their form too. Nothing is
 * sent until Consent.Give has been called.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using KVNetwork.Security;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What a server hears of a player who has agreed, and of one who hasn't.</summary>
public sealed class PostingTests
{
    /// <summary>
    /// Must equal the default key in ConsentTests.Settings: the game signs with that one, and
    /// Record signs again with this one to compare.
    /// </summary>
    private const string Key = "0123456789abcdef0123456789ABCDEF";
    private const string Delivered = """{"meta":{"code":200}}""";
    /// <summary>
    /// An upper limit, not a delay: Wait returns as soon as its condition holds.
    /// </summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>
    /// The signature is written out because Record calls CreateToken itself and would not notice if
    /// both sides changed together.
    /// </summary>
    [Fact]
    public void A_text_is_signed_as_the_server_expects_it() => Assert.Equal(
        "707ed545f674389557a7882a56e3a70f2fec0e77dae49bc71373e47f3923e4a9",
        HttpPostEncrypt.CreateToken(Key, """{"data":[{"h5Action":"App_Open","event_id":0}]}"""));

    [Fact]
    public void Nothing_is_sent_before_the_player_agrees_nor_after_he_takes_it_back()
    {
        using var server = new PlainServer(static asked => asked.Answer(Delivered));
        using var game = new PlayedGame(ConsentTests.Settings(server.Address));
        Assert.Null(PlatformBridge.Pipeline);

        // Agreeing is what sets up the sending; before it the pipeline is null, as asserted above.
        Consent.Give();
        PlatformBridge.Events!.Log("Rating & more", new { Text = "a+b = \"ü\"", Score = 999.0 });
        // The event must have arrived before consent is taken back, or it might be dropped with
        // the rest.
        Wait(() => Events(server).Contains("Rating & more"));
        Consent.Decline();
        PlatformBridge.logESEvent("secret");
        game.Close();

        // Opening the game happened before consent, and agreeing later must not send it after all.
        Assert.DoesNotContain("App_Open", Events(server));
        Assert.DoesNotContain("secret", Events(server));
        // Taking consent back stops only the sending: the event is still reported inside the game.
        Assert.Contains("ES secret", game.Reports);
        var record = Records(server).Single(static record => (string?)record["h5Action"] == "Rating & more");
        // The signs &, +, = and quotes have a meaning in forms or JSON, so this shows that they
        // survive both encodings, and that 999.0 keeps its decimal.
        Assert.Equal("""{"Text":"a+b = \"ü\"","Score":999.0}""", record["h5Para"]!.ToJsonString(Json.Compact));
    }

    [Fact]
    public void Every_event_arrives_also_while_and_after_the_server_lets_one_hang()
    {
        using var givenUp = new ManualResetEventSlim();
        using var server = new PlainServer(asked =>
        {
            if ((int)Record(asked)["event_id"]! == 0)
            {
                // Event 0 gets no answer. The read blocks until the game gives up and closes the
                // connection, which is then signalled to the test.
                asked.Reply.ReadByte();
                givenUp.Set();
                return;
            }

            // It hangs up without a word, and whoever sent the next event on the same line would lose it.
            asked.Reply.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {Delivered.Length}\r\n\r\n{Delivered}"));
        });
        // A patience of 3 makes the game give up the hanging event well within the test's own
        // limit.
        using var game = new PlayedGame(ConsentTests.Settings(server.Address).Replace("\"Application.Reports.Host\"", "\"Application.Reports.Patience\": 3, \"Application.Reports.Host\""));

        // His answer is the first event.
        Consent.Give();
        for (var sent = 1; sent < 20; sent++)
        {
            // With event 0 from the consent, the server must have seen as many requests as were
            // sent so far, so each event goes out after its predecessor arrived.
            Wait(() => server.Requests.Count >= sent);
            // The last event waits until event 0 has been given up, so at least one is surely sent
            // afterwards.
            if (sent == 19) Assert.True(givenUp.Wait(patience, TestContext.Current.CancellationToken));
            PlatformBridge.logESEvent("Event");
        }

        // They may overtake each other, and the game has more to tell than these.
        Wait(() => !Enumerable.Range(0, 20).Except(Records(server).Select(static record => (int)record["event_id"]!)).Any());
    }

    [Fact]
    public void Whoever_has_agreed_is_heard_from_the_start_to_the_moment_he_closes_the_window()
    {
        using var server = new PlainServer(static asked => asked.Answer(Delivered));
        // Application.GED.Enable brings the record without an h5Action that is checked at the end.
        // Farewell lets closing wait long enough for the last event.
        using var game = new PlayedGame(ConsentTests.Settings(server.Address).Replace("\"Application.Reports.Host\"", "\"Application.GED.Enable\": true, \"Application.Reports.Host\"")) { Farewell = patience };
        Consent.Give();
        // At the first start there was no consent yet, so only a second start can send its
        // App_Open.
        game.Close();
        game.Start();
        Wait(() => Events(server).Contains("App_Open"));

        PlatformBridge.logESEvent("last");
        game.Close();

        // There is no Wait here on purpose: Close itself must have delivered the event before it
        // returned.
        Assert.Contains("last", Events(server));
        Assert.True((long?)Records(server).Single(static record => record["h5Action"] is null)["install_time"] > 0);
    }

    [Fact]
    public void A_server_that_never_answers_holds_nobody_back()
    {
        using var server = new PlainServer(static asked => asked.Stall());
        using var game = new PlayedGame(ConsentTests.Settings(server.Address));
        Consent.Give();
        PlatformBridge.logESEvent("Event");
        // The request has to be under way before closing, so that the game really closes while an
        // answer is outstanding.
        Wait(() => !server.Requests.IsEmpty);
        RecordData.hData.bestScore = 4321;

        game.Close();

        // The score was changed after the server began to stall, so closing must save it in spite
        // of the pending request.
        Assert.Equal(4321, DataStorage.getHData().bestScore);
    }

    private static List<JsonNode> Records(PlainServer server) => [.. server.Requests.Select(Record)];

    private static List<string?> Events(PlainServer server) => [.. Records(server).Select(static record => (string?)record["h5Action"])];

    /// <summary>The record in a form that is signed, in the order in which the server reads it.</summary>
    private static JsonNode Record(PlainServer.Asked asked)
    {
        // Splitting at & and = is possible because the values are encoded and contain neither. The
        // signature covers the decoded content, so that is decoded first.
        var form = Encoding.ASCII.GetString(asked.Body).Split('&').Select(static field => field.Split('=')).ToArray();
        Assert.Equal(("POST", "/client_report"), (asked.Method, asked.Path));
        Assert.Equal(["sig_kv", "signature", "content", "cten"], form.Select(static field => field[0]));
        var content = WebUtility.UrlDecode(form[2][1]);
        Assert.Equal(["A1234567", HttpPostEncrypt.CreateToken(Key, content), "p"], new[] { form[0][1], form[1][1], form[3][1] });
        // Single insists on one record in each request.
        return JsonNode.Parse(content)!["data"]!.AsArray().Single()!;
    }

    private static void Wait(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, patience));
}
