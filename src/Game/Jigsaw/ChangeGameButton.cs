using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>Where the settings want it, the classic round has a way to the jigsaw in place of the way home, until bonus levels wait there.</summary>
public sealed class ChangeGameButton : Component
{
    [FromDrawing] private SceneObject homeButton = null!;
    [FromDrawing] private SceneObject gameButton = null!;

    public void ShowJigsaw() => JigsawScreen.Open();

    protected override void OnEnabled() => this.Listen(EventId.CheckButtonState, CheckButtonState);

    protected override void OnStarted() => CheckButtonState();

    private void CheckButtonState()
    {
        if (GameConfig.GameTopButtonType != 1) return;
        gameButton.Active = JigsawScreen.IsOpen && !(RecordData.hData.firstShowBonus && BonusManager.Instance.GetBonusEntranceState() == 1);
        homeButton.Active = !gameButton.Active;
    }
}
