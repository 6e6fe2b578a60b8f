using HotFixTag.EventSystem;
using IQ;
using Patio.Engine;
using Patio.Game;
using Tools;
using static ZaroRivi.BestScore.BestScoreManager;

namespace ZaroRivi;

/// <summary>
/// The page that ends a classic round: dusk falls, a word for the round comes, then the result counts up, and a new best
/// score gets its crown. One button goes on.
/// </summary>
/// <remarks>There are two older drawings of it, which the settings can bring back.</remarks>
public sealed class GameOverDialogIcons : Component, IShownWithTag
{
    /// <summary>A word for the round; all of them lie here. Older drawings have the same for every round.</summary>
    [FromDrawing("word")] public SceneObject wordObj = null!;

    [FromDrawing("content")] public SceneObject _Content = null!;

    [FromDrawing("score")] public Label _NormalScoreText = null!;

    [FromDrawing] public SceneObject best = null!;

    [FromDrawing] public Label bestScore = null!;

    /// <summary>The score, where it moves when it stands alone.</summary>
    [FromDrawing(Optional = true)] private ClipPlayer? result = null;

    /// <summary>They fall for a round that is worth it.</summary>
    [FromDrawing(Optional = true)] private SceneObject? petals = null;

    /// <summary>Comes in place of the content when a best score was beaten.</summary>
    [FromDrawing] public NewRecord newRecord = null!;

    /// <summary>Ways into other modes, or to the shop.</summary>
    [FromDrawing(Optional = true)] private SceneObject? shortcuts = null;

    /// <summary>It honours a new best score of all time only, and without a switch.</summary>
    public bool HonoursAllTimeOnly;

    /// <summary>Catches clicks and keys of who doesn't want to wait for the result.</summary>
    [FromDrawing] private SceneObject skip = null!;

    private bool isHurried;
    private bool isAdOver;
    private bool isLeft;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>The period whose best score the round has beaten.</summary>
    private BestScoreType Beaten => RoundOver.IsHardlyBegun(High.score) ? BestScoreType.End
        : !HonoursAllTimeOnly && !IQManager.IsRated ? (BestScoreType)RecordData.lData.breakBestType
        : High.newHightScore ? BestScoreType.LTScore : BestScoreType.End;

    private bool IsRecord => Beaten < BestScoreType.End;

    /// <summary>The round is over: counts it, and lets the evening begin.</summary>
    public void Shown(int tag)
    {
        wordObj.Active = _Content.Active = false;

        // Where the settings want none they are hidden already, and stay so.
        if (shortcuts is { Active: false }) shortcuts = null;
        shortcuts?.Active = false;
        EventCenter.Broadcast(EventId.CloseComboRotate);
        EventCenter.Broadcast(EventId.HidFlippedFitTips);
        EventCenter.Broadcast(EventId.GetGameOverStarAnim);
        EventCenter.Broadcast(EventId.CloseBonusPopup);
        Run(ShowResult());
        RoundOver.Count();
        petals?.Active = !RoundOver.IsHardlyBegun(High.score);
        PlatformBridge.submitLeaderboardScore(High.bestScore);
        if (BlockGroupRotate.Instance is { rotateSwitch: true } tool) tool.closeRotateModel();
        RoundOver.Tell();
    }

    /// <summary>Brings the result at once.</summary>
    public void Hurry() => isHurried = true;

    /// <summary>Closes the page and begins the next round.</summary>
    public void ReplayButtonClick()
    {
        if (isLeft) return;
        isLeft = true;
        Get<BasePopup>()!.ClosePopup();
        var events = EventDataManger.Instance;
        events.Result_Page_Continue_Click();
        events.roundover_replay_click();
        if (High.newHightScore) events.best_roundover_replay_click();
        GameScene.Instance.refreshGame(true, true);
        PlatformBridge.Ads?.ShowInterstitialAds("roundstart", "round_start");
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.GameOverClickReplay, ReplayButtonClick);
        this.Listen(EventId.CloseGameOverDialogIcons, ReplayButtonClick);
        this.Listen(EventId.CloeInterstital, () => isAdOver = true);
    }

    private IEnumerator<Wait> ShowResult()
    {
        yield return Wait.Seconds(0.3, () => isHurried);
        var fitting = RoundOver.WordFor(High.score, High.bestScore, IsRecord);
        if (wordObj.Children.Count > 1) Array.ForEach([.. wordObj.Children], word => word.Active = word.Name == fitting);
        wordObj.Active = true;

        yield return Wait.Seconds(0.7, () => isHurried);
        skip.Active = false;
        if (PlatformBridge.Ads?.ShowInterstitialAds("roundover", "round_over") == true)
        {
            wordObj.Active = false;
            yield return Wait.Until(() => isAdOver);
        }

        // Who has pressed a key twice to see it must not begin the next round by that.
        if (isHurried) Owner.Stage.Pointer.Surprise(Owner);
        var score = ShowContent();

        // The panel comes to rest first.
        yield return Wait.Seconds(0.4);
        yield return score.Run(ScoreManager.Instance.ScoreChange(score, High.score));
        if (IsRecord) newRecord.Crown();
    }

    /// <summary>Gives the label that is to count up.</summary>
    private Label ShowContent()
    {
        shortcuts?.Active = true;
        if (IsRecord)
        {
            AudioManager.Instance.PlayGameOverTrophyAudio();
            EventDataManger.Instance.best_roundover_page_show();
            var score = newRecord.Show(Beaten);
            if (newRecord.HasTrophy) wordObj.Active = false;
            return score;
        }

        AudioManager.Instance.PlayGameOverNormalAudio();
        EventDataManger.Instance.roundover_page_show();
        _NormalScoreText.Text = "0";
        bestScore.Text = StringTools.ScoreToString(High.bestScore);

        // In a first round it would be the same number once more.
        best.Active = High.bestScore > High.score;
        _Content.Active = true;
        if (!best.Active) result?.Play("without-best");
        return _NormalScoreText;
    }
}
