using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;
using Tools;
using ZaroRivi.Block;

namespace ZaroRivi.BestScore.Journey;

/// <summary>
/// A level is won: what it asked for comes back once more, the score counts up, then a button leads on. A click or a key brings
/// it at once.
/// </summary>
public sealed class JourneyPopupWellDone : JourneyDialog
{
    /// <summary>The win comes first: news of other modes would cover it. Whoever goes on sooner hears of them after the next round.</summary>
    private const float secondsToSeeResult = 4.5f;

    [FromDrawing] private SceneObject collect = null!;
    [FromDrawing] private SceneObject scoreItem = null!;
    [FromDrawing] private Label wellDoneTargetScore = null!;
    [FromDrawing] private Label score = null!;
    [FromDrawing] private SceneObject nextButton = null!;
    [FromDrawing] private Label nextButtonText = null!;
    [FromDrawing] private SceneObject medalButton = null!;
    [FromDrawing] private SceneObject mapButton = null!;
    [FromDrawing] private SceneObject skip = null!;

    private List<JourneyCollection> jewels = [];

    /// <summary>The player has seen enough.</summary>
    public void Skip()
    {
        StopRoutines();
        ShowButtons();
    }

    /// <summary>The next level.</summary>
    public void EntranceJourneyGame() => Leave(static () =>
    {
        OfferAd();
        PlayLevel();
    });

    /// <summary>To the map, which has a medal for the player.</summary>
    public void GotoJourneyMain() => Leave(static () =>
    {
        OfferAd();
        GoToMapWithStep();
    });

    public void OnBackButtonClick() => Leave(static () =>
    {
        var hasAd = OfferAd();
        GoToMapWithStep();
        if (!hasAd) Journey.OfferAd(eJourneyInterstitial.JourneyQuit, "journey_exit");
    });

    protected override void OnStarted()
    {
        nextButtonText.Key = new("journey_main_button", Journey.LevelNumber);
        scoreItem.Active = Journey.Goal.IsScore;
        wellDoneTargetScore.Text = StringTools.ScoreToString(High.journeyNeedScore);
        jewels = JourneyCollection.Lay(collect, "JourneyWonItem", High.journeyNeedCollections.Keys, 240);
        foreach (var jewel in jewels) jewel.Owner.Active = false;
        (nextButton.Active, medalButton.Active, mapButton.Active) = (false, false, false);
        score.Text = "0";
        Run(Celebrate());
        Tell();
        JourneyScenery.Prepare();
    }

    private static bool OfferAd() => Journey.OfferAd(eJourneyInterstitial.JourneyWellDone, "journey_well_done");

    private static void GoToMapWithStep()
    {
        Journey.IsOnSuccessClick = true;
        GoToMap();
    }

    private static void Tell()
    {
        EventCenter.Broadcast(EventId.RemoveShieldingLayer);
        EventCenter.Broadcast(EventId.SetClickGroupState, true);
        EventCenter.Broadcast(EventId.JourneyGameOver);
        AudioManager.Instance.playPassLevelAnim();
        if (High.bonusListPopShow.Contains(true)) EventCenter.Broadcast(EventId.BonusAlertShow, secondsToSeeResult);
    }

    private IEnumerator<Wait> Celebrate()
    {
        // The panel comes to rest first.
        yield return Wait.Seconds(0.4);
        foreach (var jewel in jewels)
        {
            Reveal(jewel.Owner);
            yield return Wait.Seconds(0.12);
        }

        score.Owner.Count(0, High.currentJourneyScore, 0.8f, points => score.Text = StringTools.ScoreToString((int)points));
        yield return Wait.Seconds(0.9);
        ShowButtons();
    }

    private void ShowButtons()
    {
        skip.Active = false;
        foreach (var jewel in jewels.Where(static jewel => !jewel.Owner.Active)) Reveal(jewel.Owner);
        score.Owner.StopTweens();
        score.Text = StringTools.ScoreToString(High.currentJourneyScore);
        var button = Journey.IsAwardNode ? medalButton : nextButton;
        Reveal(button);

        // A medal wants to be seen: then there is no other way.
        mapButton.Active = !Journey.IsAwardNode;
        AudioManager.Instance.playPassLevelPopup();
    }

    private static void Reveal(SceneObject hidden)
    {
        hidden.Active = true;
        hidden.PopIn();
    }
}
