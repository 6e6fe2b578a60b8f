using Patio.Engine;

namespace Patio.Game;

/// <summary>A level is lost: shows how far the player came, and lets him try again or leave.</summary>
public sealed class PopupEndingFailed : Component
{
    [FromDrawing] private Label failedTitle = null!;
    [FromDrawing] private Label failedLevel = null!;
    [FromDrawing] private SceneObject failedFlower = null!;
    [FromDrawing] private SceneObject failedTile = null!;
    [FromDrawing] private Picture failedWater = null!;
    [FromDrawing] private Label failedCount = null!;

    public void ChallengeAgain() => Leave(static level => level.TryAgain());

    /// <summary>A special level is offered only now and then, so nobody leaves it by a slip of the hand.</summary>
    public void ExitBonus()
    {
        if (PuzzleScreen.Current is SpecialScreen) PopupManger.Instance.show(DudoZuza.LevelGameExit);
        else Leave(static level => level.GiveUp());
    }

    protected override void OnStarted()
    {
        if (PuzzleScreen.Current is not { } level) return;
        var (done, all) = level.Progress;
        failedTitle.Key = done * 2 >= all ? "round_over_close" : "no_move_left";
        failedLevel.Key = level.Title;
        (failedFlower.Active, failedTile.Active) = (level.Goal.IsFlowers, !level.Goal.IsFlowers);
        failedCount.Text = $"{done} / {all}";
        Owner.Animate(0, done / (float)Math.Max(all, 1), 0.5f, part => failedWater.Fill = part);
        AudioManager.Instance.PlayFile("level-lost");
        level.Lose();
    }

    private void Leave(Action<PuzzleScreen> way)
    {
        Get<BasePopup>()!.ClosePopup();
        if (PuzzleScreen.Current is { } level) way(level);
    }
}
