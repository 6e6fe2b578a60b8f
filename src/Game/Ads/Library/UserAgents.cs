namespace com.zudodovuve.data;

/// <summary>How the browser of a phone introduces itself.</summary>
public static class UserAgents
{
    /// <summary>The first that the version begins with. One has a blank where a slash belongs, and servers know it so.</summary>
    private static readonly (string Version, string Browser)[] browsers =
    [
        ("13", "Chrome/108.0.5359.128"), ("12", "Chrome 104.0.5112.79"), ("11", "Chrome/88.0.4324.93"), ("10", "Chrome/87.0.4280.101"),
        ("9", "Chrome/83.0.4103.106"), ("8.1", "Chrome/78.0.3904.62"), ("8", "Chrome/77.0.3865.120"), ("7.1", "Chrome/76.0.3809.89"),
        ("7", "Chrome/74.0.3729.186"), ("", "Chrome/57.0.2987.108"),
    ];

    /// <param name="osVersion">10 if nobody knows.</param>
    public static string CreateFakeAndroidUA(string? osVersion, string buildModel, string buildId)
    {
        osVersion ??= "10";
        var browser = Array.Find(browsers, browser => osVersion.StartsWith(browser.Version, StringComparison.Ordinal)).Browser;
        return $"Mozilla/5.0 (Linux; Android {osVersion}; {buildModel} Build/{buildId} ) AppleWebKit/537.36 (KHTML, like Gecko) " +
            $"Version/4.0 CD/{DeviceUtils.SdkVersion} {browser} Mobile Safari/537.36";
    }
}
