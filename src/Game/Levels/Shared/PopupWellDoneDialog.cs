using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The level is won. It goes on by itself; a click or a key needn't wait for that.</summary>
public sealed class PopupWellDoneDialog : Component
{
    /// <summary>For who just looks.</summary>
    public float Seconds = 2;

    [FromDrawing] private SceneObject wellDoneFlower = null!;
    [FromDrawing] private SceneObject wellDoneTiles = null!;
    [FromDrawing] private Label wellDoneLevel = null!;
    [FromDrawing] private SceneObject petals = null!;

    private bool isSeen;

    public void Skip()
    {
        if (isSeen) return;
        isSeen = true;
        PuzzleScreen.Current?.GoOn();
        Get<BasePopup>()!.ClosePopup();
    }

    protected override void OnStarted()
    {
        if (PuzzleScreen.Current is not { } level) return;
        (wellDoneFlower.Active, wellDoneTiles.Active) = (level.Goal.IsFlowers, !level.Goal.IsFlowers);
        wellDoneLevel.Key = level.Title;
        petals.Active = GameConfig.celebrate == "fireworks";
        AudioManager.Instance.playPassLevelAnim();
        After(Seconds, Skip);
    }
}
