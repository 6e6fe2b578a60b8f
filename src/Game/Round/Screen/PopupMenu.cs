using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The menu of the game screen: settings, and ways out of the round.</summary>
public sealed class PopupMenu : Component
{
    [FromDrawing("restart-button")] private RestartQuestion restart = null!;
    [FromDrawing] private SceneObject continueButton = null!;

    public void ClosePopupMenu() => Get<BasePopup>()!.ClosePopup();

    /// <summary>It lies beside "Continue": like the top bar's button, it asks first when much would be lost.</summary>
    public void ReplayGame()
    {
        if (RestartButton.MustAsk && !restart.IsAnswered()) return;
        EventDataManger.Instance.setting_replay_click();
        RecordData.hData.getStarNum = 0;
        ClosePopupMenu();
        GameScene.Instance.ReplayGame();
        GameScene.curGameState = Whereabouts.BetweenRounds;
    }

    /// <summary>Leaves for the page on which a mode is chosen.</summary>
    public void ReplayGameMain()
    {
        PopupManger.Instance.show(DudoZuza.PuzzleHome);
        ClosePopupMenu();
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CloseBestScoreListDialog, ClosePopupMenu);
        if (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is null) return;

        // On the home screen no round is seen that could begin anew.
        restart.Owner.Active = false;
        continueButton.X = 0;
    }
}
