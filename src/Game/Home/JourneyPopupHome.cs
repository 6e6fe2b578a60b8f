using System.Numerics;
using FlyEffect;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Patio.Engine;
using PuzzleGame;
using ZaroRivi;
using ZaroRivi.BestScore.Journey;
using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>
/// The way into every mode, in front of the game screen: whoever chooses classic finds it behind. It points to what has just
/// opened, and turns that were earned elsewhere arrive here.
/// </summary>
public sealed class JourneyPopupHome : Component, IShownWithTag
{
    /// <summary>A click on the bubble that comes so early was meant for what lies below it.</summary>
    private const float secondsToNotice = 1;

    /// <summary>For how long it points to something that nobody has to press.</summary>
    private const float guideSeconds = 5;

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
    [FromDrawing] private SceneObject journeyGuide = null!;

    /// <summary>The bubble.</summary>
    [FromDrawing] private SceneObject arrowParent = null!;

    [FromDrawing] private SceneObject bubbleBody = null!;
    [FromDrawing] private SceneObject bubbleTip = null!;
    [FromDrawing] private Label journeyGuideText = null!;
    [FromDrawing("guide-background")] private Button guideBgBtn = null!;
    [FromDrawing("guide-background")] private HollowOutMask dusk = null!;

    /// <summary>The paw that points to classic until it was pressed once.</summary>
    [FromDrawing] private SceneObject hand = null!;

    [FromDrawing] private SceneObject mask = null!;

    /// <summary>The way into Journey, as large as the settings want it.</summary>
    private SceneObject journeyButton = null!;

    /// <summary>Whoever has seen what the game is like can say whether he wants to help with it.</summary>
    private readonly Opening consent = new(OpeningRank.Alert, DudoZuza.GDPR)
    {
        Page = DudoZuza.JourneyPopupHome,
        IsWanted = static () => Consent.IsDue && PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null,
    };

    /// <summary>When the bubble came.</summary>
    private double pointedAt;

    /// <summary>How often the pointer had been pressed by then.</summary>
    private int presses;

    private bool isHaveJourneyGuide;
    private bool isLeaving;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    /// <summary>What leads to classic at the moment.</summary>
    private SceneObject ClassicButton => journeyFirst.Active ? classicSmallButton : playObj;

    public void Shown(int tag) => ShowGuide(tag);

    public void ShowGuide(int target)
    {
        if (target != JourneyInvitation.UnlockGuide) return;
        isHaveJourneyGuide = true;
        PointToJourney("journey_unlock_guide", isFirst: true);
    }

    /// <summary>Nobody has to click twice: what lies in the dusk where he clicked is pressed as well.</summary>
    public void OnClickCloseGuideBtn()
    {
        CloseGuide();
        var pointer = Owner.Stage.Pointer;

        // A key has closed it, and the pointer only lies somewhere.
        if (pointer.Presses == presses) return;
        for (var at = pointer.ObjectAt(pointer.Position); at is not null; at = at.Parent)
        {
            if (at.Get<Button>() is not { } button) continue;
            button.Press();
            return;
        }
    }

    public void ClickBubble()
    {
        if (Time.RealSeconds - pointedAt < secondsToNotice) OnClickCloseGuideBtn();
        else CloseGuide();
    }

    public void CloseGuide()
    {
        if (!guideBgBtn.IsClickable) return;
        journeyGuide.Active = false;
        ShowHand();
    }

    /// <summary>The classic round, as it was left.</summary>
    public void EntranceNormalGame() => EnterRound(EventDataManger.Instance.getGameModel());

    /// <summary>That of the board of nine.</summary>
    public void EntranceSprite9Game() => EnterRound(GameConfig.NineModel);

