using System.Numerics;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace ZaroRivi.BestScore.Journey;

/// <summary>
/// The map of Journey, and beside it the medals. The button and the stone with the flag go on with the level that the player has
/// reached; while he waits for the next map, its picture sleeps here.
/// </summary>
public sealed class JourneyPopupMain : Component, IShownWithTag
{
    private const float knobWay = 288;

    /// <summary>Shown for the first time, right after the lessons.</summary>
    private const int firstTime = -1;

    /// <summary>With this it opens at the medals.</summary>
    public const int AtMedals = 1;

    /// <summary>Seconds in which a page gives way to the other.</summary>
    public float moveAnimTime = 0.25f;

    [FromDrawing] private SceneObject frame = null!;
    [FromDrawing] private SceneObject map = null!;
    [FromDrawing] private SceneObject rewardObj = null!;
    [FromDrawing] private SceneObject view = null!;
    [FromDrawing] private JourneyPopupAwardManager awardsView = null!;
    [FromDrawing] private JourneyMapProgressManager content = null!;
    [FromDrawing] private SceneObject openAwards = null!;
    [FromDrawing] private Label noMedalsText = null!;
    [FromDrawing] private SceneObject looks = null!;
    [FromDrawing] private SceneObject awardsLook = null!;
    [FromDrawing] private Label medalCountText = null!;
    [FromDrawing] private SceneObject tabKnob = null!;
    [FromDrawing] private SceneObject mapSelect = null!;
    [FromDrawing] private SceneObject mapNotSelect = null!;
    [FromDrawing] private SceneObject awardsSelect = null!;
    [FromDrawing] private SceneObject awardsNotSelect = null!;
    [FromDrawing] private SceneObject playButton = null!;
    [FromDrawing] private Label playButtonText = null!;
    [FromDrawing] private SceneObject hand = null!;

    /// <summary>While it is there, nothing but the play button can be pressed.</summary>
    [FromDrawing] private SceneObject mask = null!;

    [FromDrawing] private SceneObject signBoard = null!;
    [FromDrawing] private Label signBoardText = null!;
    [FromDrawing] private SceneObject closedTime = null!;
    [FromDrawing] private SceneObject closedPlace = null!;
    [FromDrawing] private Label closedLabel = null!;
    [FromDrawing] private Label closedName = null!;
    [FromDrawing] private SceneObject congratulation = null!;

    /// <summary>The medals are showing.</summary>
    private bool posFlag;

    private bool isLeft;
    private float knobHome;
    private int lookOf = -1;

    private static JourneyManager Journey => JourneyManager.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static bool HasMedals => RecordData.lData.JourneyAwardsDictionary.Count > 0;

    /// <summary>Between two maps, before the first one may open, or when the time of one was up too soon.</summary>
    private static bool IsClosed => !Journey.IsJourneyOpen && (High.isInIntergal || !Journey.IsFinishedAllLevel);

    private static bool MayPlay => Journey is { IsJourneyOpen: true, IsFinishedAllLevel: false };

    /// <summary>He looks at the map, and does nothing else: only then it has something to show him.</summary>
    private bool IsSeen => !posFlag && !Owner.Stage.Pointer.IsDown && PopupManger.Instance.GetShowLayerCount() == 1;

