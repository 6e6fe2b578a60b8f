using System.Runtime.InteropServices;

namespace Patio.Desktop;

/// <summary>
/// Pictures are painted on many threads, and the C library of most Linux systems gives each of them a heap of its own that it
/// hardly ever gives back: a hundred megabytes after some rounds.
/// </summary>
internal static partial class NativeMemory
{
    private const int MmapThreshold = -3;
    private const int ArenaMax = -8;

    public static void KeepTogether()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Set(ArenaMax, 2);

            // What is larger, as nearly all pictures are, goes back to the system as soon as it is free.
            _ = Set(MmapThreshold, 64 << 10);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, which doesn't do that.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int Set(int parameter, int value);
}
