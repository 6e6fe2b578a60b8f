namespace Patio.Game;

/// <summary>What the game never asks of the world outside.</summary>
public static partial class PlatformBridge
{
    /// <summary>-1 while none may show, because of the pause between two or for want of one.</summary>
    public static int GetInterstitialAdType() => RecordData.hData.showIntAdTime > 0 || !isInterstitialReady() ? -1 : 0;

    public static string getPackageName(string name) => Native.Device.PackageName is { Length: > 0 } package ? package : name;

    public static void showToast(string message) => Native.ShowToast(message);

    public static void showLeaderboard() => Native.ShowLeaderboard();

    public static void submitBannerReturnData(string json, string adChance) => SubmitAd(json, adChance, banner: true);

    public static void setCustomUserPropertyLevelApply(string tagName, int value) => SetProperty(tagName, value, apply: true);
}
