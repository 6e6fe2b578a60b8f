using KVNetwork;

namespace com.zudodovuve.data;

/// <summary>Fetches a file by way of another one, so that half of it never lies where all of it is expected.</summary>
public static class CHttpDownloadUtils
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(100);

    /// <summary>The action comes once the file is there, on another thread, and never if it can't be had.</summary>
    public static void DownloadAsync(string url, string storePath, string tmpFilePath, Action completeAction) => _ = Task.Run(async () =>
    {
        // The start of the game looks at all types, and one that awaits the answer itself would load the HTTP library then.
        var sending = HttpClients.For(patience).GetAsync(url, HttpCompletionOption.ResponseHeadersRead);
        await (Task)sending;
        using var answer = sending.Result;
        answer.EnsureSuccessStatusCode();
        await using (var file = File.Create(tmpFilePath)) await answer.Content.CopyToAsync(file);
        File.Move(tmpFilePath, storePath, overwrite: true);
        completeAction();
    });
}
