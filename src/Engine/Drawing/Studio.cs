namespace Patio.Engine;

/// <summary>Makes the pixels of pictures on several threads, and lets go of those that nobody has seen for long.</summary>
internal static class Studio
{
    /// <summary>In windows full of pixels: a screen needs five to ten.</summary>
    private const int Budget = 20;

    /// <summary>In milliseconds.</summary>
    private const int Rest = 2000;

    /// <summary>Pictures of popups: several screens full of them would stay after a few rounds. In milliseconds.</summary>
    private const int Unseen = 60_000;

    /// <summary>Of a picture that has been painted anew for another place. In milliseconds.</summary>
    private const int Replaced = 15_000;

    /// <summary>In bytes. Smaller ones, as effects have, are wanted at once and save little.</summary>
    private const long Large = 64 << 10;

    private static readonly Lock guard = new();
    private static readonly List<Raster> finished = [];
    private static readonly List<Raster> dropped = [];
    private static readonly HashSet<Task> running = [];
    private static bool willCleanUp;

    public static void Make(Raster raster, Action paint) => Run(() => Paint(raster, paint));

    public static void Paint(Raster raster, Action paint)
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
    }

    /// <summary>Any work with pictures or text on another thread. <see cref="Finish"/> waits for it.</summary>
    public static Task Run(Action work)
    {
        var task = new Task(() =>
        {
            try
            {
                work();
            }
            catch (Exception exception)
            {
                // Whoever needs what is missing now will say so.
                Log.Info(exception.Message);
            }
        });
        lock (guard) running.Add(task);
        task.ContinueWith(static done =>
        {
            lock (guard) running.Remove(done);
        }, TaskContinuationOptions.ExecuteSynchronously);
        task.Start(TaskScheduler.Default);
        return task;
    }

    /// <summary>Waits until all that has been asked for is there.</summary>
    public static void Finish()
    {
        Task[] tasks;
        lock (guard) tasks = [.. running];
        Task.WaitAll(tasks);
    }

    /// <summary>Nobody will ask for these any more.</summary>
    public static void Drop(Raster[] leaving)
    {
        lock (guard)
        {
            finished.RemoveAll(leaving.Contains);
            dropped.AddRange(leaving);
            CleanUpLater();
        }
    }

    private static void Keep(Raster raster)
    {
        lock (guard)
        {
            finished.Add(raster);
            CleanUpLater();
        }
    }

    private static void CleanUpLater()
    {
        if (willCleanUp) return;
        willCleanUp = true;
        Task.Delay(Rest).ContinueWith(static _ => CleanUp(Rest), TaskScheduler.Default);
    }

    /// <summary>
    /// Lets go of what was made for another size of the window, and of the oldest where there is too much. Old is what
    /// was left out of the latest pictures: an idle screen is not drawn and yet needs all that it shows. Of a large picture
    /// that nobody has seen for a minute only a coarse one stays, which will do while it fades in again.
    /// </summary>
    /// <param name="rest">How much older they are than the latest ones, in milliseconds.</param>
    public static void CleanUp(int rest)
    {
        List<Raster> leaving = [];
        float window;
        lock (guard)
        {
            willCleanUp = false;
            window = finished.LastOrDefault()?.Window ?? 0;
            var latest = finished.Select(static one => one.LastDrawn).DefaultIfEmpty().Max();
            var bytes = finished.Sum(static one => one.Bytes);
            var budget = Budget * 4 * window * window * Stage.Design.X * Stage.Design.Y;
            var shown = finished.GroupBy(static one => one.Art).ToDictionary(static all => all.Key, static all => all.Max(static one => one.LastDrawn));
            foreach (var old in finished.Where(one => latest - one.LastDrawn >= rest).OrderBy(static one => one.LastDrawn))
            {
                var isUnseen = old is { IsSeen: true, IsCoarse: false, Bytes: >= Large } && latest - old.LastDrawn > Unseen;
                var isReplaced = old.IsSeen && shown[old.Art] - old.LastDrawn > Replaced;
                if (bytes <= budget && old.Window == window && !isUnseen && !isReplaced) continue;
                leaving.Add(old);
                bytes -= old.Bytes;
            }

            finished.RemoveAll(leaving.Contains);

            // Another window's thread may have taken one just before it was forgotten, so its pixels go the next time.
            foreach (var old in dropped) old.Dispose();
            dropped.Clear();
            dropped.AddRange(leaving);
            if (leaving.Count > 0) CleanUpLater();
        }

        // Outside the lock: whoever holds a picture's own lock may be waiting for this one.
        foreach (var old in leaving) old.Art.Forget(old, window);
    }
}
