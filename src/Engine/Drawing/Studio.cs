namespace Patio.Engine;

/// <summary>Makes the pixels of pictures on several threads, and lets go of those that nobody has seen for long.</summary>
internal static class Studio
{
    private const long Budget = 256 << 20;
    private const long Rest = 2000;

    private static readonly Lock guard = new();
    private static readonly List<Raster> finished = [];
    private static readonly HashSet<Task> running = [];

    public static void Make(Raster raster, Action paint)
    {
        var task = new Task(() =>
        {
            try
            {
                paint();
            }
            catch (Exception exception)
            {
                // A picture less is no reason to stop the game.
                Log.Error(exception);
                raster.GiveUp();
            }

            Keep(raster);
        });
        lock (guard) running.Add(task);
        task.ContinueWith(static done =>
        {
            lock (guard) running.Remove(done);
        }, TaskContinuationOptions.ExecuteSynchronously);
        task.Start(TaskScheduler.Default);
    }

    /// <summary>Waits until all that has been asked for is there.</summary>
    public static void Finish()
    {
        Task[] tasks;
        lock (guard) tasks = [.. running];
        Task.WaitAll(tasks);
    }

    private static void Keep(Raster raster)
    {
        List<Raster> dropped = [];
        lock (guard)
        {
            finished.Add(raster);
            var bytes = finished.Sum(static one => one.Bytes);
            if (bytes <= Budget) return;
            foreach (var old in finished.Where(static one => Environment.TickCount64 - one.LastDrawn > Rest).OrderBy(static one => one.LastDrawn))
            {
                dropped.Add(old);
                bytes -= old.Bytes;
                if (bytes <= Budget) break;
            }

            finished.RemoveAll(dropped.Contains);
        }

        // Not disposed: another window's thread may be drawing it this moment.
        foreach (var old in dropped) old.Art.Forget(old);
    }
}
