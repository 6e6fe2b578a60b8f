using FlyEffect;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Patio.Engine;
using PuzzleGame;
using ZaroRivi.BestScore.Journey;
using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>
/// The way into every mode, in front of the game screen: whoever chooses classic finds it behind. It points to what has just
/// opened, and turns that were earned elsewhere arrive here.
/// </summary>
public sealed partial class JourneyPopupHome : Component, IShownWithTag
{
    [FromDrawing] private SceneObject page = null!;
    [FromDrawing] private SceneObject logo = null!;
    [FromDrawing] private SceneObject journeyCard = null!;
    [FromDrawing] private SceneObject journeyStrip = null!;
    [FromDrawing("classic-button")] private SceneObject playObj = null!;
    [FromDrawing] private SceneObject classicBest = null!;
    [FromDrawing] private Label classicBestScore = null!;

    /// <summary>In place of the classic button, if the settings want the next level of Journey to be the main one.</summary>
    [FromDrawing] private SceneObject journeyFirst = null!;

    [FromDrawing] private Label journeyMainText = null!;
    [FromDrawing] private SceneObject classicSmallButton = null!;
    [FromDrawing] private SceneObject entrances = null!;
    [FromDrawing] private SceneObject jigsawButton = null!;
    [FromDrawing] private Label jigsawState = null!;
    [FromDrawing("bonus-button")] private BonusHomeEntrance bonusEntrance = null!;

    /// <summary>The way into Journey, as large as the settings want it.</summary>
    private SceneObject journeyButton = null!;

