/*
 * Answers the game's native calls on a plain computer. Settings and topics come from a
 * RemoteConfiguration built in the constructor, and a change that Refresh finds there is passed on
 * as TopicFetched. Reports go to the subscribers of Reported, and buzzes to Rumble, which may be
 * missing. Calls for services that don't exist here do nothing or write to the log, and are
 * virtual so that a derived class can answer them.
 */
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>
/// A computer without any service around it. Settings come from files, events go to whoever listens here and else
/// nowhere, and nothing leaves the machine unless the player opens the store page.
/// </summary>
public class DesktopSide : INativeSide
{
    private const string StorePageSetting = "Application.StorePage";

    /// <summary>As patterns measure it.</summary>
    private const float strongest = 255;

    private readonly RemoteConfiguration configuration;

    /// <summary>The settings that are shipped with the game, with others laid over them.</summary>
    public DesktopSide(params IEnumerable<string> settingsFiles)
    {
        // Each path becomes a function, not an opened file, because the configuration looks the
        // file up again at every refresh.
        var others = settingsFiles.Select(static file => (file, (Func<ContentFile?>)(() => ContentFile.On(file))));
        // The shipped file must stay first, since later layers win: if it says "a" for a key and a
        // given file says "b", GetSetting returns "b".
        configuration = new([("content/settings/remote.json", static () => ContentFiles.Find("settings/remote.json")), .. others]);
        // The files have already been read once by now, so their first content raises no
        // TopicFetched.
        configuration.TopicChanged += topic => TopicFetched?.Invoke(topic);
    }

    public event Action<string>? TopicFetched;

    /// <summary>Every event that the game reports, on any channel.</summary>
    public event Action<GameEvent>? Reported;

    public DeviceFacts Device
    {
        // Found at the first read and then kept; a value set by an initializer spares FindFacts
        // and its stored id.
        get => field ??= FindFacts();
        init;
    }

    public ISoundPool Sounds { get; init; } = new SoundPool();

    /// <summary>The game asks once, for all purposes.</summary>
    public string ConsentText => Consent.IsGiven ? "11111111111" : "";

    public virtual string AnalyticsInstanceId => "";

    public string GetSetting(string key) => configuration.GetSetting(key);

    public JsonNode? GetTopicValue(string topic, string variation) => configuration.GetTopicValue(topic, variation);

    public void Refresh() => configuration.Refresh();

    public bool IsHeard => Reported is not null;

    public void Report(GameEvent report) => Reported?.Invoke(report);

    /// <summary>
    /// Applies the same test as OpenPage, so a missing or unusable address counts as no page.
    /// </summary>
    public bool HasStorePage => IsWebAddress(GetSetting(StorePageSetting), out _);

    public void OpenStorePage() => OpenPage(GetSetting(StorePageSetting));

    /// <summary>Only a web address is opened: a shell would run anything else that a settings file names.</summary>
    public virtual void OpenPage(string address)
    {
        if (!IsWebAddress(address, out var page))
        {
            Log.Info($"\"{address}\" is no web address");
            return;
        }

        try
        {
            // Start may return null when a running browser takes the page; Dispose frees the
            // handle and doesn't close the browser.
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    public virtual void SetGranted(bool granted) { }

    public virtual void FetchAnalyticsInstanceId() { }

    public virtual void ShowLeaderboard() => Log.Info("There is no leaderboard here");

    public virtual void SubmitLeaderboardScore(long score) { }

    public virtual void ShowToast(string message) => Log.Info(message);

    /// <summary>What rumbles in the player's hands. The window brings it.</summary>
    public IRumble? Rumble { get; set; }

    public virtual bool CanVibrate => Rumble is { IsConnected: true };

    /// <summary>Nothing here repeats for ever: nobody could stop it.</summary>
    public virtual void Vibrate(string pattern, string? amplitudes, int repeat)
    {
        if (!CanVibrate) return;
        var times = ArrayTools.SplitStringToIntArray(pattern, ',');
        var strengths = amplitudes is null ? null : ArrayTools.SplitStringToIntArray(amplitudes, ',');
        // Without amplitudes odd steps buzz fully and even ones rest: "0,50,100,50" buzzes 50 ms,
        // rests 100, buzzes 50. With them 128 gives about 0.5, and a step beyond the list rests.
        // Nobody awaits the task, so the caller goes on at once.
        _ = Play(times, step => strengths is null ? step % 2 : strengths.ElementAtOrDefault(step) / strongest);
    }

    public virtual void GiveFeedback(string kind)
    {
        var (strength, milliseconds) = kind switch
        {
            "CONFIRM" => (0.5f, 60),
            "LONG_PRESS" => (0.7f, 120),
            _ => (0.35f, 35),
        };
        Rumble?.Shake(strength, milliseconds);
    }

    private async Task Play(int[] times, Func<int, float> strengthOf)
    {
        for (var step = 0; step < times.Length; step++)
        {
            // Negative times must not reach Task.Delay, where -1 ms waits for ever and less
            // throws. The skipped step still counts, so rest and buzz keep their turns.
            if (times[step] <= 0) continue;
            // An amplitude of 300 would give 1.18, but Shake takes 1 at most.
            if (strengthOf(step) > 0) Rumble?.Shake(Math.Min(strengthOf(step), 1), times[step]);
            // Rests and buzzes both wait their full time, so the next step begins as this one
            // ends.
            await Task.Delay(TimeSpan.FromMilliseconds(times[step]), Surroundings.Clock);
        }
    }

    private static bool IsWebAddress(string address, [NotNullWhen(true)] out Uri? page) =>
        Uri.TryCreate(address, UriKind.Absolute, out page) && page.Scheme is ("https" or "http");

    private static DeviceFacts FindFacts()
    {
        // "iv" stands for the invariant culture, which is no language to report, so it becomes
        // "en" below.
        var language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        var id = FindId();
        // 1.2.3 gives the name "1.2.3" and the code 10203; minor and build must stay below 100 for
        // codes to keep their order.
        var version = typeof(DesktopSide).Assembly.GetName().Version!;
        return new()
        {
            DeviceId = id,
            AdvertisingId = id,
            Country = RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } country and not "IV" ? country : "",
            CountrySource = "setting",
            Language = language == "iv" ? "en" : language,
            PackageName = "patio",
            VersionName = version.ToString(3),
            VersionCode = version.Major * 10000 + version.Minor * 100 + version.Build,
            OsVersion = RuntimeInformation.OSDescription,
            Model = RuntimeInformation.OSArchitecture.ToString(),
        };
    }

    private static string FindId()
    {
        const string Key = "DeviceId";
        // Made and stored at the first need, so later starts read the same id.
        if (!StoredSettings.HasKey(Key)) StoredSettings.SetString(Key, Guid.NewGuid().ToString());
        return StoredSettings.GetString(Key);
    }
}
