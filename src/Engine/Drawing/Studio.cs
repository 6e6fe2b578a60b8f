namespace Patio.Engine;

/// <summary>Makes the pixels of pictures on several threads, and lets go of those that nobody has seen for long.</summary>
internal static class Studio
{
    private const long Budget = 256 << 20;
    private const long Rest = 2000;

    private static readonly Lock guard = new();
    private static readonly List<Raster> finished = [];
    private static readonly List<Raster> dropped = [];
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
        List<Raster> leaving = [];
        lock (guard)
        {
            finished.Add(raster);
            var bytes = finished.Sum(static one => one.Bytes);
            foreach (var old in finished.Where(static one => IsUnused(one, Rest)).OrderBy(static one => one.LastDrawn))
            {
                if (bytes <= Budget) break;
                leaving.Add(old);
                bytes -= old.Bytes;
            }

            finished.RemoveAll(leaving.Contains);

            // Another window's thread may have taken one just before it was forgotten, so its pixels go later.
            foreach (var old in dropped.Where(static one => IsUnused(one, 2 * Rest))) old.Dispose();
            dropped.RemoveAll(static one => IsUnused(one, 2 * Rest));
            dropped.AddRange(leaving);
        }

        // Outside the lock: whoever holds a picture's own lock may be waiting for this one.
        foreach (var old in leaving) old.Art.Forget(old);
    }

    private static bool IsUnused(Raster raster, long milliseconds) => Environment.TickCount64 - raster.LastDrawn > milliseconds;
}
