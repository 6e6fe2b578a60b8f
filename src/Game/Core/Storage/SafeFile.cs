using System.Diagnostics;
using System.Text;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Whole files of text that are never half written: whoever pulls the plug keeps this text or the one before it. Blanks at
/// the end of a text are lost.
/// </summary>
public static class SafeFile
{
    private const string Next = ".new";
    private const string Previous = ".old";
    private const string Unreadable = ".unreadable";

    /// <summary>A virus scanner may hold a file for a moment. Once the player knows that his disk refuses, nobody need wait for it.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(2), shortPatience = TimeSpan.FromSeconds(0.3);

    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.05);

    private static TaskCompletionSource refused = null!;

    static SafeFile()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    /// <summary>Done once somebody has <see cref="Insist">insisted</see> in vain: the disk is full, or nobody may write there.</summary>
    public static Task Refused => refused.Task;

    /// <summary>Tries again and again for a moment. Not on the game's own thread.</summary>
    public static void Insist(Func<bool> write)
    {
        for (var since = Stopwatch.GetTimestamp(); !write(); Thread.Sleep(pause))
        {
            if (Stopwatch.GetElapsedTime(since) < (refused.Task.IsCompleted ? shortPatience : patience)) continue;
            refused.TrySetResult();
            return;
        }
    }

    /// <summary>
    /// The earlier text stays beside it as a backup. Without <paramref name="flush"/> only a power cut can cost the
    /// new text, and writing never waits for the disk.
    /// </summary>
    /// <returns>False if the disk refused: the caller has to try again later.</returns>
    public static bool Write(string path, string text, bool flush = true) => Write([(path, text)], flush);

    /// <summary>
    /// Texts that tell of the same things: whoever pulls the plug keeps all of them or none. The next start has to call
    /// <see cref="Finish"/> with the same files, in the same order.
    /// </summary>
    /// <inheritdoc cref="Write(string, string, bool)"/>
    public static bool Write(IReadOnlyList<(string Path, string Text)> files, bool flush = true)
    {
        try
        {
            foreach (var (path, _) in files) Directory.CreateDirectory(Path.GetDirectoryName(path)!);

            // An earlier write may have failed when some had taken their places. The last one is the sign that all are there, so it
            // would lie from now on.
            FinishNow([.. files.Select(static file => file.Path)]);
            foreach (var (path, text) in files)
            {
                using var file = File.Create(path + Next);
                file.Write(Encoding.UTF8.GetBytes(Seal.Add(text)));
                file.Flush(flush);
            }

            foreach (var (path, _) in files) PutInPlace(path);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Complaints.Once($"{files[0].Path} can't be written: {exception.Message}");
            return false;
        }
    }

    /// <summary>
    /// Ends a write of several texts that was cut short: when the last one is whole, so are the others, and all take their
    /// places. Else they go, and the texts of before hold.
    /// </summary>
    public static void Finish(params IReadOnlyList<string> paths)
    {
        try
        {
            FinishNow(paths);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(exception);
        }
    }

    /// <summary>
    /// Reads the file, or its backup when the file is missing, empty, damaged or makes <paramref name="parse"/> fail. What
    /// can't be read is set aside under another name, so that the next save doesn't destroy it. None if nothing is left.
    /// </summary>
    public static T? Read<T>(string path, Func<string, T?> parse) where T : class
    {
        T? damaged = null;
        return TryRead(path, Whole) ?? TryRead(path + Previous, Whole) ?? damaged;

        T? Whole(string text)
        {
            var parsed = parse(text.TrimEnd());
            if (Seal.Fits(text)) return parsed;

            // With no other left, a record with a wrong number in it is better than none.
            damaged ??= parsed;
            throw new InvalidDataException("its check sum is wrong");
        }
    }

    private static void FinishNow(IReadOnlyList<string> paths)
    {
        var left = paths.Where(static path => File.Exists(path + Next)).ToList();
        var isWhole = left.Contains(paths[^1]) && left.All(static path => Seal.IsWhole(ReadText(path + Next)));
        foreach (var path in left)
        {
            if (isWhole) PutInPlace(path);
            else File.Delete(path + Next);
        }
    }

    /// <summary>Whoever holds the file lets go of it soon. To take it for unreadable would cost what it says.</summary>
    private static string ReadText(string path)
    {
        for (var since = Stopwatch.GetTimestamp(); ; Thread.Sleep(pause))
        {
            try
            {
                return File.ReadAllText(path);
            }
            catch (IOException) when (File.Exists(path) && Stopwatch.GetElapsedTime(since) < patience)
            {
            }
        }
    }

    private static void PutInPlace(string path)
    {
        if (File.Exists(path)) File.Replace(path + Next, path, path + Previous);
        else File.Move(path + Next, path);
    }

    private static void Forget() => refused = new(TaskCreationOptions.RunContinuationsAsynchronously);

    private static T? TryRead<T>(string path, Func<string, T?> parse) where T : class
    {
        try
        {
            // A folder of that name is no text either, and would keep every save out.
            if (!Path.Exists(path)) return null;
            var text = ReadText(path);
            if (text.Length > 0) return parse(text);

            // Left where it is, it would take the backup's place at the next save.
            File.Delete(path);
            Log.Error($"{path} was empty and is gone");
        }
        catch (Exception exception)
        {
            Log.Error($"{path} can't be read and is set aside: {exception.Message}");
            SetAside(path);
        }

        return null;
    }

    private static void SetAside(string path)
    {
        try
        {
            if (Directory.Exists(path)) Directory.Move(path, path + Unreadable);
            else File.Move(path, path + Unreadable, overwrite: true);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
