using KVNetwork.Security;
using Patio.Game;

namespace KVF;

/// <summary>Where events go, and what they are signed with.</summary>
public sealed partial record ESDataConfig(string EsUri, HttpPostEncrypt Signer, TimeSpan Patience)
{
    /// <summary>What the settings say now; none if nothing can be sent.</summary>
    public static ESDataConfig? Read()
    {
        if (ReportHosts.Find("Application.Reports.Host") is not { } host) return null;
        var signer = new HttpPostEncrypt(PlatformBridge.getConfigString("Application.Reports.KeyId", ""), PlatformBridge.getConfigString("Application.Reports.Key", ""));
        if (signer.HashKey is not null) return new(host + "/client_report", signer, TimeSpan.FromSeconds(PlatformBridge.getConfigFloat("Application.Reports.Patience", 10, 0.1f, 60)));
        Complaints.Once("Application.Reports.Key must have 32 characters, so no event is sent");
        return null;
    }
}
