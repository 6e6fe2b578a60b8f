using KVNetwork;

namespace Patio.Game;

/// <summary>The servers to which the game may report. The settings name them; as shipped they name none, and nothing leaves the machine.</summary>
public static class ReportHosts
{
    /// <summary>Servers that hear of ads.</summary>
    private static readonly string[] forAds = ["Application.AdEvents.Host", "Application.Spend.Host", "Application.UserStatus.Host"];

    /// <summary>Somebody would hear the game, so the player has to be asked.</summary>
    public static bool AreSet => KVF.ESDataConfig.Read() is not null || Array.Exists(forAds, static host => Find(host) is not null);

    /// <summary>The whole address of a server, as "https://reports.example:8443"; none if it isn't set or not safe.</summary>
    public static string? Find(string setting)
    {
        var address = PlatformBridge.getConfigString(setting, "");
        if (address.Length == 0) return null;
        if (HttpClients.IsSafe(address)) return address.TrimEnd('/');
        Complaints.Once($"{setting} is no https address, so nothing is sent there");
        return null;
    }
}
