using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// The root of the game screen: says which mode is played, and begins, restores and ends rounds. What happens then, and in
/// which order, stands in <see cref="RoundFlow"/>.
/// </summary>
public sealed partial class GameScene : Component, IPopupHost
{
    private const string CUR_GAME_STATE = nameof(CUR_GAME_STATE);
    private const string FIRST_ENTER_APP = nameof(FIRST_ENTER_APP);

    [FromDrawing] public SceneObject cat = null!;

    private readonly RoundFlow flow;

    static GameScene() => StaticState.OnReset(() => (Instance, OpensHome) = (null!, false));

    public GameScene() => flow = new(this);

    /// <summary>The best score has been beaten.</summary>
    public event Action? NewRecord;

    /// <summary>It counts no longer: a new round begins, or the move was undone.</summary>
    public event Action? RemoveNewRecord;

    /// <summary>A new round comes in with its entrance.</summary>
    public event Action? RestartGame;

    /// <summary>Another mode comes on screen. The old one still lies there.</summary>
    public event Action? ChangeModel;

    public static GameScene Instance { get; private set; } = null!;

    public PlayMode Mode => RoundState.Current.Mode.Kind;

    public bool IsBonus => Mode == PlayMode.Bonus;

    public bool IsJourney => Mode == PlayMode.Journey;

    public bool IsDaily => Mode == PlayMode.Daily;

    /// <summary>A round has begun since the screen opened. Before, no time counts as played.</summary>
    public bool StartGameTag { get; private set; }

    public bool MayAskForStars => flow.Screen.MayAskForStars;

    /// <summary>The mode that is played.</summary>
    public ModeScreen Screen => flow.Screen;

    /// <summary>The lesson about turning pieces is on.</summary>
    public bool GameRotateGuideStart { get; set; }

    public SceneObject? Guidance => AutoChangeUI.Instance.Guidance;

    /// <summary>Where the player was last, one of the <see cref="Whereabouts"/>.</summary>
    /// <remarks>Other scenes know it, too: whoever leaves for them comes back to a page.</remarks>
    public static int curGameState
    {
        get => StoredSettings.GetInt(CUR_GAME_STATE);
        set => StoredSettings.SetInt(CUR_GAME_STATE, value);
    }

    /// <summary>Whoever comes back from another scene wants the home screen, wherever he was before.</summary>
    public static bool OpensHome { get; set; }

    /// <summary>The way to another scene, and back. What is still on its way belongs to the round, and nobody there could hear of it later.</summary>
    public static void GoTo(string scene)
    {
        DataStorage.Save();
        ObjectPool.ClearPoolObject();
        Log.Info($"On the way to \"{scene}\"");
        Afterimage.Keep();
        Stage.Current.Scenes.Load(scene);
    }

    /// <summary>Brings another mode on screen, with its round as it was left.</summary>
    public void ChangeGameModel(int gameModel) => flow.ChangeModel(gameModel);

    /// <summary>Leaves any level for the classic round, which goes on where it rested.</summary>
    public void ChangeNormalGame()
    {
        GameConfig.InitGameModel();
        ChangeGameModel(GameConfig.GameModel);
    }

    /// <summary>The round of a board, as it was left. The caller saves.</summary>
    public void EnterRound(int model)
    {
        if (GameConfig.GameModel != model) ChangeGameModel(model);
        curGameState = RecordData.hData.placeBlockCount <= 0 ? Whereabouts.BetweenRounds : Whereabouts.ClassicRound;
    }

    /// <summary>Begins a round, or goes on with the saved one. The tray is in place.</summary>
    public void judgeGameState() => flow.Screen.Begin();

    /// <summary>Goes on with the saved round in the next frame.</summary>
    public void readRecord() => Run(Delay.Run(RoundState.Current.Here(flow.Restore), 0));

    /// <summary>Begins a new round or level: dealt at once, or after the entrance of bar and tray.</summary>
    public void refreshGame(bool isClickRefresh, bool isPlayAnimation) => flow.Renew(isPlayAnimation);

