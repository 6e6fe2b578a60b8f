using System.Globalization;
using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>
/// The finished picture in its frame. Its coins are in the record already: here they only fly. A moment brings more of them.
/// </summary>
public sealed class PuzzleGameOver : Component
{
    private const string Tag = "jigsawcoins";

    /// <summary>Coins that fly for a picture and for a moment.</summary>
    private const int FewCoins = 5, ManyCoins = 8;

    private const float CoinInterval = 0.1f;

    [FromDrawing] private SceneObject picture = null!;
    [FromDrawing] private SceneObject pictureGlaze = null!;
    [FromDrawing] private Label pictureName = null!;
    [FromDrawing] private Label earnedCount = null!;
    [FromDrawing] private SceneObject earnedCoin = null!;
    [FromDrawing] private SceneObject coinIcon = null!;
    [FromDrawing] private CoinText coinCount = null!;
    [FromDrawing] private SceneObject flyingCoin = null!;
    [FromDrawing] private SceneObject nextButton = null!;
    [FromDrawing] private Label nextText = null!;
    [FromDrawing] private SceneObject doneHomeButton = null!;
    [FromDrawing] private SceneObject more = null!;
    [FromDrawing] private SceneObject watchButton = null!;
    [FromDrawing] private SceneObject watchWaiting = null!;
    [FromDrawing] private Label watchFactorText = null!;

    private JigsawReward reward = null!;
    private bool canShowVideo;
    private bool wasOffered;
    private bool isLeaving;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static int VideoCoin => int.Parse(GameConfig.PuzzleCoinAmount[1], CultureInfo.InvariantCulture);

    private static PuzzleSceneControl Control => PuzzleSceneControl.Instance!;

    /// <summary>No other picture is on its way to the table.</summary>
    private static bool IsEnd => Control.GameData.LevelId == High.PuzzleCurrentLevelID;

    /// <summary>Opens it for the picture on the table.</summary>
    public static void Open(JigsawReward reward)
    {
        PopupManger.Instance.ShowUnasked(DudoZuza.PuzzleGameOver);
        PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleGameOver)!.Get<PuzzleGameOver>()!.Show(reward);
    }

    /// <summary>On to the next picture.</summary>
    public void RePlayClick()
    {
        if (isLeaving) return;
        isLeaving = true;
        var isEnd = IsEnd;
        Control.StartNewGame();
        Get<BasePopup>()!.ClosePopup(() =>
        {
            PlatformBridge.Ads?.ShowInterstitialAds("jigsawover", "JigsawRound");
            if (reward.IsLast) TellAllDone();
            else if (isEnd) PopupManger.Instance.show(DudoZuza.PuzzleLevelList);
        });
    }

    /// <summary>The next picture is set already, and waits.</summary>
    public void ShowHome()
    {
        if (isLeaving) return;
        isLeaving = true;
        JigsawScreen.Leave();
    }

    public void ShowVideoClick()
    {
        if (canShowVideo || isLeaving) return;
        High.rewardVideo_NoClick = 0;
        EventDataManger.Instance.ShouldShowRewardVideo(Tag);
        DataStorage.setHdata();
        var isReady = PlatformBridge.isRewardVideoReady();
        EventDataManger.Instance.JigsawRewardVideo(isReady);
        if (isReady) PlatformBridge.showRewardVideoAd(Tag, ShowRewardViedoSuccess);
    }

    /// <summary>Called by the entrance when the frame hangs and the buttons below it come.</summary>
    public void PayOut()
    {
        LetPress(true);
        Fly(reward.IsReplay ? 1 : FewCoins);
    }

    /// <summary>It counts only now: who closes the window before hears of it after another picture.</summary>
    private static void TellAllDone()
    {
        High.PuzzleComplete = true;
        DataStorage.setHdata();
        PopupManger.Instance.ShowUnasked(DudoZuza.PuzzleComplete);
    }

    /// <summary>They come late, and lie where the tray and the hint were: who still clicks there must not miss his picture.</summary>
    private void LetPress(bool areThere) => nextButton.GetOrAdd<Group>().Interactable = more.GetOrAdd<Group>().Interactable = areThere;

    private void Show(JigsawReward earned)
    {
        reward = earned;
        LetPress(false);
        var level = Control.GameData.Level;
        PictureFrame.Hang(level, picture, Control.Record.PuzzleChessData);

        // Its tiles are seen here now, and the bed is empty.
        if (level.IsPattern) Control.Record.PuzzleChessData = new int[level.levelData.Length, level.levelData[0].Length];
        pictureGlaze.Active = !level.IsPattern;
        pictureName.Key = level.IsPattern ? new TextKey("chooser_picture", level.levelId + 1) : JigsawDrawings.TitleOf(level.picture);
        if (IsEnd) nextText.Key = new("continue_button");
        earnedCount.Text = $"+{reward.Coins}";
        watchFactorText.Text = $"×{VideoCoin / reward.Coins}";
        coinCount.initCoinCount(High.PuzzleSumCoin - reward.Coins);
        more.Active = !reward.IsReplay;

        // The last picture of all is followed by a word on that.
        doneHomeButton.Active = !reward.IsLast;
        checkAds();
        Every(5, 3, checkAds);

        // The next one is there when he wants it.
        JigsawScreen.PreparePicture();
    }

    private void ShowRewardViedoSuccess(bool granted)
    {
        if (!granted) return;
        High.PuzzleSumCoin += VideoCoin;
        DataStorage.setHdata();
        EventManager.Instance.PostPuzzleBottomCoinRefresh();
        canShowVideo = true;
        checkAds();
        earnedCount.Text = $"+{reward.Coins + VideoCoin}";
        Fly(ManyCoins);
    }

    private void checkAds()
    {
        var isOffered = !canShowVideo && !reward.IsReplay && PlatformBridge.isRewardVideoReady();
        if (isOffered && !wasOffered) RewardEntrance.Count(Tag);
        watchButton.Active = wasOffered = isOffered;
        watchWaiting.Active = !watchButton.Active;
    }

    /// <summary>One after the other hops up and goes to the counter, which counts when the first one is there.</summary>
    private void Fly(int coins)
    {
        var (start, end) = (flyingCoin.Parent!.PlaceOf(earnedCoin), flyingCoin.Parent.PlaceOf(coinIcon));
        for (var i = 0; i < coins; i++)
        {
            var coin = flyingCoin.Copy(flyingCoin.Parent);
            var isFirst = i == 0;
            var hop = start + new Vector2(Random.Shared.Next(-100, 100), Random.Shared.Next(50, 150));
            coin.Position = start;
            coin.Sequence()
                .Wait(i * CoinInterval)
                .Then(() => coin.Active = true)
                .Then(coin.JumpTo(hop, 80, 0.35f))
                .Then(coin.MoveTo(end, 0.45f).Ease(Ease.QuadIn))
                .Then(() => Land(coin, isFirst));
        }
    }

    private void Land(SceneObject coin, bool isFirst)
    {
        coin.Destroy();
        AudioManager.Instance.PlayRotateProgressAudio();
        if (isFirst) ScoreManager.Instance.SetPuzzleCoinEvent(High.PuzzleSumCoin);
    }
}
