using Patio.Engine;

namespace Patio.Game;

/// <summary>The root of the game screen: it knows which mode is played and begins, restores and ends rounds.</summary>
public sealed class GameScene : Component, IPopupHost
{
    private const string CUR_GAME_STATE = nameof(CUR_GAME_STATE);

    static GameScene() => StaticState.OnReset(() => Instance = null!);

    /// <summary>The best score has been beaten.</summary>
    public event Action? NewRecord;

    /// <summary>It counts no longer: a new round begins, or the move was undone.</summary>
    public event Action? RemoveNewRecord;

    /// <summary>A new round comes in with its entrance.</summary>
    public event Action? RestartGame;

    public event Action? ChangeModel;

    public static GameScene Instance { get; private set; } = null!;

    public bool IsBonus { get; private set; }

    public bool IsJourney { get; private set; }

    public bool IsDaily { get; private set; }

    public bool MayAskForStars => true;

    public bool ShowRateUs { get; set; }

    /// <summary>The lesson about turning pieces is on.</summary>
    public bool GameRotateGuideStart { get; set; }

    public SceneObject? Guidance => AutoChangeUI.Instance.Guidance;

    /// <summary>On which page the player was last: 0 none yet, 1 in a classic round, 2 in a Journey level, 3 between rounds.</summary>
    public int curGameState
    {
        get => StoredSettings.GetInt(CUR_GAME_STATE);
        set => StoredSettings.SetInt(CUR_GAME_STATE, value);
    }

    public void ChangeGameModel(int gameModel)
    {
        GameConfig.GameModel = gameModel;
        (IsJourney, IsDaily, IsBonus) = (gameModel > 300, gameModel == 201, gameModel > 100 && gameModel != 201 && gameModel <= 300);
        ChangeModel?.Invoke();
        AutoChangeUI.Instance.ChangeGameModelUI();
    }

    public void readRecord() { }

    /// <summary>Begins a new round: dealt at once, or after the entrance of bar and tray.</summary>
    public void refreshGame(bool isClickRefresh, bool isPlayAnimation)
    {
        RemoveNewRecord?.Invoke();
        if (!isPlayAnimation) return;
        Setting.Instance?.refreshAni();
        RestartGame?.Invoke();
    }

    /// <summary>Restarts from the menu or the top bar.</summary>
    public void ReplayGame() => refreshGame(false, true);

    /// <summary>Begins a round, or goes on with the saved one. The tray is in place.</summary>
    public void judgeGameState() { }

    /// <summary>Nothing can be placed any more: brings the page that ends the round. The tray waits a second before it calls.</summary>
    public void gameEnd() { }

    /// <summary>Takes board, tray and held piece off the screen.</summary>
    public void ClearGameSceneBlock() { }

    public void NewRecordEffect() => NewRecord?.Invoke();

    public void removeNewRecordEffect() => RemoveNewRecord?.Invoke();

    protected override void OnCreated()
    {
        Instance = this;
        PopupManger.Host = this;
        RecordData.ModeOnScreen = () => IsJourney ? PlayMode.Journey : IsDaily ? PlayMode.Daily : IsBonus ? PlayMode.Bonus : PlayMode.Classic;
    }

    protected override void OnStarted() => ChangeGameModel(GameConfig.GameModel);
}
