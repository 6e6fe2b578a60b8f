using System.Globalization;

namespace KVNetwork;

/// <summary>Names for requests, so that an answer finds the one who asked.</summary>
public static class NetGUID
{
    private static string userId = "none";
    private static uint id;

    public static void SetUserId(string user) => userId = user;

    public static string Generate()
    {
        // The largest number is left out.
        var number = Interlocked.Increment(ref id);
        if (number == uint.MaxValue) number = Interlocked.Increment(ref id);
        return string.Create(CultureInfo.InvariantCulture, $"c_{userId}_{DateTime.UtcNow.Ticks}_{number}");
    }
}