    /// <summary>The map of Journey, or the reason why there is none yet.</summary>
    public void EntranceJourney()
    {
        if (!Journey.IsJourneyOpen && High.journeyCurrentMap == -1)
        {
            TellWhatIsMissing();
            return;
        }

        var wasGuided = journeyGuide.Active;
        if (!Leave(isCovered: true)) return;
        Journey.SetJourneyOpenStatus(true);
        High.levelWhenPlayButton = Journey.GetMapLevel();
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain, Journey.IsComplete ? JourneyPopupMain.AtMedals : 0);
        GameConfig.JourneySceneShow = "home";
        EventDataManger.Instance.JourneySceneShow(GameConfig.JourneySceneShow);
        EventDataManager.SendHomeActionEvent("Click_Journey");
        if (wasGuided) EventDataManger.Instance.JourneyGuideClick();
    }

    /// <summary>The next level of Journey, or the one that was begun.</summary>
    public void EntranceJourneyGame()
    {
        High.levelWhenPlayButton = Journey.GetMapLevel();
        if (!Journey.EntranceGame(isNeedRefreshData: false))
        {
            ToastManager.Instance.ShowNewNormalToast(Owner.Stage.Texts.Get("loading_failed_text"));
            return;
        }

        Leave();
        Journey.OfferAd(eJourneyInterstitial.JourneyEntry, "journey_entry");
    }

    /// <summary>Today's level, or the calendar if it is won.</summary>
    public void ShowDailyChallenge()
    {
        DailyChallengeManager.Instance.selectDateTime = Surroundings.Now.Date;
        Messenger.Broadcast(GameConfig.EnterDailyChallenge, false);
    }

    public void ShowDailyChallengeDate()
    {
        PlatformBridge.logESEvent("DailyChallengeHomeOpen");
        PopupManger.Instance.show(DudoZuza.DailyChallengePopup);
    }

    /// <summary>Straight to the picture that was begun.</summary>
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
        this.Listen(EventId.ShowPopup, () => journeyGuide.Active = hand.Active = false);
        this.Listen(EventId.HidePopup, ShowHand);
        this.Listen(EventId.RefreshJourneyCountDownUI, RefreshUI);
        this.Listen(EventId.JourneyLast, RefreshUI);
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
    }

    protected override void OnStarted()
    {
        journeyButton.Active = Journey.Strategy.IsNeedShowJourneyButton;
        if (EventDataManger.Instance.HasNineButton()) NineHomeEntrance.AddTo(entrances);
        jigsawButton.Active = JigsawScreen.IsThere;
        After(1, JigsawScreen.Prepare);
        if (journeyButton.Active) After(1, JourneyScenery.Prepare);
        if (jigsawButton.Active)
        {
            var pictures = PuzzleSceneControl.Progress;
            jigsawState.Key = pictures.News > 0 ? new("jigsaw_new_title") : new("jigsaw_count", pictures.Painted, PuzzleLevelDataManager.Instance.LevelDataList.Count);
        }

        if (journeyButton == journeyStrip) page.Get<ClipPlayer>()!.Play("small-journey");
        else if (!entrances.Children.Any(static entrance => entrance.Active)) page.Get<ClipPlayer>()!.Play("roomy");
        ShowBest();
        ShowMainButton();
        ShowHand();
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

    /// <summary>A story that has just opened comes first. Only without one the page itself may point to something.</summary>
    private void AskForNews() => EventCenter.Broadcast<Action<bool>?>(EventId.NewStoryPop, isSuccessShow);

    private void isSuccessShow(bool isShow)
    {
        if (isShow || isHaveJourneyGuide) return;
        JourneyPopShow();
        if (journeyGuide.Active || !bonusEntrance.Introduce()) return;
        PointTo(bonusEntrance.Owner, "bonus_game_guide");
        After(guideSeconds, CloseGuide);
    }

    /// <summary>Opens the map that is due, and points to it. To a newcomer it says what Journey is.</summary>
    private void JourneyPopShow()
    {
        var isFirst = Journey.Strategy.IsNeedShowJourney;
        if (!Journey.OpenDueMap() && !isFirst) return;
        if (isFirst) (High.isShowedFirstGuideDialog, High.JourneyGuideIndex) = (true, 1);
        PointToJourney(isFirst ? "journey_first_guide" : "journey_new_event_guide", High.JourneyGuideIndex == 1);
        if (High.JourneyGuideIndex == 1) High.JourneyGuideIndex = 2;
    }

    /// <param name="isFirst">The player has never been there. Settings may want that nothing else can be pressed then.</param>
    private void PointToJourney(string text, bool isFirst)
    {
        journeyButton.Active = true;
        ShowMainButton();
        PointTo(journeyButton, text);

        // The cat lies over its edge, and belongs to it.
        journeyButton.MoveToFront();
        EventDataManger.Instance.JourneyGuideShow(0);
        if (!isFirst) return;
        if (Journey.Strategy.ForceGuide) guideBgBtn.IsClickable = false;
        else After(guideSeconds, CloseGuide);
    }

    /// <summary>Leaves only that button in the light, and says something of it where there is room: below it, above, or beside it.</summary>
    private void PointTo(SceneObject button, TextKey? text)
    {
        journeyGuideText.Key = text;
        (journeyGuide.Active, pointedAt, presses) = (true, Time.RealSeconds, Owner.Stage.Pointer.Presses);
        journeyGuide.MoveToFront();
        hand.Active = false;
        dusk.Target = button;
        PlaceBubble();
    }

    private void PlaceBubble()
    {
        if (!journeyGuide.Active || dusk.Target is not { } button) return;
        var room = journeyGuide.CanvasSize / 2;
        var (low, high) = (journeyGuide.FromWorld(button.ToWorld(button.Bounds.Min)), journeyGuide.FromWorld(button.ToWorld(button.Bounds.Max)));
        var place = (low + high) / 2;
        var needs = arrowParent.Size.Y + 16;
        if (high.Y - low.Y > room.Y)
        {
            // A card as high as that stands in one half of a wide window, and the bubble lies over the other.
            var side = MathF.Sign(place.X);
            arrowParent.Position = new(-place.X, place.Y);
            (bubbleTip.X, bubbleTip.Rotation, bubbleTip.Scale) = (side * (bubbleBody.Size.X - bubbleBody.Size.Y) / 2, -90 * side, Vector2.One);
            return;
        }

        var isAbove = low.Y - needs < -room.Y;
        var farthest = room.X - arrowParent.Size.X / 2;
        arrowParent.Position = new(Math.Clamp(place.X, -farthest, farthest), isAbove ? high.Y + needs - arrowParent.Size.Y / 2 : low.Y - needs + arrowParent.Size.Y / 2);
        (bubbleTip.X, bubbleTip.Rotation, bubbleTip.Scale) = (place.X - arrowParent.X, 0, new(1, isAbove ? -1 : 1));
    }

    /// <summary>Journey is locked: says what opens it, beside the button that does.</summary>
    private void TellWhatIsMissing()
    {
        var plan = Journey.Strategy;
        PointTo(ClassicButton, plan switch
        {
            { isJourneyOpenOnlyByScoreCondition: true, BestScore: > 0 } => new TextKey("journey_lock_score_text", Tools.StringTools.ScoreToString(plan.BestScore)),
            { RoundsLeft: 1 } => "journey_lock_round",
            { RoundsLeft: > 1 } => new TextKey("journey_lock_rounds", plan.RoundsLeft),
            _ => "journey_lock_text",
        });
        After(guideSeconds, CloseGuide);
    }

    private void ShowBest()
    {
        // A Journey level may be on the screen behind: its score isn't asked for here. Nor is that of another classic board.
        var best = RecordData.UsualBest;
        classicBest.Active = best > 0 && !FirstRound.IsPlain;
        if (classicBest.Active) classicBestScore.Text = Tools.StringTools.ScoreToString(best);
        else playObj.Get<ClipPlayer>()!.Play("without-best");
    }

    private void ShowMainButton()
    {
        var isJourneyFirst = journeyButton == journeyCard && JourneyPopupHomeButton.HasLevel && GameUITopicData.GetHomePageUIMainButton() != "classic";
        (journeyFirst.Active, playObj.Active) = (isJourneyFirst, !isJourneyFirst);
        journeyMainText.Key = new("journey_main_button", Journey.LevelNumber);
        var card = journeyButton.Get<JourneyPopupHomeButton>()!;
        card.HasPlayButton = !isJourneyFirst;
        card.Refresh();
    }

    /// <summary>It shows the way to the first classic round. Most begin with one, and need no hand afterwards.</summary>
    private void ShowHand() => hand.Active = !High.firstClickClassicTag && High.bestScore == 0 && !journeyGuide.Active;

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
        mask.Active = true;
        var flight = FlyEffect.FlyEffect.From(logo, LayerManager.AbovePopups);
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
                mask.Active = false;
                AskForNews();
            });
    }

    /// <summary>Fades out. False if it does already: whoever clicks twice has chosen once.</summary>
    private bool Leave(bool isCovered = false)
    {
        if (isLeaving) return false;
        isLeaving = true;
        Get<BasePopup>()!.ClosePopup(isCovered: isCovered);
        return true;
    }
}
