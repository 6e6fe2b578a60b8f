using Patio.Engine;
using Patio.Game;

namespace Platform;

/// <summary>Facts for reports that are known from the start, and the analytics id, which may take its time.</summary>
public sealed class NativeDataManager : Singleton<NativeDataManager>
{
    private const string FirebaseAppInstanceIdKey = "FirebaseAppInstanceIdKey";
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(7);

    private NativeDataManager() { }

    public string AppsFlyerUID { get; private set; } = "";

    public string DeviceBrand { get; private set; } = "";

    public string FirebaseAppInstanceId { get; private set; } = "";

    /// <summary>Hands the id to the ad reports and tells whether they were ready for it; they set it.</summary>
    public Func<string, bool> UpdateAdEventSDKAppInstanceId { get; set; } = static _ => true;

    public void Init()
    {
        AppsFlyerUID = ids.AppsFlyerHelper.AppsFlyerId;
        DeviceBrand = PlatformBridge.GetDeviceBrand();
        FirebaseAppInstanceId = StoredSettings.GetString(FirebaseAppInstanceIdKey);
        _ = FindAppInstanceId();
    }

    public string GetFirebaseAppInstanceId() => FirebaseAppInstanceId;

    /// <summary>Asks twice, and once it knows the id, offers it until the ad reports take it.</summary>
    private async Task FindAppInstanceId()
    {
        var clock = Stage.Current.Clock;
        var mayFetch = true;
        while (true)
        {
            await Task.Delay(pause, clock);
            var id = PlatformBridge.GetFireBaseAppInstanceId();
            if (id.Length > 0)
            {
                FirebaseAppInstanceId = id;
                StoredSettings.SetString(FirebaseAppInstanceIdKey, id);
                if (UpdateAdEventSDKAppInstanceId(id)) return;
            }
            else
            {
                if (!mayFetch) return;
                mayFetch = false;
                PlatformBridge.InitiateFireBaseAppInstanceId();
            }
        }
    }
}
