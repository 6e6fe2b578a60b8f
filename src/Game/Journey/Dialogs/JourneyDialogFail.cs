/*
 * Shows how a Journey level ended: a title and a note, and the progress as a score or as jewels.
 * OnStarted fills all of it from the current level and the saved numbers, and the buttons leave
 * for the level or the map. IsLost, Note and EntranceJourneyGame can be overridden, so that the
 * same window serves a level that isn't lost yet.
 */
using Patio.Engine;
using Patio.Game;
using Tools;
using ZaroRivi.Block;

namespace ZaroRivi.BestScore.Journey;

/// <summary>The level is lost: shows how far the player came, and lets him try again.</summary>
public class JourneyDialogFail : JourneyDialog
{
    [FromDrawing] private Label title = null!;
    [FromDrawing] private Label level = null!;
    [FromDrawing] private SceneObject collect = null!;
    [FromDrawing] private SceneObject scoreGoal = null!;
    [FromDrawing] private Label score = null!;
    [FromDrawing] private Label scoreTarget = null!;
    [FromDrawing] private Picture scoreWater = null!;

    /// <summary>Nothing can save the level any more.</summary>
    protected virtual bool IsLost => true;

    /// <summary>Below the title.</summary>
    protected virtual TextKey? Note => new TextKey("journey_main_button", Journey.LevelNumber);

    public virtual void EntranceJourneyGame() => Leave(PlayLevel);

    public void GotoJourneyMain() => Leave(static () =>
    {
        GoToMap();
        Journey.OfferAd(eJourneyInterstitial.JourneyQuit, "journey_exit");
    });

    protected override void OnStarted()
    {
        if (IsLost) AudioManager.Instance.PlayFile("level-lost");
        // Exactly 50 percent still counts as far from the goal.
        title.Key = Journey.GetLevelProgress() > 50 ? "round_over_close" : "no_room_left";
        level.Key = Note;
        scoreGoal.Active = Journey.Goal.IsScore;
        if (Journey.Goal.IsScore)
        {
            score.Text = StringTools.ScoreToString(High.currentJourneyScore);
            scoreTarget.Text = StringTools.ScoreToString(High.journeyNeedScore);
            // Percent become a part of the bar, at most full: 40 gives 0.4, and 130 gives 1.
            Owner.Animate(0, Math.Min(Journey.GetLevelProgress() / 100f, 1), 0.5f, part => scoreWater.Fill = part);
            return;
        }

        var goals = Journey.CurrentLevelData!.Collections.ToDictionary(static goal => goal.Kind, static goal => goal.Count);
        // The saved numbers are what is still missing: of 6 jewels with 2 missing, 4 are shown as
        // reached. A kind without an entry lacks nothing and shows as complete.
        foreach (var item in JourneyCollection.Lay(collect, "JourneyFailItem", goals.Keys, 112, isColumn: true))
            item.SetReached(goals[item.Kind] - High.journeyNeedCollections.GetValueOrDefault(item.Kind), goals[item.Kind]);
    }
}
