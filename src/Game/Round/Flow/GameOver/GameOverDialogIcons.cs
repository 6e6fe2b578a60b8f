using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;
using Tools;

namespace ZaroRivi;

/// <summary>
/// The page that ends a classic round: dusk falls, a word for the round comes, then the result counts up, and a new best
/// score gets its crown. One button goes on.
/// </summary>
public sealed class GameOverDialogIcons : Component, IShownWithTag
{
    /// <summary>A word for the round; all of them lie here.</summary>
    [FromDrawing("word")] public SceneObject wordObj = null!;

    [FromDrawing("content")] public SceneObject _Content = null!;

    [FromDrawing("score")] public Label _NormalScoreText = null!;

    [FromDrawing("record-score")] public Label _BestScoreText = null!;

    /// <summary>The best score, for who didn't beat it.</summary>
    [FromDrawing] public SceneObject best = null!;

    [FromDrawing] public Label bestScore = null!;

    /// <summary>The moment of a new best score.</summary>
    [FromDrawing] public SceneObject record = null!;

    private bool isLeft;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>The cat on the bed. There is only one: here it lies on the panel.</summary>
    private static SceneObject Cat => GameScene.Instance.cat;

    /// <summary>The best scores of other periods than all time may be beaten, too.</summary>
    private static bool IsRecord => High.newHightScore || RecordData.lData.breakBestType != 5;

    /// <summary>The round is over: counts it, and lets the evening begin.</summary>
    public void Shown(int tag)
    {
        wordObj.Active = _Content.Active = false;
        EventCenter.Broadcast(EventId.CloseComboRotate);
        EventCenter.Broadcast(EventId.HidFlippedFitTips);
        Cat.FadeTo(0, 0.66f);
        Run(ShowResult());
        RoundOver.Count();
        PlatformBridge.submitLeaderboardScore(High.bestScore);
        if (BlockGroupRotate.Instance is { rotateSwitch: true } tool) tool.closeRotateModel();
        RoundOver.Tell();
    }

    /// <summary>Closes the page and begins the next round.</summary>
    public void ReplayButtonClick()
    {
        if (isLeft) return;
        isLeft = true;
        Get<BasePopup>()!.ClosePopup(DudoZuza.GameOverDialog);
        Cat.FadeTo(1, 0.2f);
        var events = EventDataManger.Instance;
        events.Result_Page_Continue_Click();
        events.roundover_replay_click();
        if (High.newHightScore) events.best_roundover_replay_click();
        GameScene.Instance.refreshGame(true, true);
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.GameOverClickReplay, ReplayButtonClick);
        this.Listen(EventId.CloseGameOverDialogIcons, ReplayButtonClick);
        Action("EndGameHomeButton", "Show");
        Action("ClassicEndPage", "Show");
    }

    private static void Action(string name, string action) =>
        PlatformBridge.logESEvent(name, new Dictionary<string, object?> { ["Action"] = action });

    private IEnumerator<Wait> ShowResult()
    {
        yield return Wait.Seconds(0.5);
        var fitting = RoundOver.WordFor(High.score, High.bestScore, IsRecord);
        foreach (var word in wordObj.Children) word.Active = word.Name == fitting;
        wordObj.Active = true;

        yield return Wait.Seconds(1);
        PopupManger.Instance.recyclePopLayer(DudoZuza.PreventClickPopup);

        yield return Wait.Seconds(1.5);
        var score = ShowContent();

        // The panel comes to rest first.
        yield return Wait.Seconds(0.4);
        yield return score.Run(ScoreManager.Instance.ScoreChange(score, High.score));
        record.Active = IsRecord;
    }

    /// <summary>Gives the label that is to count up.</summary>
    private Label ShowContent()
    {
        var (shown, hidden) = IsRecord ? (_BestScoreText, _NormalScoreText) : (_NormalScoreText, _BestScoreText);
        (shown.Owner.Active, hidden.Owner.Active) = (true, false);
        shown.Text = "0";
        bestScore.Text = StringTools.ScoreToString(High.bestScore);
        best.Active = !IsRecord;
        record.Active = false;
        _Content.Active = true;
        if (IsRecord)
        {
            AudioManager.Instance.PlayGameOverTrophyAudio();
            EventDataManger.Instance.best_roundover_page_show();
        }
        else
        {
            AudioManager.Instance.PlayGameOverNormalAudio();
            EventDataManger.Instance.roundover_page_show();
        }

        return shown;
    }
}
