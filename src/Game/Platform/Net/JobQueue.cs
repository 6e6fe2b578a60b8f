namespace KVNetwork.Job;

/// <summary>One transfer of a topic at a time: two that write the same file would spoil it.</summary>
public sealed class JobQueue
{
    private const int JobTimeOut = 60;
    private static readonly JobQueue instance = new();

    private readonly Lock gate = new();
    private readonly List<DataTransfer> candidates = [];
    private readonly List<DataTransfer> running = [];

    public static JobQueue GetInstance() => instance;

    public List<DataTransfer> GetCandidates()
    {
        lock (gate) return [.. candidates];
    }

    public List<DataTransfer> GetRunning()
    {
        lock (gate) return [.. running];
    }

    /// <returns>False if it has to wait. It is then sent when its turn comes.</returns>
    public bool TryRunning(DataTransfer transfer)
    {
        lock (gate)
        {
            var mayRun = !Limit(transfer);
            (mayRun ? running : candidates).Add(transfer);
            return mayRun;
        }
    }

    /// <summary>It is over, or has been given up while it waited.</summary>
    public void Finish(DataTransfer transfer)
    {
        lock (gate)
        {
            running.Remove(transfer);
            candidates.Remove(transfer);
            foreach (var next in candidates.ToList())
            {
                if (Limit(next)) continue;
                candidates.Remove(next);
                running.Add(next);
                next.Run();
            }
        }
    }

    /// <summary>One that has been silent for so long holds nobody up any more.</summary>
    private bool Limit(DataTransfer transfer) =>
        running.Exists(other => other.Topic == transfer.Topic && other.SilentFor < TimeSpan.FromSeconds(JobTimeOut));
}