    /// <summary>
    /// Whoever has seen what the game is like can say whether he wants to help with it. What this screen points to, maybe after turns
    /// have landed, comes only once: then the question waits for his next visit.
    /// </summary>
    private readonly Opening consent = new(OpeningRank.Alert, DudoZuza.GDPR)
    {
        Page = DudoZuza.JourneyPopupHome,
        IsWanted = static () => Consent.IsDue
            && PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)?.Get<JourneyPopupHome>() is { isPointing: false, areTurnsComing: false },
    };

    private bool areTurnsComing;
    private bool isLeaving;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    /// <summary>What leads to classic at the moment.</summary>
    private SceneObject ClassicButton => journeyFirst.Active ? classicSmallButton : playObj;

    /// <summary>The classic round, as it was left.</summary>
    public void EntranceNormalGame() => EnterRound(EventDataManger.Instance.getGameModel());

    /// <summary>The round on the board of nine, as it was left.</summary>
    public void EntranceSprite9Game() => EnterRound(GameConfig.NineModel);

    /// <summary>The map of Journey, or the reason why there is none yet.</summary>
    public void EntranceJourney()
    {
        if (!Journey.IsJourneyOpen && Journey.GetCurrentMapId() == -1)
        {
            TellWhatIsMissing();
            return;
        }

        var wasGuided = isPointing;
        if (!Leave()) return;
        Journey.SetJourneyOpenStatus(true);
        Journey.SetStartLevel();
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain, Journey.IsComplete && High.journeyFinishAnimation ? JourneyPopupMain.AtMedals : 0);
        GameConfig.JourneySceneShow = "home";
        EventDataManger.Instance.JourneySceneShow(GameConfig.JourneySceneShow);
        EventDataManager.SendHomeActionEvent("Click_Journey");
        if (wasGuided) EventDataManger.Instance.JourneyGuideClick();
    }

    /// <summary>The next level of Journey, or the one that was begun.</summary>
    public void EntranceJourneyGame()
    {
        Journey.SetStartLevel();
        if (!Journey.EntranceGame(isNeedRefreshData: false))
        {
            ToastManager.Instance.ShowNewNormalToast(Owner.Stage.Texts.Get("loading_failed_text"));
            return;
        }

        Leave();
        Journey.OfferAd(eJourneyInterstitial.JourneyEntry, "journey_entry");
    }

    /// <summary>Today's level, or the calendar if it is won.</summary>
    public void ShowDailyChallenge() => DailyChallengeManager.Instance.PlayToday();

    public void ShowDailyChallengeDate()
    {
        PlatformBridge.logESEvent("DailyChallengeHomeOpen");
        PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
    }

    /// <summary>To the picture that was begun.</summary>
    public void ShowJigsaw() => JigsawScreen.Enter();

    public void ShowShop() => PopupManger.Instance.show(DudoZuza.PopupShop);

    public void ShowPopupMenu()
    {
        EventDataManger.Instance.setting_click();
        PopupManger.Instance.show(DudoZuza.PopupMenu);
    }

    protected override void OnEnabled()
    {
        if (GameConfig.HideBanner) PlatformBridge.Ads?.HindBanner();
        this.Listen(EventId.ShowPopup, hiddenNormalGameHandAnimation);
        this.Listen(EventId.HidePopup, showNormalGameHandAnimation);
        this.Listen(EventId.RefreshJourneyCountDownUI, RefreshUI);
        this.Listen(EventId.JourneyLast, RefreshUI);

        // The list is that of the board whose round is in the records, and of the usual one during a level.
        this.Listen(EventId.CloseBestScoreListDialog, () => EnterRound(RecordData.Board == 0 ? GameConfig.UsualModel : RecordData.Board));
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, PlaceBubble);
    }

    protected override void OnDisabled()
    {
        if (GameConfig.HideBanner) PlatformBridge.Ads?.ResumeBanner();
    }

    protected override void OnCreated()
    {
        var isLarge = GameUITopicData.GetHomePageUIJourney() == "big_card";
        (journeyButton, var other) = isLarge ? (journeyCard, journeyStrip) : (journeyStrip, journeyCard);
        (journeyButton.Active, other.Active) = (true, false);

        // Best score and bonus levels are shown here as the last move has left them.
        ScoreManager.Instance.AddWaitingScore();
    }

    protected override void OnStarted()
    {
        journeyButton.Active = Journey is { InitDataOver: true, Strategy.IsNeedShowJourneyButton: true };
        if (NineHomeEntrance.IsWanted) NineHomeEntrance.AddTo(entrances);
        jigsawButton.Active = JigsawScreen.IsOpen;
        After(1, JigsawScreen.Prepare);
        if (jigsawButton.Active)
        {
            var pictures = PuzzleSceneControl.Progress;
            jigsawState.Key = pictures.News > 0 ? new("home_jigsaw_new") : new("jigsaw_count", pictures.Painted, PuzzleLevelDataManager.Instance.LevelDataList.Count);
        }

        if (journeyButton == journeyStrip) page.Get<ClipPlayer>()!.Play("small-journey");
        else if (!entrances.Children.Any(static entrance => entrance.Active)) page.Get<ClipPlayer>()!.Play("roomy");
        ShowBest();
        SetPlayText();
        showNormalGameHandAnimation();
        if (Consent.IsDue && RecordData.lData.surverGameOverCout > 0) PopupManger.Instance.Gate.Ask(consent);
        PlatformBridge.logESEvent("HomePageShow");
        EventDataManager.SendHomeActionEvent("Show");
        var turns = RoundState.Current.Turns.TakeIn();
        if (turns == 0)
        {
            AskForNews();
            return;
        }

        // They are the player's before anything flies: he may close the window now.
        DataStorage.setHdata();
        areTurnsComing = true;
        PlayGetRotateAnim(turns);
    }

    private void EnterRound(int model)
    {
        if (!Leave()) return;
        High.firstClickClassicTag = true;
        GameScene.Instance.EnterRound(model);
        DataStorage.setHdata();
        EventCenter.Broadcast(EventId.BestScoreTargetDialog);
        EventDataManager.SendHomeActionEvent("Click_Classic");
    }

    private void ShowBest()
    {
        // A Journey level may be on the screen behind, or another board: theirs isn't asked for here.
        var best = ClassicRecord.Best;
        classicBest.Active = best > 0 && !FirstRound.IsPlain;
        if (classicBest.Active) classicBestScore.Text = Tools.StringTools.ScoreToString(best);
        else playObj.Get<ClipPlayer>()!.Play("without-best");
    }

    private void SetPlayText()
    {
        var isJourneyFirst = journeyButton == journeyCard && JourneyPopupHomeButton.HasLevel && GameUITopicData.GetHomePageUIMainButton() != "classic";
        (journeyFirst.Active, playObj.Active) = (isJourneyFirst, !isJourneyFirst);
        journeyMainText.Key = new("journey_main_button", Journey.LevelNumber);
        var card = journeyButton.Get<JourneyPopupHomeButton>()!;
        card.HasPlayButton = !isJourneyFirst;
        card.Refresh();
    }

    /// <summary>The map has closed, or the next one may come: all of it is said anew.</summary>
    private void RefreshUI()
    {
        if (isLeaving) return;
        if (High.journeyIsFinish)
        {
            Journey.SetJourneyOpenStatus(false);
            GameScene.curGameState = Whereabouts.BetweenRounds;
        }

        // What lies in front of it stays there.
        var place = Owner.SiblingIndex;
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome)!.SiblingIndex = place;
    }

    private void PlayGetRotateAnim(int count)
    {
        AudioManager.Instance.PlayStoryEndRotateFlyToClassicAudio();
        var flight = FlyEffect.FlyEffect.From(logo);
        flight.PlayFlyAnimation(ClassicButton, FlyEffectType.NewRotate, count, ButtonAnim);
    }

    /// <summary>The button feels what lands on it.</summary>
    private void ButtonAnim()
    {
        if (!this.Exists()) return;
        var button = ClassicButton;
        var scale = button.Scale;
        button.Sequence()
            .Then(button.ScaleTo(0.95f * scale, 0.05f))
            .Then(button.ScaleTo(1.05f * scale, 0.1f))
            .Then(button.ScaleTo(scale, 0.05f))
            .Then(() =>
            {
                areTurnsComing = false;

                // Who has gone on meanwhile hears of it on his next visit.
                if (!isLeaving && PopupManger.Instance.GetShowLayerCount() == 1) AskForNews();
            });
    }

    /// <summary>Makes way. False if it does already: whoever clicks twice has chosen once.</summary>
    private bool Leave()
    {
        if (isLeaving) return false;
        isLeaving = true;
        Get<BasePopup>()!.ClosePopup();
        return true;
    }
}
