using System.Globalization;

namespace Patio.Game;

/// <summary>
/// Whether the game may report how it is played. Only the player says so, and only where somebody would hear it is there anything
/// to ask. The journal of a developer stays on his machine and hears in any case, but for what is meant for the <see cref="ITrackers"/>.
/// </summary>
public static class Consent
{
    private const string Answer = "ReportConsent";
    private const string AskedAt = "ReportConsentAskedAt";
    private const string Yes = "yes";
    private const string No = "no";

    private static readonly TimeSpan rest = TimeSpan.FromDays(7);

    private static CancellationTokenSource end = new();

    static Consent() => StaticState.OnReset(static () => (Changed, end) = (null, new()));

    /// <summary>He has agreed, or taken it back. Whoever sends anything begins or ends now.</summary>
    public static event Action? Changed;

    /// <summary>Without it nothing is sent, and nothing kept to be sent later.</summary>
    public static bool IsGiven => ReportHosts.AreSet && StoredSettings.GetString(Answer) == Yes;

    /// <summary>He may be asked: he has not answered, and was left in peace for a week.</summary>
    public static bool IsDue => ReportHosts.AreSet && StoredSettings.GetString(Answer).Length == 0 &&
        (!long.TryParse(StoredSettings.GetString(AskedAt), NumberStyles.None, CultureInfo.InvariantCulture, out var asked) ||
            Math.Abs(Tools.TimeTools.GetCurrentSTime() - asked) >= rest.TotalSeconds);

    /// <summary>For one request that the player has to have agreed to: ends after so much time, or when he takes that back.</summary>
    public static CancellationTokenSource Limit(TimeSpan patience)
    {
        var limit = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        limit.CancelAfter(patience);
        return limit;
    }

    public static void Give() => Set(Yes);

    /// <summary>Who has agreed takes it back and isn't asked again. Anybody else has decided nothing.</summary>
    public static void Decline()
    {
        if (StoredSettings.GetString(Answer) == Yes) Set(No);
        else StoredSettings.SetString(AskedAt, Tools.TimeTools.GetCurrentSTime().ToString(CultureInfo.InvariantCulture));
    }

    private static void Set(string answer)
    {
        if (StoredSettings.GetString(Answer) == answer) return;
        StoredSettings.SetString(Answer, answer);
        if (answer == Yes) end = new();
        else end.Cancel();
        PlatformBridge.setGranted(answer == Yes);
        Changed?.Invoke();
    }
}
