using Tools;

namespace Patio.Game;

/// <summary>
/// The older hub: one named event for each notice, raised by a method of its own. It serves the loading progress, the
/// set-up of the game screen, the results of reward videos and a few notices between popups and the top bar.
/// </summary>
public sealed partial class EventManager : MonoSingleton<EventManager>
{
    private bool hasBegun;

    /// <summary>The player is back for the first time today: what is counted by the day begins anew.</summary>
    public event Action? NewDay;

    public event Action? ShowRewardViedoSuccess;

    public event Action? ChangeShopRotateCount;

    public event Action? ClosePopupShop;

    public event Action? GameOverCloseAds;

    public event Action? CloseRefresAds;

    public event Action? StartTopUIAnimation;

    public event Action? StopTopUiAnimation;

    public event Action? StartGame;

    public event Action? InitBottomStage;

    public event Action? InitTopUI;

    public event Action? InitChess;

    /// <summary>Once for each asset that the game screen needs.</summary>
    public event Action? LoadAssetOver;

    public event Action? PuzzleRecycleObject;

    public event Action? PuzzleResumeGame;

    public event Action? PuzzlePostTopProgressRefresh;

    public event Action? PuzzlePostBottomCoinRefresh;

    public event Action? ChangeLevelProgress;

    // Results of reward videos: was the reward granted? Whoever asked for one has his own answer, and nobody else listens at present.
    public event Action<bool>? ShowBlockPackageReward;

    public event Action<bool>? FreeRotateRewardSuccess;

    public event Action<bool>? PuzzleOverRewardSuccess;

    public event Action<bool>? PuzzlePostBottomHintRewardSuccess;

    public event Action<bool>? CollectstarSuccess;

    public event Action<bool>? CollectJewelSuccess;

    public event Action<bool>? CollectRotateSuccess;

    public event Action<bool>? CollectBonusHintSuccess;

    public event Action<bool>? JourneyReviveSuccess;

    // Purchases, with the id of the item.
    public event Action<int>? BuyConsumeSuccess;

    public event Action<int>? BuyConsumeFail;

    public event Action<int>? CloseBuyNotify;

    public void PostShowRewardViedoSuccess() => ShowRewardViedoSuccess?.Invoke();

    public void PostChangeShopRotateCount() => ChangeShopRotateCount?.Invoke();

    public void PostClosePopupShop() => ClosePopupShop?.Invoke();

    public void PostGameOverCloseAds() => GameOverCloseAds?.Invoke();

    public void PostCloseRefresAds() => CloseRefresAds?.Invoke();

    public void PostStartTopUIAnimation() => StartTopUIAnimation?.Invoke();

    public void PostStopTopUiAnimation() => StopTopUiAnimation?.Invoke();

    public void PostStartGame() => StartGame?.Invoke();

    public void PostInitBottomStage() => InitBottomStage?.Invoke();

    public void PostInitTopUI() => InitTopUI?.Invoke();

    public void PostInitChess() => InitChess?.Invoke();

    public void PostLoadAssetOver() => LoadAssetOver?.Invoke();

    public void PostPuzzleRecycleObject() => PuzzleRecycleObject?.Invoke();

    public void PostPuzzleResumeGame() => PuzzleResumeGame?.Invoke();

    public void PostPuzzleTopProgressRefresh() => PuzzlePostTopProgressRefresh?.Invoke();

    public void PostPuzzleBottomCoinRefresh() => PuzzlePostBottomCoinRefresh?.Invoke();

    public void PostChangeLevelProgress() => ChangeLevelProgress?.Invoke();

    public void PostBlockPackageRewardSuccess(bool granted) => ShowBlockPackageReward?.Invoke(granted);

    public void PostFreeRotateRewardSuccess(bool granted) => FreeRotateRewardSuccess?.Invoke(granted);

    public void PostPuzzleOverRewardSuccess(bool granted) => PuzzleOverRewardSuccess?.Invoke(granted);

    public void PostPuzzleBottomHintRewardSuccess(bool granted) => PuzzlePostBottomHintRewardSuccess?.Invoke(granted);

    public void PostCollectstarSuccess(bool granted) => CollectstarSuccess?.Invoke(granted);

    public void PostCollectJewelSuccess(bool granted) => CollectJewelSuccess?.Invoke(granted);

    public void PostCollectRotateSuccess(bool granted) => CollectRotateSuccess?.Invoke(granted);

    public void PostCollectBonusHintSuccess(bool granted) => CollectBonusHintSuccess?.Invoke(granted);

    public void PostJourneyReviveSuccess(bool granted) => JourneyReviveSuccess?.Invoke(granted);

    public void PostBuyConsumeSuccess(int item) => BuyConsumeSuccess?.Invoke(item);

    public void PostBuyConsumeFail(int item) => BuyConsumeFail?.Invoke(item);

    public void PostCloseBuyNotify(int item) => CloseBuyNotify?.Invoke(item);

    /// <summary>Begins a new day if this is the first look at the game on it. Whoever counts by the day must listen by now.</summary>
    public void CheckNewDay()
    {
        hasBegun = true;
        if (TimeTools.isToday(RecordData.lData.upLoginTime)) return;
        RecordData.lData.upLoginTime = Surroundings.Now;

        // Whoever hears of it may ask how many there have been.
        TimeTools.GetLoginDay(false);
        NewDay?.Invoke();
        DataStorage.setLdata();
    }

    /// <summary>Before the first check the records may not be read yet, and the day would be forgotten with those that stood there.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused || !hasBegun) return;
        CheckNewDay();
        RecordData.lData.upLoginTime = Surroundings.Now;
    }
}
