using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace ZaroRivi.BestScore;

/// <summary>The best scores of all periods. It takes the place of the menu.</summary>
public sealed class BestScoreListDialog : Component, IShownWithTag
{
    [FromDrawing] private Label title = null!;

    /// <summary>One for each period, the longest first.</summary>
    [FromDrawing] private SceneObject scores = null!;

    [FromDrawing("new-game-button")] private SceneObject _NewGameNode = null!;
    [FromDrawing("continue-button")] private SceneObject _ContinueNode = null!;

    public void Shown(int tag)
    {
        // The last clear may have brought one of them.
        ScoreManager.Instance.AddWaitingScore();
        _NewGameNode.Active = RecordData.hData.score <= 0 && RoundState.Current.Mode.Kind == PlayMode.Classic;
        _ContinueNode.Active = !_NewGameNode.Active;

        // They are those of the board that is played, and from the home screen it can't be seen.
        if (RecordData.Board == GameConfig.NineModel) title.Key = "home_nine_button";
        foreach (var row in scores.Children)
        {
            var best = RoundRules.Current.BestScores.GetBestScore(row.GetAll<PeriodCrown>()[0].Period);
            row.Find("number")!.Get<Label>()!.Text = best > 0 ? StringTools.ScoreToString(best) : "–";
        }

        Report("show");
    }

    public void NewGaemButtonClick()
    {
        GoToRound();
        GameScene.Instance.ReplayGame();
        Report("click_new_game");
    }

    public void ContinueClick()
    {
        GoToRound();
        Report("click_continue");
    }

    /// <summary>Back to where it was opened.</summary>
    public void CloseClick() => Get<BasePopup>()!.ClosePopup();

    private static void Report(string action) => PlatformBridge.Events?.Log("Best_Score_Board", new Dictionary<string, object?> { ["Action"] = action });

    /// <summary>The home screen may be behind it: that gives way, too.</summary>
    private void GoToRound()
    {
        EventCenter.Broadcast(EventId.CloseBestScoreListDialog);
        CloseClick();
    }
}
