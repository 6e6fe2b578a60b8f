using Patio.Engine;
using Patio.Game;
using Tools;

namespace H5Ads;

/// <summary>A short ad for players who come back to the window, if the settings want one and the last ad was some time ago.</summary>
public sealed class RestartAd : Component
{
    private bool wasAway;
    private bool _onAdClosed = true;
    private long _onAdClosedTime = TimeTools.GetCurrentMSTime();
    private bool _isAdClk;

    static RestartAd() => StaticState.OnReset(static () => Instance = null);

    public static RestartAd? Instance { get; private set; }

    /// <summary>An ad covers the game.</summary>
    public void OnAdShown() => _onAdClosed = false;

    /// <summary>An ad has closed, or could not be shown.</summary>
    public void OnAdClosed() => (_onAdClosed, _onAdClosedTime) = (true, TimeTools.GetCurrentMSTime());

    /// <summary>A banner has led the player away, so it wouldn't be fair to meet him with another ad.</summary>
    public void OnAdClk() => _isAdClk = true;

    protected override void OnCreated()
    {
        Instance = this;
        Owner.KeepAcrossScenes();

        // The page of the banner lies beside the window: who looks at the game again without having left it is back, too.
        Listen(call => Owner.Stage.FocusGained += call, call => Owner.Stage.FocusGained -= call, ForgetClick);
    }

    private void ForgetClick() => _isAdClk &= Owner.Stage.IsPaused;

    /// <summary>The first notice of a run tells that the game is seen, not that somebody has come back.</summary>
    protected override void OnPaused(bool paused)
    {
        var isReturn = wasAway && !paused;
        wasAway = paused;
        if (isReturn && _onAdClosed) OnMainSceneRestart();
    }

    private void OnMainSceneRestart()
    {
        if (_isAdClk)
        {
            _isAdClk = false;
            return;
        }

        if (!PlatformBridge.getConfigBoolean("Application.RestartAd.Enable", false)) return;
        if (TimeTools.GetCurrentMSTime() - _onAdClosedTime < PlatformBridge.getConfigInt("Application.RestartAd.Interval", 3000)) return;
        if (PlatformBridge.isInterstitialReady5s()) PlatformBridge.showInterstitialAd5s();
    }
}
