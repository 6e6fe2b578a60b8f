/*
 * Lets a message through to the engine's log if its level reaches a threshold, which starts at
 * Warn. The four one-letter methods pair a level with an engine writer, and Write compares and
 * adds the tag.
 */
using Patio.Engine;
using Patio.Game;
using static com.zudodovuve.data.AdHelperLogLevel;

namespace com.zudodovuve.data;

public enum AdHelperLogLevel
{
    Debug = 1,
    Info,
    Warn,
    Error,
}

/// <summary>What the library writes into the log: nothing below its level.</summary>
public static class AdHelperLog
{
    private const string SdkTag = "AdEventHelper";

    private static AdHelperLogLevel logLevel = Warn;
    private static bool hasInitLogLevel;

    static AdHelperLog() => StaticState.OnReset(static () => (logLevel, hasInitLogLevel) = (Warn, false));

    /// <param name="auto">The library chooses by itself: only if nobody has chosen before.</param>
    public static void SetLogLevel(AdHelperLogLevel level, bool auto)
    {
        // An automatic choice counts too, so a later automatic one changes nothing until a reset,
        // while a call with auto false wins at any time.
        if (!auto || !hasInitLogLevel) (logLevel, hasInitLogLevel) = (level, true);
    }

    /// <summary>
    /// Shares Log.Info with I, so the level in the text tells them apart.
    /// </summary>
    public static void D(string message) => Write(Debug, Log.Info, message);

    public static void I(string message) => Write(Info, Log.Info, message);

    public static void W(string message) => Write(Warn, Log.Warning, message);

    public static void E(string message) => Write(Error, Log.Error, message);

    private static void Write(AdHelperLogLevel level, Action<string> write, string message)
    {
        if (level >= logLevel) write($"{level} [{SdkTag}] {message}");
    }
}
