using System.Security.Cryptography;
using com.zudodovuve.data;

namespace Patio.Game.Tests;

public sealed class AdUtilityTests
{
    [Fact]
    public void A_text_comes_back_with_the_same_key_and_start_value_and_a_wrong_one_says_why_not()
    {
        var (_, secret) = AESUtils.AESEncrypt("Grüße", "0123456789abcdef and more", "start", PaddingMode.PKCS7, CipherMode.CBC);

        Assert.Equal((true, "Grüße"), AESUtils.AESDecrypt(secret, "0123456789abcdef", "start\0", PaddingMode.PKCS7, CipherMode.CBC));
        Assert.False(AESUtils.AESDecrypt("no base64!", "key", "start", PaddingMode.PKCS7, CipherMode.CBC).IsOk);
    }

    [Theory]
    [InlineData("11", "Android 11; Pixel 5 Build/RQ3A.210805.001.A1 ) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 CD/1.2.3 Chrome/88.0.4324.93 Mobile Safari/537.36")]
    [InlineData("8.1.0", "Chrome/78.0.3904.62 Mobile Safari/537.36")]
    [InlineData(null, "Android 10; Pixel 5 Build/RQ3A.210805.001.A1 ) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 CD/1.2.3 Chrome/87.0.4280.101 Mobile Safari/537.36")]
    [InlineData("14", "Chrome/57.0.2987.108 Mobile Safari/537.36")]
    public void A_phone_names_the_browser_of_its_time(string? version, string end) =>
        Assert.EndsWith(end, UserAgents.CreateFakeAndroidUA(version, "Pixel 5", "RQ3A.210805.001.A1"));

    [Fact]
    public async Task A_file_is_replaced_when_all_of_it_is_there_and_by_no_error_page()
    {
        using var folder = new TemporaryFolder();
        using var server = new PlainServer(static asked =>
        {
            if (asked.Path == "/file") asked.Answer("new");
            else asked.Answer("404 Not Found", "lost"u8.ToArray());
        });
        var (target, part) = (folder.File("target"), folder.File("part"));
        File.WriteAllText(target, "old");
        File.WriteAllText(part, "left by an earlier try");

        CHttpDownloadUtils.DownloadAsync(server.Address + "nothing", target, part, static () => Assert.Fail());
        var done = new TaskCompletionSource();
        CHttpDownloadUtils.DownloadAsync(server.Address + "file", target, part, done.SetResult);
        await done.Task.WaitAsync(TimeSpan.FromSeconds(20), TestContext.Current.CancellationToken);

        Assert.Equal("new", File.ReadAllText(target));
    }
}
