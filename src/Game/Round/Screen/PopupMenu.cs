using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The menu of the game screen: settings, and ways out of the round.</summary>
public sealed class PopupMenu : Component
{
    [FromDrawing] private SceneObject restartButton = null!;
    [FromDrawing] private Label restartText = null!;
    [FromDrawing] private SceneObject continueButton = null!;

    private bool isAsking;

    public void ClosePopupMenu() => Get<BasePopup>()!.ClosePopup();

    /// <summary>It lies beside "Continue": like the top bar's button, it asks first when much would be lost.</summary>
    public void ReplayGame()
    {
        if (!isAsking && RestartButton.MustAsk)
        {
            Ask();
            return;
        }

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

    private void Ask()
    {
        isAsking = true;
        restartText.Key = "restart_question";
        var answer = restartButton.Get<Button>()!;
        answer.IsClickable = false;
        After(RestartButton.SecondsToRead, () => answer.IsClickable = true);
        After(RestartButton.SecondsToAnswer, () =>
        {
            isAsking = false;
            restartText.Key = "restart_button";
        });
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CloseBestScoreListDialog, ClosePopupMenu);
        if (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is null) return;

        // On the home screen no round is seen that could begin anew.
        restartButton.Active = false;
        continueButton.X = 0;
    }
}
