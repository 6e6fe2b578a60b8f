using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

// What the home screen points to, and what a bubble says of it.
public sealed partial class JourneyPopupHome
{
    /// <summary>For how long it points to something that nobody has to press.</summary>
    private const float guideSeconds = 5;

    private const float duskSeconds = 0.3f;

    [FromDrawing] private SceneObject journeyGuide = null!;

    /// <summary>The bubble.</summary>
    [FromDrawing] private SceneObject arrowParent = null!;

    [FromDrawing] private Label journeyGuideText = null!;
    [FromDrawing("guide-background")] private Button guideBgBtn = null!;
    [FromDrawing("guide-background")] private HollowOutMask dusk = null!;

    /// <summary>The paw that points to classic until it was pressed once.</summary>
    [FromDrawing] private SceneObject hand = null!;

    /// <summary>How often the pointer had been pressed when the bubble came.</summary>
    private int presses;

    /// <summary>Something lies in the light. The dusk is seen a little longer.</summary>
    private bool isPointing;

    private bool isHaveJourneyGuide;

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

    public void CloseGuide()
    {
        if (!guideBgBtn.IsClickable) return;
        StopPointing();
        showNormalGameHandAnimation();
    }

    /// <summary>Who asks once more has as long to read it as before.</summary>
    private void CloseGuideLater()
    {
        CancelCalls(nameof(CloseGuide));
        After(guideSeconds, CloseGuide, nameof(CloseGuide));
    }

    /// <summary>A story that has just opened comes first. Only without one the page itself may point to something.</summary>
    private void AskForNews() => EventCenter.Broadcast<Action<bool>?>(EventId.NewStoryPop, isSuccessShow);

    private void isSuccessShow(bool isShow)
    {
        if (isShow || isHaveJourneyGuide) return;
        JourneyPopShow();
        if (isPointing || !bonusEntrance.Introduce()) return;
        PointTo(bonusEntrance.Owner, "bonus_game_guide");
        CloseGuideLater();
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
        SetPlayText();
        PointTo(journeyButton, text);

        // The cat lies over its edge, and belongs to it.
        journeyButton.MoveToFront();
        EventDataManger.Instance.JourneyGuideShow(0);
        if (!isFirst) return;
        if (Journey.Strategy.ForceGuide) guideBgBtn.IsClickable = false;
        else CloseGuideLater();
    }

    /// <summary>Leaves only that button in the light, and says something of it.</summary>
    private void PointTo(SceneObject button, TextKey? text)
    {
        journeyGuideText.Key = text;
        (isPointing, presses) = (true, Owner.Stage.Pointer.Presses);
        (journeyGuide.Active, journeyGuide.Get<Group>()!.CatchesTouches) = (true, true);
        journeyGuide.StopTweens();
        journeyGuide.FadeTo(1, duskSeconds);
        journeyGuide.MoveToFront();
        hand.Active = false;
        dusk.Target = button;

        // The large card says it itself.
        arrowParent.Active = button != journeyCard;
        PlaceBubble();
    }

    /// <summary>What was pressed may bring a dusk of its own. This one goes slowly at first, and no light comes in between.</summary>
    private void StopPointing()
    {
        if (!isPointing) return;
        isPointing = false;
        journeyGuide.Get<Group>()!.CatchesTouches = false;
        journeyGuide.StopTweens();
        journeyGuide.FadeTo(0, duskSeconds).Ease(Ease.CubicIn).OnDone(() => journeyGuide.Active = false);
    }

    /// <summary>The name of the game gives way to it: all else on this screen is a button.</summary>
    private void PlaceBubble() => arrowParent.Position = journeyGuide.FromWorld(logo.ToWorld(logo.Bounds.Center));

    /// <summary>Journey is locked: says what opens it, and shows the button that does.</summary>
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
        CloseGuideLater();
    }

    /// <summary>Something opens over this screen. One that is left stays as it is until that covers it.</summary>
    private void hiddenNormalGameHandAnimation()
    {
        if (isLeaving) return;
        hand.Active = false;
        StopPointing();
    }

    /// <summary>It shows the way to the first classic round. Most begin with one, and need no hand afterwards.</summary>
    private void showNormalGameHandAnimation() => hand.Active = !High.firstClickClassicTag && High.bestScore == 0 && !isPointing;
}
