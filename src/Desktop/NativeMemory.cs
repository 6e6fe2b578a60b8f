using System.Runtime.InteropServices;

namespace Patio.Desktop;

/// <summary>
/// Pictures are painted on many threads, and the C library of most Linux systems gives each of them a heap of its own, from which
/// hardly anything goes back: a hundred megabytes after some rounds.
/// </summary>
internal static partial class NativeMemory
{
    private const int ArenaMax = -8;

    /// <summary>In milliseconds.</summary>
    private const long Often = 20_000;

    private static readonly bool isOurs = OperatingSystem.IsLinux() && KeepTogether();
    private static long given;

    /// <summary>Comes before other threads ask for memory.</summary>
    public static void Begin() => _ = isOurs;

    /// <summary>Gives back what is free. Takes some milliseconds, so call it while nothing moves. False if it is too early for that.</summary>
    public static bool GiveBack()
    {
        if (Environment.TickCount64 - given < Often) return false;
        given = Environment.TickCount64;
        if (isOurs) _ = Trim(0);
        return true;
    }

    /// <summary>
    /// Tidies up the game's own objects, too, which else keep twice the room that they need. It all stands still for up to 40 ms, so call it while
    /// nobody is there to notice.
    /// </summary>
    public static void Collect()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        GC.WaitForPendingFinalizers();
        if (isOurs) _ = Trim(0);
    }

    private static bool KeepTogether()
    {
        try
        {
            return Set(ArenaMax, 2) != 0;
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, which doesn't do that.
            return false;
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int Set(int parameter, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
