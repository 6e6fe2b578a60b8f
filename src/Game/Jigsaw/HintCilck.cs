using System.Globalization;
using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>The hint button: for coins, or for a moment when there are too few, a piece flies to its place.</summary>
public sealed partial class HintCilck : Component
{
    private const string Tag = "jigsawhint";

    /// <summary>Between two looks whether a moment can be watched.</summary>
    private const float Interval = 5;

    /// <summary>The picture with the first hint, which is free.</summary>
    private const int GuidedLevel = 2;

    /// <summary>Of the line that explains it: above the tray.</summary>
    private const float TextHeight = 430;

    private static readonly Vector2 lit = new(450, 150);

    public int hintCoin = 150;

    [FromDrawing("hint-price")] private SceneObject _coinObj = null!;
    [FromDrawing("hint-price-text")] private Label _coinText = null!;
    [FromDrawing("hint-video")] private SceneObject _videoObj = null!;

    private bool isReward;
    private GuideManager? guide;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static PuzzleSceneControl Control => PuzzleSceneControl.Instance!;

    /// <summary>A picture begins. The first two are done without hints, and the third explains them.</summary>
    public void StartGame(PuzzleGameData game)
    {
        if (game.LevelId >= GuidedLevel) Owner.Active = true;
        else if (High.PuzzleUnlockLevelID <= 1) Owner.Active = false;
        StopRoutines();
        guide?.EndRectGuide();
        game.HintGuide = !RecordData.lData.PuzzleGuideHint && game.LevelId == GuidedLevel && High.PuzzleUnlockLevelID == GuidedLevel;
        refreshHintCoinData();
        if (game.HintGuide) Run(Explain());
    }

    public void HintCilckEvent()
    {
        High.rewardVideo_NoClick = 0;
        EventDataManger.Instance.ShouldShowRewardVideo(Tag);
        if (Control.GameData.HintGuide)
        {
            if (!Control.CanHint) return;
            Control.GameData.HintGuide = false;
            guide?.EndRectGuide();
            RecordData.lData.PuzzleGuideHint = true;
            DataStorage.setLdata();
            Control.HintClick();
            refreshHintCoinData();
            return;
        }

        if (!High.AFJigsawoverHint)
        {
            High.AFJigsawoverHint = true;
            EventDataManger.Instance.AFJigsawOverHint();
        }

        Control.Record.PuzzleClickHintTimes++;
        if (Control.CanHint)
        {
            if (High.PuzzleSumCoin >= hintCoin) Buy();
            else if (isReward) Watch();
        }

        DataStorage.setHdata();
    }

    /// <summary>Shows how the next hint can be had.</summary>
    public void refreshHintCoinData()
    {
        // The first pictures have no such button, so nobody is offered anything.
        if (!Owner.Active) return;
        var price = PuzzleSceneControl.Instance?.GameData?.HintGuide == true ? 0 : hintCoin;
        _coinText.Text = price.ToString(CultureInfo.InvariantCulture);
        var isPaid = High.PuzzleSumCoin >= price;
        (_coinObj.Active, _videoObj.Active) = (isPaid, !isPaid);
        var wasReward = isReward;
        isReward = !isPaid && PlatformBridge.isRewardVideoReady();
        if (isReward && !wasReward) RewardEntrance.Count(Tag);
        Get<Button>()!.IsClickable = isPaid || isReward;
    }

    protected override void OnCreated()
    {
        hintCoin = EventDataManger.Instance.GetPuzzleHintCoin();
        Listen(call => EventManager.Instance.PuzzlePostBottomCoinRefresh += call, call => EventManager.Instance.PuzzlePostBottomCoinRefresh -= call, refreshHintCoinData);
        Every(Interval, Interval, refreshHintCoinData);
    }

    /// <summary>Points to the button once nothing lies in front of the table, no ad either: the press that closes it would end this, too.</summary>
    private IEnumerator<Wait> Explain()
    {
        yield return Wait.Until(() => !Control.IsCovered && !Owner.Stage.IsFrozen);
        guide = GuideManager.Open(Control.Owner, Control.Owner);
        guide.GivesWay = true;
        guide.StartRectGuide(Owner, lit, new("jigsaw_hint_guide"), offsetY: TextHeight);
        guide.Hand.Tap(Owner);
        guide.CloseCB = () => guide = null;
    }

    private void Buy()
    {
        High.PuzzleSumCoin -= hintCoin;
        ScoreManager.Instance.SetPuzzleCoinEvent(High.PuzzleSumCoin);
        refreshHintCoinData();
        hintRewardSuccess(true);
    }

    private void Watch()
    {
        Control.Record.PuzzleClickHintReward++;
        PlatformBridge.showRewardVideoAd(Tag, hintRewardSuccess);
    }

    private void hintRewardSuccess(bool granted)
    {
        if (!granted) return;
        High.LTUsePuzzleHintCount++;
        EventDataManger.Instance.LeftTimeUseHintCount(High.LTUsePuzzleHintCount);
        Control.HintClick();
    }
}
