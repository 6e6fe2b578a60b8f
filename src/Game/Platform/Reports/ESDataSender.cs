using System.Text.Json.Nodes;
using KVF.Lib;
using KVNetwork;
using KVNetwork.Security;
using Patio.Engine;
using Patio.Game;

namespace KVF;

/// <summary>Signs texts and posts them, on a thread of its own. Each is sent once, and one that doesn't arrive is lost.</summary>
public sealed class ESDataSender(ESDataConfig config)
{
    private readonly KVFLoopThread thread = new("ESDataLoopThread");
    private readonly CancellationTokenSource end = new();

    /// <summary>Only the thread knows them.</summary>
    private readonly List<Task> underWay = [];

    public void Send(string content) => thread.AddTask(() =>
    {
        if (end.IsCancellationRequested) return;
        underWay.RemoveAll(static post => post.IsCompleted);
        underWay.Add(Post(content));
    });

    /// <summary>Gives what is on its way so much time to arrive. Nothing is sent after that.</summary>
    public void Finish(TimeSpan patience)
    {
        if (patience > TimeSpan.Zero)
        {
            var last = new TaskCompletionSource<Task>();
            thread.AddTask(() => last.SetResult(Task.WhenAll(underWay)));
            last.Task.Unwrap().Wait(patience);
        }

        end.Cancel();
        thread.Exit();
    }

    private async Task Post(string content)
    {
        try
        {
            KeyValuePair<string, string>[] fields =
            [
                new("sig_kv", config.Signer.SigKey), new("signature", HttpPostEncrypt.CreateToken(config.Signer.HashKey!, content)), new("content", content), new("cten", "p"),
            ];
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
            patience.CancelAfter(config.Patience);
            using var request = new HttpRequestMessage(HttpMethod.Post, config.EsUri) { Content = HttpPostEncrypt.Form(fields) };
            var (status, text) = await HttpClients.Exchange(request, config.Patience, patience.Token, keepsLines: false);
            if (status is < 200 or > 299) throw new InvalidDataException($"the server answers {status}");
            var code = Json.Parse(text)?["meta"]?["code"];
            if (code is not JsonValue number || !number.TryGetValue(out int value) || value != 200) throw new InvalidDataException("the server refuses it");
            Log.Info("ESDataLoopThread----------Gamelog es ok");
        }
        catch (Exception exception)
        {
            // Whoever plays without a network would have a line for each of his moves.
            Log.Info("ESDataLoopThread----------Gamelog es fail");
            if (!end.IsCancellationRequested) Complaints.Once($"Events are lost: {exception.GetBaseException().Message}");
        }
    }
}
