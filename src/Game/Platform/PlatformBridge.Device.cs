namespace Patio.Game;

/// <summary>The device, the player's ids and consent, the store page, vibration and short sounds.</summary>
public static partial class PlatformBridge
{
    private static string consentText = "";

    public static string getDeviceId() => Native.Device.DeviceId;

    public static string getCountry() => Native.Device.Country;

    public static string GetCountrySource() => Native.Device.CountrySource;

    public static string GetLocalLanguage() => Native.Device.Language;

    public static string GetAppBundleID() => Native.Device.PackageName;

    public static string getPackageName(string name) => Native.Device.PackageName is { Length: > 0 } package ? package : name;

    public static string GetAppVersionName() => Native.Device.VersionName;

    public static int GetAppVersionCode() => Native.Device.VersionCode;

    public static string GetOsVersion() => Native.Device.OsVersion;

    public static string GetDeviceBrand() => Native.Device.Brand;

    public static string GetDeviceModel() => Native.Device.Model;

    /// <summary>The version of the phone's interfaces; a computer has none.</summary>
    public static string GetSDKInt() => "";

    /// <summary>Which group of players this is, -1 for none.</summary>
    public static int getSegmentID() => getConfigInt("Application.Segment", -1);

    /// <summary>The player's id and what kind of id it is, with a bar between them.</summary>
    public static string GetCustomerUserIdAndType() => $"{Native.Device.DeviceId}|{nameof(ids.CUIDType.UUID)}";

    public static string GetNewCustomerUserIdAndType() => GetCustomerUserIdAndType();

    /// <summary>The id alone; empty if there is none, or one that can't be told from its kind.</summary>
    public static string GetCustomerUserId() => GetNewCustomerUserIdAndType().Split('|') is [var id, _] ? id : "";

    /// <summary>The id under which the event pipeline reports this player. Other servers hear it without the pipeline, too.</summary>
    public static string getCustomUserID() => KVF.ESDataBase.GetUUID();

    public static string GetFireBaseAppInstanceId() => Native.AnalyticsInstanceId;

    public static void InitiateFireBaseAppInstanceId() => Native.FetchAnalyticsInstanceId();

    public static void setGranted(bool value) => Native.SetGranted(value);

    /// <summary>"0": no consent rules are known to hold here.</summary>
    public static string GetGDPRStatus() => "0";

    /// <summary>Asks until there is an answer, and then never again.</summary>
    public static string GetConsentString() => consentText.Length > 0 ? consentText : consentText = Native.ConsentText;

    /// <summary>A phone hides its start picture now. Here nobody waits for it.</summary>
    public static void notifyInited() { }

    public static bool HasStorePage => Native.HasStorePage;

    public static void OpenURL(string address) => Native.OpenPage(address);

    public static void gotoMarket() => Native.OpenStorePage();

    public static void submitLeaderboardScore(long score) => Native.SubmitLeaderboardScore(score);

    /// <summary>Without it nobody is asked whether he wants it.</summary>
    public static bool CanVibrate => Native.CanVibrate;

    public static void doRibrator(string data, int repeat) => Native.Vibrate(data, null, repeat);

    public static void doAmplitudeVibrator(string data, string amplitudes, int repeat) => Native.Vibrate(data, amplitudes, repeat);

    /// <summary>The name of the value says which tick is meant.</summary>
    public static void HapticFeedback(Enum effect) => Native.GiveFeedback(effect.ToString());

    public static int loadSound(string soundName) => Native.Sounds.Load(soundName);

    public static void playSound(int soundId, float volume) => Native.Sounds.Play(soundId, volume);
}
