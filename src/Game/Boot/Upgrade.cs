using System.Globalization;
using Patio.Engine;
using Patio.Game;

namespace Tools;

/// <summary>
/// The gate at the end of the start: a game older than the settings ask for offers the way to the store, and from a given
/// day on no other way.
/// </summary>
public sealed class Upgrade : Component
{
    /// <summary>Goes on with the start. The start screen sets it.</summary>
    public Action? ContinueGame { get; set; }

    /// <summary>Whether the game may go on. If not, a notice says why.</summary>
    public bool UpgradeVersion()
    {
        var wanted = Numbers(PlatformBridge.getConfigString("Application.CheckVersion.Version", "2.4.6"));
        var own = Numbers(PlatformBridge.GetAppVersionName());
        var endTime = PlatformBridge.getConfigString("Application.CheckVersion.EndTime", "2022-2-2");
        var isDay = DateTime.TryParseExact(endTime, "yyyy-M-d", CultureInfo.InvariantCulture, DateTimeStyles.None, out var end);

        // A setting that can't be read must not lock anybody out, and "31-12-2026" would be a day long ago.
        if (wanted is null || !isDay)
        {
            Complaints.Once("Nobody is asked to update: \"Application.CheckVersion\" needs a version like 2.4.6 and a day like 2022-2-2");
            return true;
        }

        if (own is null || !IsBefore(own, wanted)) return true;

        (string, Action) update = ("upgrade_button", PlatformBridge.gotoMarket);
        if (Surroundings.Now >= end)
        {
            Notice.Show(Owner, "upgrade_must_text", update);
            return false;
        }

        Notice? notice = null;
        notice = Notice.Show(Owner, "upgrade_text", update, ("upgrade_later_button", Later));
        return false;

        void Later()
        {
            notice!.Owner.Destroy();
            ContinueGame?.Invoke();
        }
    }

    private static int[]? Numbers(string version)
    {
        var numbers = version.Split('.').Select(part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1).ToArray();
        return numbers.Contains(-1) ? null : numbers;
    }

    /// <summary>2.4.6 comes before 2.10, though not in the dictionary.</summary>
    private static bool IsBefore(int[] one, int[] other)
    {
        for (var i = 0; i < Math.Max(one.Length, other.Length); i++)
        {
            var difference = one.ElementAtOrDefault(i) - other.ElementAtOrDefault(i);
            if (difference != 0) return difference < 0;
        }

        return false;
    }
}
