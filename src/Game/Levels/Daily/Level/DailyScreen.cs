using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>
/// A daily level on the screen. <see cref="DailyChallengeManager"/> has prepared its record before the screen changes; dialogs
/// lead on from its end.
/// </summary>
public sealed class DailyScreen(GameScene scene) : LevelScreen(scene), IHasJars
{
    /// <summary>The last gems are still on their way to the top bar.</summary>
    private const float secondsToArrive = 1.3f;

    private const float secondsToSeeTheEnd = 0.5f;

    private static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    public override Mode Rules { get; } = new DailyMode(RoundState.Current, Daily.Level, Daily.Gems, Surroundings.Random);

    public IReadOnlyList<int> Jars => EventDataManger.Instance.HasDailyJars() ? Daily.Jars : [];

    public int LaterTurns => Daily.MedalTurns;

    /// <summary>Nobody has picked a day: it is today's.</summary>
    protected override bool IsNew => Daily.dailyChallenge == default || High.lastDailyLevelId < 0;

    public override void Renew(bool isPlayAnimation)
    {
        High.InitDailyData();
        Messenger.Broadcast(GameConfig.EnterDailyChallenge, true);
    }

    public override void Restart()
    {
        OfferAd("restart");
        Daily.LoseLevel();
        base.Restart();
    }

    public override void NothingFits()
    {
        Daily.LoseLevel();
        Lead(DudoZuza.DailyPopupNoSpaceLeft, secondsToSeeTheEnd);
    }

    public override void Won()
    {
        PopupSpecialLevelGameReward.PayFirst(Jars);
        EventCenter.Broadcast(EventId.AddSuccessfullData);
        ReportTime();
        Lead(DudoZuza.DailyPopupWellDone, secondsToArrive);
    }

    public void LeaveJars(int opened, int turns)
    {
        OfferAd("dailychallenge");
        PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
    }

    /// <summary>At the end of a level an interstitial may come.</summary>
    internal static void OfferAd(string placement) => PlatformBridge.Ads?.ShowInterstitialAds(placement, "daily_challenge");

    protected override void Prepare() => Daily.SetDailyChallengeData(Daily.dailyChallenge == default ? Daily.Days.Today : Daily.dailyChallenge);

    /// <summary>Reports how long the level was played since the last time: when it is won, and whenever nothing fits, also if turns can help.</summary>
    internal static void ReportTime()
    {
        PlatformBridge.LogAppEvent("banner_show_daily_challenge", High.dailyChallengeShowBannerCount);
        PlatformBridge.LogAppEvent("round_daily_challenge_time", High.DailyChallengeGameTime);
        (High.dailyChallengeShowBannerCount, High.DailyChallengeGameTime) = (0, 0);
    }

    /// <summary>Nothing can be touched until the player has seen what happened.</summary>
    private void Lead(DudoZuza next, float seconds)
    {
        GameScene.curGameState = Whereabouts.BetweenRounds;
        Shield.Hold(seconds, () => PopupManger.Instance.ShowUnasked(next));
    }
}
