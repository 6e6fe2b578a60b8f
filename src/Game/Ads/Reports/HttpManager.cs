using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using KVNetwork;
using Patio.Engine;
using Patio.Game;
using Plugins;
using Tools;

namespace HttpHelper;

/// <summary>
/// Talks to two servers for as long as the game runs: one tells which players click on ads like a machine, the other gets reports,
/// encrypted. Neither hears anything before the player agrees.
/// </summary>
public sealed class HttpManager : Component
{
    private const string _bundleName = "com.grainmere.android";
    private const int ResponseCodeOk = 200;
    private const int Suspect = 3;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(15);
    private bool hasAsked;

    static HttpManager() => StaticState.OnReset(static () => Instance = null);

    public static HttpManager? Instance { get; private set; }

    private static string? UserStatusHost => Consent.IsGiven ? ReportHosts.Find("Application.UserStatus.Host") : null;

    private static string Query => $"?bundle={_bundleName}&uuid={Uri.EscapeDataString(KVF.ESDataBase.GetUUID())}&test=";

    /// <summary>This game has found out by itself that the player is one of those.</summary>
    public void ReportBlackListUser()
    {
        if (UserStatusHost is not { } host) return;

        // This server wants the player's own clock.
        var time = (long)(Surroundings.Now - DateTime.UnixEpoch).TotalMilliseconds;
        _ = Exchange("GET", $"{host}/f/user_ban{Query}&timestamp={time.ToString(CultureInfo.InvariantCulture)}");
    }

    /// <summary>Tells whether the server took it, and what it said, or why nobody could read that. The answer comes on the game's thread.</summary>
    /// <param name="secret">Encrypts the text and the answer; without it both are plain.</param>
    public Task<(bool IsOk, string Text)> PostRequest(string url, string param, IReadOnlyDictionary<string, string> headers, string? secret) =>
        Exchange("POST", url, param, headers, secret);

    protected override void OnCreated()
    {
        Instance = this;
        Owner.KeepAcrossScenes();
        Listen(call => TimeTools.DayReset += call, call => TimeTools.DayReset -= call, SpendReports.SendRoasDeviceInfo);
        Listen(call => Consent.Changed += call, call => Consent.Changed -= call, Begin);
        Run(BeginWithTheGame());
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>Nothing of this may hold up the start.</summary>
    private IEnumerator<Wait> BeginWithTheGame()
    {
        yield return Wait.Until(() => !Owner.Stage.Scenes.IsOpen("loading"));
        Begin();
    }

    private void Begin()
    {
        SpendReports.SendRoasDeviceInfo();
        if (hasAsked || UserStatusHost is not { } host) return;
        hasAsked = true;
        _ = AskUserStatus(host);
    }

    private static async Task AskUserStatus(string host)
    {
        var (isOk, text) = await Exchange("GET", $"{host}/f/user_status{Query}");
        if (!isOk || !text.IsNormalized() || ReadStatus(text) is not { } status) return;
        var (player, state) = (RecordData.lData, status == Suspect ? 1 : 0);
        if (player.mopubUserState == state) return;
        player.mopubUserState = state;
        if (state == 0) player.blackListTime = default;
        DataStorage.setLdata();
        PlatformBridge.ChangeMopubAds();
    }

    private static int? ReadStatus(string text)
    {
        try
        {
            return Json.Parse(text) is JsonObject answer && answer["user_status"] is JsonValue value && value.TryGetValue(out int status) && status != -1 ? status : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static Task<(bool IsOk, string Text)> Exchange(
        string method, string url, string param = "", IReadOnlyDictionary<string, string>? headers = null, string? secret = null) => Task.Run(async () =>
    {
        try
        {
            using var ending = Consent.Limit(patience);
            using var request = new HttpRequestMessage(HttpMethod.Parse(method), url);
            if (param.Length > 0) request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(secret is null ? param : AESUtil.Encrypt(param, secret)));
            foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            {
                if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);
            }

            var (status, text) = await HttpClients.Exchange(request, patience, ending.Token);
            return (status == ResponseCodeOk, secret is null || text.Length == 0 ? text : AESUtil.Decrypt(text, secret));
        }
        catch (Exception exception)
        {
            return (false, exception.Message);
        }
    });
}