    public void Shown(int tag)
    {
        Journey.BeginFirstMap();
        knobHome = tabKnob.X;
        posFlag = tag == AtMedals;
        if (posFlag) tabKnob.X += knobWay;

        // The home screen has led a new player here: the hand shows him the last step of the way.
        hand.Active = tag == firstTime || High.JourneyGuideIndex == 2;
        mask.Active = High.JourneyGuideIndex == 2 && Journey.Strategy.ForceGuide;
        if (High.JourneyGuideIndex == 2) High.JourneyGuideIndex = 3;
        content.IsSeen = () => IsSeen;
        content.Finished += () => Run(Congratulate());
        content.NextChosen += () =>
        {
            if (MayPlay) EntranceJourneyGame();
        };
        content.Owner.Parent!.Get<ScrollView>()!.Scrolled += ShowLook;
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Fit);
        Fit();
        RefreshUI();
        Every(0, 1, Look);
        this.Listen(EventId.JourneyOnCountdownEnd, CloseMap);
        this.Listen(EventId.JourneyLast, CloseMap);
    }

    /// <summary>A title that comes in front of the map's own puts that one away.</summary>
    public void ShowTitle(bool isShown) => looks.FadeTo(isShown ? 1 : 0, 0.2f);

    /// <summary>Shows everything anew, as for another map.</summary>
    public void RefreshUI()
    {
        High.clickJourneyTime = Surroundings.Now;
        playButtonText.Key = new("journey_main_button", Journey.LevelNumber);
        signBoard.Active = IsClosed;
        view.Active = !IsClosed;
        if (IsClosed) ShowClosed();
        else content.RefreshUi();

        openAwards.Active = !HasMedals;
        awardsView.Owner.Active = HasMedals;
        noMedalsText.Key = new("journey_first_medal_note", Journey.MedalsOf(0).Keys.DefaultIfEmpty().Min() + 1);
        if (HasMedals) medalCountText.Text = awardsView.Fill();
        awardsLook.Find("medal-count")!.Active = HasMedals;
        ShowLook();
        ShowTabs();
        SetTimeText();
    }

    /// <summary>The level that the player has reached, as he left it.</summary>
    public void EntranceJourneyGame()
    {
        if (isLeft) return;
        mask.Active = false;
        Journey.SetStartLevel();
        if (Journey.EntranceGame(isNeedRefreshData: false)) Leave(static () => Journey.OfferAd(eJourneyInterstitial.JourneyEntry, "journey_entry"));
        else ToastManager.Instance.ShowNewNormalToast(Owner.Stage.Texts.Get("loading_failed_text"));
    }

    public void ReturnHome() => Leave(static () =>
    {
        Journey.SetStartLevel();
        GameScene.curGameState = Whereabouts.BetweenRounds;
        Journey.CloseFinishedMap();
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
    });

    public void PlayMoveAwardsAnim()
    {
        if (posFlag) return;
        Turn(toAwards: true);
        if (!GameConfig.FinishJourneyTag) PlatformBridge.logESEvent("JourneyMedalClick");
        EventCenter.Broadcast(EventId.ShowJourneyAwardItem, GameConfig.FinishJourneyTag);
        GameConfig.FinishJourneyTag = false;
    }

    public void PlayMoveMapAnim()
    {
        if (!posFlag) return;
        Turn(toAwards: false);
        PlatformBridge.logESEvent("JourneyMapClick");
        Journey.CloseFinishedMap();
        if (IsClosed && !signBoard.Active) RefreshUI();
        Look();
    }

    protected override void OnEnabled()
    {
        if (GameConfig.HideBanner) PlatformBridge.Ads?.HindBanner();
    }

    protected override void OnDisabled()
    {
        if (GameConfig.HideBanner) PlatformBridge.Ads?.ResumeBanner();
    }

    /// <summary>Time goes on: a map may have closed and a new one be due, also while nobody was here.</summary>
    private void Look()
    {
        SetTimeText();
        if (!IsSeen) return;
        if (Journey.Calendar.IsEndUntold)
        {
            Journey.Calendar.IsEndUntold = false;
            GameScene.curGameState = Whereabouts.BetweenRounds;
            PopupManger.Instance.ShowUnasked(DudoZuza.JourneyPopupEnd);
            return;
        }

        if (High.isJourneyOpen || !Journey.IsNeedOpenJourney) return;
        GameScene.curGameState = Whereabouts.BetweenRounds;
        PopupManger.Instance.ShowUnasked(DudoZuza.JourneyPopup);
    }

    /// <summary>Its time is up.</summary>
    private void CloseMap()
    {
        RefreshUI();
        Look();
    }

    /// <summary>The next map sleeps here until it may open. If there is none, the one that has closed does.</summary>
    private void ShowClosed()
    {
        var next = High.journeyCurrentMap + 1;
        var hasNext = Journey.LevelDatas.Has(next);
        var map = hasNext ? next : High.journeyCurrentMap;
        JourneyScenery.ShowView(map, closedPlace);
        closedLabel.Key = hasNext ? "journey_next_map" : "journey_map_over";
        closedLabel.Owner.Active = hasNext || Journey.CurrentJourneyItem is not null;
        if (closedLabel.Owner.Active) closedName.Text = Journey.GetJourneyNameByIndex(map);
        else closedName.Key = "journey_button";
    }

    private void Turn(bool toAwards)
    {
        posFlag = toAwards;
        EventCenter.Broadcast(EventId.Button_click);
        map.MoveXTo(toAwards ? -rewardObj.X : 0, moveAnimTime).Ease(Ease.SineInOut);
        tabKnob.MoveXTo(knobHome + (toAwards ? knobWay : 0), moveAnimTime).Ease(Ease.SineInOut);
        ShowTabs();
    }

    private void ShowTabs()
    {
        (mapSelect.Active, mapNotSelect.Active, awardsSelect.Active, awardsNotSelect.Active) = (!posFlag, posFlag, posFlag, !posFlag);
        (looks.Active, awardsLook.Active) = (!posFlag, posFlag);
        playButton.Active = MayPlay && !(posFlag && HasMedals);
        if (!playButton.Active) hand.Active = mask.Active = false;
    }

    /// <summary>Title, light and shade are those of the map in view.</summary>
    private void ShowLook()
    {
        var shown = IsClosed ? Math.Max(High.journeyCurrentMap, 0) : content.MapInView;
        if (shown == lookOf) return;
        lookOf = shown;
        foreach (var old in looks.Children.ToArray())
        {
            old.FadeTo(0, 0.3f);
            old.Destroy(0.3f);
        }

        var look = JourneyScenery.Of(shown).Find("look")!.Copy(looks);
        look.Position = default;
        look.GetOrAdd<Group>().Alpha = 0;
        look.FadeTo(1, 0.3f);
        SetTimeText();
    }

    private void SetTimeText()
    {
        var left = High.isJourneyOpen ? Journey.Calendar.TimeLeft : null;
        foreach (var look in looks.Children)
        {
            look.Find("time-left")!.Active = left is not null;
            if (left is { } time) look.Find("time-text")!.Get<Label>()!.Text = StringTools.GetTimeStrHM((float)time.TotalSeconds);
        }

        closedTime.Active = Journey.Calendar.BreakLeft is not null;
        if (Journey.Calendar.BreakLeft is { } wait) signBoardText.Key = new("journey_opens_in", StringTools.GetTimeStrHM((float)wait.TotalSeconds));
    }

    /// <summary>Both pages are as large as the window, and lie beside each other.</summary>
    private void Fit()
    {
        frame.Size = awardsView.Owner.Size = Owner.CanvasSize;
        rewardObj.X = Owner.CanvasSize.X + 4;
        map.StopTweens();
        map.X = posFlag ? -rewardObj.X : 0;

        // The map is seen from a little farther away where the drawing says so, or where the land would end within the window.
        view.Scale = Vector2.One;
        view.Scale = new(Math.Max(1, RoomIn(view).X / JourneyScenery.Width));
        content.Fit(RoomIn(view));
        awardsView.Arrange();
    }

    private Vector2 RoomIn(SceneObject page) => page.FromWorld(Owner.Stage.CanvasSize) - page.FromWorld(Vector2.Zero);

    /// <summary>All levels of the map are won, and the player has seen his last step. Who leaves right then is congratulated next time.</summary>
    private IEnumerator<Wait> Congratulate()
    {
        yield return Wait.Seconds(0.3);
        yield return Wait.Until(() => IsSeen);
        if (High.journeyFinishAnimation) yield break;
        if (JourneyScenery.Ending is { } ending)
        {
            Journey.CloseFinishedMap();
            GameConfig.FinishJourneyTag = true;
            PopupManger.Instance.showLayer(DudoZuza.JourneyPopupEnd, ending);
            yield break;
        }

        High.journeyFinishAnimation = true;
        congratulation.Active = true;
        congratulation.PopIn();
        AudioManager.Instance.playPassLevelPopup();
        yield return Wait.Seconds(2);
        congratulation.FadeTo(0, 0.3f);

        // Who went to the medals meanwhile is told of the next map when he comes back from them, or has been already.
        if (posFlag || !High.isJourneyOpen || !Journey.IsFinishedAllLevel) yield break;
        Journey.CloseFinishedMap();
        if (Journey.Strategy.IsJourneyMainLine && Journey.IsNeedOpenJourney)
        {
            Look();
            yield break;
        }

        GameConfig.FinishJourneyTag = true;
        PlayMoveAwardsAnim();
    }

    /// <summary>Once: who clicks twice must not enter two levels.</summary>
    private void Leave(Action next)
    {
        if (isLeft) return;
        isLeft = true;

        // A medal or an ending that is due now would come over the next page.
        StopRoutines();
        content.StopRoutines();
        next();
        Get<BasePopup>()!.ClosePopup();
    }
}