    /// <summary>Restarts from the menu or the top bar.</summary>
    public void ReplayGame() => flow.Restart();

    /// <summary>Takes board, tray and held piece off the screen. The record stays.</summary>
    public void ClearGameSceneBlock() => flow.ClearScreen();

    /// <summary>Opens the page on which the player goes on, if the settings want one and the game has it.</summary>
    /// <param name="tag">For the page of a player's very first time.</param>
    public void RecoverGamePage(int tag)
    {
        StoredSettings.SetInt(FIRST_ENTER_APP, 1);

        // It has no way to Journey.
        var hasChooser = ClassicRecord.Best > 0 && curGameState != Whereabouts.JourneyLevel && EventDataManger.Instance.HasModeChooser();
        if (OpensHome || hasChooser)
        {
            OpensHome = false;
            PopupManger.Instance.show(hasChooser ? DudoZuza.PuzzleHome : DudoZuza.JourneyPopupHome);
            return;
        }

        if (StartPage.Choose(curGameState, StartPage.Rule, GameConfig.isMiniGameBack, GameFacts.JourneyIsOn(), RecordData.hData.isJourneyOpen) is { } page && PopupManger.Has(page))
            PopupManger.Instance.show(page, curGameState == Whereabouts.None ? tag : 0);
    }

    public void TeachHold() => LayerManager.Instance.guideLayer.Get<ToolGuides>()!.TeachHold();

    public void NewRecordEffect() => NewRecord?.Invoke();

    public void removeNewRecordEffect() => RemoveNewRecord?.Invoke();

    internal void PostChangeModel()
    {
        PopupManger.Instance.Gate.Leave(OpeningScope.Mode);
        Shield.Leave();
        ChangeModel?.Invoke();
    }

    internal void PostRestartGame() => RestartGame?.Invoke();

    protected override void OnCreated()
    {
        Instance = this;
        PopupManger.Host = this;
        var rules = RoundRules.Current;
        rules.Hooks.SetPage = page => curGameState = page;
        Listen(call => rules.Tray.RoundEnded += call, call => rules.Tray.RoundEnded -= call, EndRound);
        Listen(call => rules.Tray.LevelWon += call, call => rules.Tray.LevelWon -= call, WinLevel);
        Listen(call => ScoreManager.Instance.NewRecordEvent += call, call => ScoreManager.Instance.NewRecordEvent -= call, NewRecordEffect);
        this.Listen(EventId.StartReplayGame, static () => PopupManger.Instance.Gate.Leave(OpeningScope.Round));
        flow.Open();
    }

    protected override void OnEnabled() => Listen(call => EventManager.Instance.StartGame += call, call => EventManager.Instance.StartGame -= call, StartGame);

    protected override void OnStarted()
    {
        flow.Start();

        // Not at once: the first picture needs the processor for itself.
        After(1, ResourcesManager.Instance.AsyncLoadOtherAssets);
    }

    protected override void OnStep()
    {
        if (StartGameTag) PlayTime.Count(RoundState.Current, Time.StepTime);
    }

    protected override void OnDestroyed() => PopupManger.Instance.Gate.Leave(OpeningScope.Mode);

    /// <summary>Right after his last move the player may have opened the menu or gone home. His round ends once he sees it again.</summary>
    private void EndRound()
    {
        if (PopupManger.Instance.IsAnyStaying())
        {
            Run(Delay.Run(RoundState.Current.Here(RoundRules.Current.Tray.GoOn), Wait.Until(static () => !PopupManger.Instance.IsAnyStaying())));
            return;
        }

        EffectManager.FallSilent();
        flow.Screen.NothingFits();
    }

    /// <summary>A key may have opened the menu while the last piece came down. Nothing in there is of use any more.</summary>
    private void WinLevel()
    {
        PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)?.Get<BasePopup>()!.ClosePopup();
        flow.Screen.Won();
    }

    /// <summary>The screen's layout has put a tray in place.</summary>
    private void StartGame()
    {
        StartGameTag = true;
        judgeGameState();
        flow.CheckAdsOfTheDay();
    }
}
