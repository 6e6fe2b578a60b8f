using HotFixTag.EventSystem;
using HotFixTag.Journey;
using ZaroRivi.BestScore.Journey;

namespace Patio.Game;

/// <summary>
/// A Journey level on the screen. <see cref="JourneyManager"/> has prepared its record before the screen changes; dialogs lead
/// on from its end.
/// </summary>
public sealed class JourneyScreen : LevelScreen
{
    /// <summary>The last jewels reach their goal, and the score counts up.</summary>
    private const float secondsToSeeTheGoal = 1.8f;

    private readonly JourneyManager journey = JourneyManager.Instance;
    private readonly JourneyMode rules;

    public JourneyScreen(GameScene scene) : base(scene)
    {
        rules = new(RoundState.Current, journey.Goal, new Jewels(High, Surroundings.Random), journey.CurrentLevelData)
        {
            Offer = OfferChoice.ForJourney(new()
            {
                Progress = journey.GetLevelProgress,
                ShiftedProgress = journey.GetFuuuProgress,
                Degree = () => journey.CurrentLevelData?.level_degree ?? 1,
                Index = journey.GetMapLevel,
                Count = () => journey.LevelCount,
            }),
        };
    }

    public override Mode Rules => rules;

    public override bool MayAskForStars => journey.IsSuccessjourneyPreRound;

    /// <summary>The player is far enough for a second chance, and has one left or can earn it.</summary>
    public bool CheckIsShowCountDown() =>
        journey.Strategy.CheckIsShowRevivePop(journey.GetLevelProgress()) && (ReviveOffer.IsFree || PlatformBridge.isRewardVideoReady());

    protected override bool IsNew => false;

    public override void Renew(bool isPlayAnimation) => journey.EntranceGame(isNeedRefreshData: true);

    public override void Restart()
    {
        journey.OfferAd(eJourneyInterstitial.JourneyRestart, "journey_restart");
        journey.JourneyFail();
        EventDataManger.Instance.JourneyLevelRestart();
        base.Restart();
    }

    /// <summary>The round goes on with other pieces.</summary>
    public void Revive()
    {
        GameScene.curGameState = Whereabouts.JourneyLevel;
        if (EventDataManger.Instance.ShrinksOldPieces()) ChessManager.Instance.bottomStage!.DestroyBottomObj(Rescue);
        else Rescue();
        DataStorage.setHdata();

        void Rescue() => rules.Rescue(RoundRules.Current.Tray, journey.Strategy.Revive.HasModestPieces);
    }

    public override void NothingFits()
    {
        // The page comes at once, and would lie in front of the points of the last clear.
        EffectManager.Withdraw();
        if (!CheckIsShowCountDown()) Lose();
        else if (journey.Strategy.Revive.ReviveCountDownDuration > 0) PopupManger.Instance.ShowUnasked(DudoZuza.JourneyCountDown);
        else PopupManger.Instance.ShowUnasked(DudoZuza.JourneyPopupNoSpaceLeft, JourneyPopupNoSpaceLeft.HasChance);
    }

    /// <summary>No second chance, or none wanted.</summary>
    public void Lose()
    {
        EventCenter.Broadcast(EventId.Journey_round_over);
        GameScene.curGameState = Whereabouts.BetweenRounds;
        journey.LoseLevel();
        PopupManger.Instance.ShowUnasked(DudoZuza.JourneyPopupNoSpaceLeft);
    }

    public override void Won()
    {
        GameScene.curGameState = Whereabouts.BetweenRounds;
        GameConfig.EndGameBlockState = HowNarrow(RoundRules.Current.Tray);
        journey.WinLevel();
        Shield.Hold(secondsToSeeTheGoal, static () => EventCenter.Broadcast(EventId.CheckJourneyState));
    }

    public override void TakeUp(int model)
    {
        base.TakeUp(model);
        rules.Offer.BeginRound();
    }

    protected override void Prepare() { }

    /// <summary>How near a won level was to being lost, as reports know it.</summary>
    private static string HowNarrow(Tray tray)
    {
        var (left, fitting) = (tray.All.Count(), tray.All.Count(tray.Fits));
        if (fitting == left) return "really_safe";
        if (fitting == left - 1) return "safe";
        return fitting == 0 ? "die" : "dangerous";
    }
}
