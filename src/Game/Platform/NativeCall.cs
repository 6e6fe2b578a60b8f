using System.Globalization;
using HotFixTag;
using Patio.Engine;
using Tools;

namespace Patio.Game;

/// <summary>
/// Hears what the native side has to say for as long as the game runs, and when the player is back. It also lets the pause between
/// two interstitials pass.
/// </summary>
public sealed class NativeCall : Component
{
    private bool wasAway;

    static NativeCall() => StaticState.OnReset(() => Instance = null);

    public static NativeCall? Instance { get; private set; }

    /// <summary>Opens the popup that asks for consent; the popups set it.</summary>
    public Action? AskForConsent { get; set; }

    /// <summary>An ad covers the game. Coming back from it is no return of the player.</summary>
    public bool ShowAdsIntoBackground { get; set; }

    /// <summary>A topic has new values.</summary>
    public void QxTopicRemoteConfigFetched(string topic)
    {
        switch (topic)
        {
            case GameConfig.JOURNEY_LV_DIFFICULTY: SteerlaneReloadData.RefreshJourneyScriptDifficultyData(); break;
            case GameConfig.CLASSIC_LV_DIFFICULTY: SteerlaneReloadData.RefreshClassicScriptDifficultData(); break;
            case GameConfig.BONUSGAME_DESIGN_TOPIC_ID: SteerlaneReloadData.RefreshBonusIsOpenData(); break;
        }
    }

    /// <summary>The player may be back from the page of an ad, at that time in Unix milliseconds.</summary>
    public void OnActivityStart(string time)
    {
        if (PlatformBridge.Ads is { LastAdClickTimestamp: > 0 and var click, LastActivityStartTimestamp: 0 } ads &&
            long.TryParse(time, out var now) && click < now)
            ads.LastActivityStartTimestamp = now;
    }

    /// <summary>The player has agreed. More than one part of the ads may say so, but the services start once.</summary>
    public void OnGDPRGranted()
    {
        H5Tracker.H5TrackManager.Instance.Start();
        FacebookSDKManager.SendPostBackValue();
        var consent = PlatformBridge.GetConsentString();

        // Eleven ones in a row say yes to every purpose.
        PlatformBridge.Ads?.LimitDataUse(!consent.Contains("11111111111"));
        PlatformBridge.Events?.Log("Current_Session_Consent", new Dictionary<string, object?> { ["ConsentValue"] = consent });
    }

    /// <summary>The player was asked just now, and has agreed. The next two are for who asks in a way that can fail.</summary>
    public void OnConsentSuccessPass() => PlatformBridge.logESEvent("Consent_Success_Pass");

    public void OnConsentSuccessError(string message) => PlatformBridge.logESEvent("Consent_Success_Error", message);

    public void OnConsentFail(string message) => PlatformBridge.logESEvent("Consent_Fail", message);

    public void ShowGDPRLayer() => AskForConsent?.Invoke();

    protected override void OnCreated()
    {
        Instance = this;
        Owner.Name = "PlatformBridge";
        Owner.KeepAcrossScenes();

        // An ad's page opens beside the window, which stays in view: no pause tells of it.
        Listen(call => Owner.Stage.FocusGained += call, call => Owner.Stage.FocusGained -= call,
            static () => Instance?.OnActivityStart(TimeTools.GetCurrentMSTime().ToString(CultureInfo.InvariantCulture)));
        Listen(call => RecordData.RoundReset += call, call => RecordData.RoundReset -= call, ReportRound);
        Listen(call => Consent.Changed += call, call => Consent.Changed -= call, ApplyConsent);
        Every(1, 1, PlatformBridge.Native.Refresh);
    }

    /// <summary>Who agreed at an earlier start isn't asked again, and there may be no ads that say so.</summary>
    protected override void OnStarted()
    {
        if (Consent.IsGiven) H5Tracker.H5TrackManager.Instance.Start();
    }

    protected override void OnStep()
    {
        if (RecordData.hData is { showIntAdTime: > 0 } record) record.showIntAdTime = Math.Max(0, record.showIntAdTime - Time.StepTime);
    }

    protected override void OnPaused(bool paused)
    {
        // The first notice of a run says that the game is not paused: nobody has come back.
        var isReturn = wasAway && !paused;
        wasAway = paused;
        if (!isReturn || ShowAdsIntoBackground || Owner.Stage.Scenes.IsOpen("loading")) return;

        // Whether an ad may come can depend on the day, and whoever else begins a new one hears of the return later.
        TimeTools.GetLoginDay(false);
        PlatformBridge.submitBaseData();
        PlatformBridge.logESEvent("App_Open_BackTo");
        PlatformBridge.Ads?.ShowInterstitialAds("session", "app_open_backto");
    }

    private void ApplyConsent()
    {
        if (!Consent.IsGiven)
        {
            PlatformBridge.Ads?.LimitDataUse(true);
            return;
        }

        OnConsentSuccessPass();
        OnGDPRGranted();
    }

    private static void ReportRound()
    {
        if (!RecordData.IsRoundPlayed) return;
        EventDataManger.Instance.SendReplayEvent();
        EventDataManger.Instance.SendRoundAllEvent();
    }
}
