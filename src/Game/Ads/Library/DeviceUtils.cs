using System.Numerics;
using Patio.Engine;
using Patio.Game;
using Plugins;

namespace com.zudodovuve.data;

/// <summary>What events tell of the machine. Read on the game's thread, since the one for reports must not ask there.</summary>
internal static class DeviceUtils
{
    /// <summary>The server reads events as those of this version.</summary>
    public const string SdkVersion = "1.2.3";

    private const float UsualDpi = 96;
    private static readonly DeviceFacts unknown = new() { DeviceId = "", VersionCode = -1 };

    static DeviceUtils() => StaticState.OnReset(static () => (Facts, Gaid, DeviceType, GlobalIP) = (unknown, "", "", ""));

    public static DeviceFacts Facts { get; private set; } = unknown;

    public static string Gaid { get; private set; } = "";

    public static string DeviceType { get; private set; } = "";

    /// <summary>As the world sees this computer.</summary>
    public static string GlobalIP { get; private set; } = "";

    /// <summary>A fact that can't be read leaves the others.</summary>
    public static void Load()
    {
        AppLovinMediationAdapter.Guard(static () => Facts = PlatformBridge.Native.Device);
        AppLovinMediationAdapter.Guard(static () => Gaid = ids.IDs.Instance.GetGAID().Id);
        AppLovinMediationAdapter.Guard(static () => DeviceType = TypeOf(Stage.Current.PixelSize, 0));
    }

    public static string GetUserAgent() => UserAgents.CreateFakeAndroidUA(Facts.OsVersion is { Length: > 0 } version ? version : null, Facts.Model, "");

    /// <summary>From seven inches on it is a "Pad".</summary>
    /// <param name="dpi">0 if nobody knows.</param>
    public static string TypeOf(Vector2 pixels, float dpi) => pixels.Length() / (dpi > 0 ? dpi : UsualDpi) >= 7 ? "Pad" : "Phone";

    /// <summary>Only if the settings name a server that tells it.</summary>
    /// <param name="completeAction">Comes with the answer, on another thread, also if that is none.</param>
    public static void RefreshGlobalIP(Action? completeAction = null)
    {
        if (ReportHosts.Find("Application.AdEvents.IpEcho") is not { } echo) return;
        CHttpUtils.HttpAsyncRequest(echo, "GET", (text, status, _) =>
        {
            if (status == 200) GlobalIP = text;
            completeAction?.Invoke();
        });
    }
}
