/*
 * Fills the window once, in OnStarted, from the level in PuzzleScreen.Current: its title, a goal
 * of either flowers or tiles, and a row of marks if it has several stages. A timer started there
 * calls Close, so the player needn't do anything.
 */
using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Says what a special level wants, or the next of its stages, and leaves by itself.</summary>
public sealed class PopupGameLevelTarget : LevelDialog
{
    private const float seconds = 2.5f;
    private const float stageGap = 44;

    [FromDrawing] private Label goalTitle = null!;
    [FromDrawing] private SceneObject goalFlowers = null!;
    [FromDrawing] private Label goalCount = null!;
    [FromDrawing] private SceneObject goalTiles = null!;
    [FromDrawing("goal-tiles-text")] private Label label = null!;
    [FromDrawing] private SceneObject stages = null!;

    public void Close() => Leave(static () => { });

    protected override void OnStarted()
    {
        // Set before the check for a level, so that the window leaves after 2.5 seconds even when
        // there is none to describe.
        After(seconds, Close);
        if (PuzzleScreen.Current is not { } level) return;

        // In a level with several stages it would come between two of them.
        if (GameConfig.GameModel == GameConfig.EndModel) BonusManager.Instance.OfferAd(eBonusInterstitial.BonusStart);
        After(0.2f, AudioManager.Instance.PlayDefaultStartAudio);
        goalTitle.Key = level.Title;
        (goalFlowers.Active, goalTiles.Active) = (level.Goal.IsFlowers, !level.Goal.IsFlowers);
        goalCount.Text = $"{level.Goal.Count}";
        if (level.Goal.MayStay > 0) label.Key = new("level_goal_stage", level.Goal.MayStay);
        if (level is SpecialScreen { Stages: { All: > 1 } all }) ShowStages(all.Done, all.All);
    }

    /// <summary>
    /// Copies the first mark for each further stage, then centres the row. With 3 stages the marks
    /// lie 0, 44 and 88 from the first, and the row moves back by 44.
    /// </summary>
    private void ShowStages(int done, int all)
    {
        stages.Active = true;
        var first = stages.Children[0];
        for (var number = 0; number < all; number++)
        {
            var stage = number == 0 ? first : first.Copy(stages);
            stage.X = first.X + stageGap * number;
            // The stage that comes now is marked along with those before it: with 1 done, marks 0
            // and 1 show it.
            stage.Find("done")!.Active = number <= done;
        }

        stages.X -= stageGap * (all - 1) / 2;
    }
}
