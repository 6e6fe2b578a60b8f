/*
 * Runs the HTTP helper against a PlainServer started by the test, and compares the endings of
 * built user agents with fixed text. The request is awaited first, because its callback fills the
 * tuple that the assertions read.
 */
using System.Text;
using com.zudodovuve.data;

namespace Patio.Game.Tests;

public sealed class CHttpUtilsTests
{
    [Theory]
    [InlineData("post", "POST", "text")]
    [InlineData("GET", "GET", "")]
    public async Task Only_a_post_has_a_body_and_headers_of_the_caller_win(string method, string sent, string body)
    {
        // A 404 with a body shows that an error status still hands over its text and counts as no
        // failure.
        using var server = new PlainServer(static asked => asked.Answer("404 Not Found", "lost"u8.ToArray()));
        var answer = (Text: "", Status: 0, Failure: (Exception?)null);

        // The body is passed for GET too, so the empty body expected in that row shows that it was
        // dropped.
        await CHttpUtils.HttpAsyncRequest(server.Address, method, (text, status, failure) => answer = (text, status, failure), useUA: true,
            new Dictionary<string, string> { ["Content-Type"] = "text/plain", ["X-Group"] = "7" }, "text"u8.ToArray());

        Assert.Equal(("lost", 404, null), answer);
        var asked = server.Requests.Single();
        Assert.Equal((sent, body, "text/plain", "7"), (asked.Method, Encoding.UTF8.GetString(asked.Body), asked.Headers["Content-Type"], asked.Headers["X-Group"]));
        Assert.StartsWith("Mozilla/5.0 (Linux; Android ", asked.Headers["User-Agent"]);
    }

    [Theory]
    [InlineData("no address", -1, false)]
    [InlineData("http://127.0.0.1:1/", 0, true)]
    public async Task What_cannot_be_asked_and_who_does_not_answer_are_told_apart(string address, int expected, bool fails)
    {
        var answer = (Text: "", Status: 0, Failure: (Exception?)null);

        await CHttpUtils.HttpAsyncRequest(address, "GET", (text, status, failure) => answer = (text, status, failure));

        // An unusable address gives -1 with a text and no exception; a refused connection gives 0
        // with an exception and no text.
        Assert.Equal((expected, fails, fails), (answer.Status, answer.Failure is not null, answer.Text.Length == 0));
    }

    /// <summary>
    /// A null version is answered as Android 10. The comparison covers the end of the string, so a
    /// row may leave out the phone.
    /// </summary>
    [Theory]
    [InlineData("11", "Android 11; Pixel 5 Build/RQ3A.210805.001.A1 ) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 CD/1.2.3 Chrome/88.0.4324.93 Mobile Safari/537.36")]
    [InlineData("8.1.0", "Chrome/78.0.3904.62 Mobile Safari/537.36")]
    [InlineData(null, "Android 10; Pixel 5 Build/RQ3A.210805.001.A1 ) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 CD/1.2.3 Chrome/87.0.4280.101 Mobile Safari/537.36")]
    [InlineData("14", "Chrome/57.0.2987.108 Mobile Safari/537.36")]
    public void A_phone_names_the_browser_of_its_time(string? version, string end) =>
        Assert.EndsWith(end, UserAgents.CreateFakeAndroidUA(version, "Pixel 5", "RQ3A.210805.001.A1"));
}
