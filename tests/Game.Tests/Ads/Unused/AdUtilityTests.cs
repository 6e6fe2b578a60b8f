/*
 * Checks three helpers that stand apart from each other: text encryption, work posted to a serial
 * thread, and file downloads.
 */
using System.Security.Cryptography;
using com.zudodovuve.data;
using KVNetwork;

namespace Patio.Game.Tests;

public sealed class AdUtilityTests
{
    [Fact]
    public void A_text_comes_back_with_the_same_key_and_start_value_and_a_wrong_one_says_why_not()
    {
        // Only the first 16 characters of the key count, so the text encrypted with the longer key
        // opens with the short one. A start value is filled up with zeros, so "start" and
        // "start\0" are the same.
        var (_, secret) = AESUtils.AESEncrypt("Grüße", "0123456789abcdef and more", "start", PaddingMode.PKCS7, CipherMode.CBC);

        Assert.Equal((true, "Grüße"), AESUtils.AESDecrypt(secret, "0123456789abcdef", "start\0", PaddingMode.PKCS7, CipherMode.CBC));
        // Text that is no base64 gives a result with IsOk false instead of an exception.
        Assert.False(AESUtils.AESDecrypt("no base64!", "key", "start", PaddingMode.PKCS7, CipherMode.CBC).IsOk);
    }

    [Fact]
    public void Who_takes_his_work_back_leaves_that_of_others_and_may_hand_in_more()
    {
        var (mine, other) = (new Handler(), new Handler());
        var done = new List<int>();
        using var gate = new ManualResetEventSlim();
        // The gate blocks the serial thread, so the posted work is still queued when
        // RemoveMessages runs; without it, 1 might already be done.
        ThreadSwitcher.RunOnSerialThread(gate.Wait);
        mine.Post(() => done.Add(1));
        other.Post(() => done.Add(2));

        mine.RemoveMessages();
        mine.Post(() => done.Add(3));
        gate.Set();

        Assert.True(ThreadSwitcher.WaitUntilDone(TimeSpan.FromSeconds(20)));
        Assert.Equal([2, 3], done);
    }

    [Fact]
    public async Task A_file_is_replaced_when_all_of_it_is_there_and_by_no_error_page()
    {
        // Longer than any text that a server may answer.
        var content = new string('x', HttpClients.MostBytes + 1);
        using var folder = new TemporaryFolder();
        using var server = new PlainServer(asked =>
        {
            if (asked.Path == "/file") asked.Answer(content);
            else asked.Answer("404 Not Found", "lost"u8.ToArray());
        });
        var (target, part) = (folder.File("target"), folder.File("part"));
        File.WriteAllText(target, "old");
        File.WriteAllText(part, "left by an earlier try");

        // An error answer must not call back, so this callback fails the test if it runs.
        CHttpDownloadUtils.DownloadAsync(server.Address + "nothing", target, part, static () => Assert.Fail());
        var done = new TaskCompletionSource();
        CHttpDownloadUtils.DownloadAsync(server.Address + "file", target, part, done.SetResult);
        await done.Task.WaitAsync(TimeSpan.FromSeconds(20), TestContext.Current.CancellationToken);

        // The whole text must match, so the words left in the part file may not end up in front of
        // the download.
        Assert.Equal(content, File.ReadAllText(target));
    }
}
