using Patio.Engine;
using Patio.Game;

namespace com.zudodovuve.data;

/// <summary>
/// Notes how long the game is in view, and when the player is back from the page of an ad. An ad covers the game, which hears
/// a pause then; for a report he hasn't left.
/// </summary>
internal sealed class AdHelperCallbacks : Component
{
    /// <summary>A click that the game is still about to report comes first.</summary>
    private const int ReturnDelay = 500;

    /// <summary>None while he is away. Goes by the stage, for which a sleeping laptop takes no time: nobody sits in front of it.</summary>
    private double? sessionStartedTime;

    private double Seconds => Owner.Stage.Above.RealSeconds;

    protected override void OnCreated()
    {
        sessionStartedTime = Seconds;
        Owner.KeepAcrossScenes();

        // The page opens beside the window, which stays in view.
        Listen(call => Owner.Stage.FocusGained += call, call => Owner.Stage.FocusGained -= call, ReportAdReturn);
    }

    protected override void OnPaused(bool paused)
    {
        // He may also come back to an ad that greets him.
        if (!paused) OnSessionStart();
        else if (NativeCall.Instance is not { ShowAdsIntoBackground: true }) OnSessionEnd();
    }

    /// <summary>He has left, or closes the window, maybe while an ad is still up.</summary>
    public void OnSessionEnd()
    {
        if (sessionStartedTime is not { } start) return;
        sessionStartedTime = null;
        var (duration, now) = (Seconds - start, EventParamUtils.GetCurrentTimestamp());
        AdHelper.Report(() => EventFactory.BuildSessionDurationEvent(duration, now));
    }

    private void OnSessionStart()
    {
        if (sessionStartedTime is not null) return;
        sessionStartedTime = Seconds;
        DeviceUtils.RefreshGlobalIP();
        ReportAdReturn();
    }

    private static void ReportAdReturn()
    {
        var time = EventParamUtils.GetCurrentTimestamp();
        AdHelper.Run(() =>
        {
            // One return for each click.
            if (AdHelperAdManager.LastClickAd is not { } ad || ad.ReturnTime >= ad.ClickedTime) return;
            ad.SetAdReturnTime(time);
            AdEventUtils.UploadEvent(EventFactory.BuildAdEvent(EventName.ad_return, ad.Info, ad.Format, time));
        }, AdHelper.IsManualMode ? ReturnDelay : 0);
    }
}
