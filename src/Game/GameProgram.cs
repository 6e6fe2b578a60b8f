using System.Diagnostics;
using BlockGroupDifficult.ScriptDifficulty;
using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using HotFixTag.Journey;
using MiniGame;
using Patio.Engine;
using Plugins;
using PuzzleGame;
using ResourceTools;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// The game on a stage: the one place that knows all its parts. The window, the picture command and tests start it in
/// the same way.
/// </summary>
public sealed class GameProgram : IDisposable
{
    private const string StartScreen = "StartScreen";

    /// <summary>Whoever closes the window sooner has not waited in vain for the game. Later, new content may be to blame.</summary>
    private const double soonLeft = 5;

    private readonly Stage stage;
    private readonly DesktopSide native;
    private readonly EventJournal? journal;

    public GameProgram(Stage stage, ProgramOptions options)
    {
        this.stage = stage;
        Surroundings.Clock = stage.Clock;
        if (options.Data is not null) Surroundings.DataFolder = options.Data;
        DownloadedContent.Open();
        if (options.Seed is { } seed) Surroundings.Random = new Random(seed);
        native = new DesktopSide(options.Settings is null ? [] : [options.Settings]);
        if (options.Journal is not null)
        {
            journal = new EventJournal(options.Journal);
            native.Reported += journal.Write;
        }

        PlatformBridge.Native = native;
        KVF.AsyncThread.FollowConsent();
        PlatformBridge.CreateAds = () => new AppLovinMediationAdapter(
            new CourtyardAds(stage, () => options.Ads is null ? ContentFiles.Find("settings/ads.json") : ContentFile.On(options.Ads)),
            (seconds, call) => stage.Game.After(seconds, call, real: true));
        Drawings.ComponentsFrom(typeof(GameProgram).Assembly);
        stage.ButtonReleased = static _ => AnswerButton();
        Localization.Localization.Use(stage.Texts);
        stage.Scenes.Register("loading", BuildLoading);
        stage.Scenes.Register("gameScene", options.ForDeveloper ? DeveloperScreen.Build : GameScreen.Build);
        stage.Scenes.Register(JigsawScreen.Scene, JigsawScreen.Build);
        stage.Scenes.Register(MainStorySceneActions.Scene, MainStorySceneActions.Build);
        GameFacts.JourneyIsOn = static () => JourneyStrategyManager.IsOn(RecordData.hData);
        GameFacts.JourneyIsWhole = static () => JourneyManager.Instance.InitDataOver;
        GameFacts.BonusIsOn = static () => BonusManager.IsThere && BonusManager.Instance.Switch;
        GameFacts.PopupIsOpen = static () => PopupManger.Instance.GetShowLayerCount() > 0;
        HotFixTag.SteerlaneReloadData.ReadBonusPlan = static () => BonusManager.Instance.RefreshBonusData();
        HotFixTag.SteerlaneReloadData.ReadClassicScripts = static () => ScriptDifficultyManager.Instance.InitData();
        HotFixTag.SteerlaneReloadData.ReadJourneyScripts = static () => JourneyScriptDifficultyManager.Instance.BeginRound();
        ModeScreen.Bring(PlayMode.Classic, static scene => new ClassicScreen(scene));
        ModeScreen.Bring(PlayMode.Journey, static scene => new JourneyScreen(scene));
        ModeScreen.Bring(PlayMode.Daily, static scene => new DailyScreen(scene));
        ModeScreen.Bring(PlayMode.Bonus, static scene => GameConfig.GameModel == GameConfig.BonusModel ? new BonusScreen(scene) : new SpecialScreen(scene));
    }

    /// <summary>Nobody waits longer for a window to close because of a report.</summary>
    public TimeSpan Farewell { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>What can rumble in the player's hands.</summary>
    public IRumble? Rumble
    {
        get => native.Rumble;
        set => native.Rumble = value;
    }

    /// <summary>Begins to read the start screen on other threads, while the caller opens its window.</summary>
    public static void Prepare(string data)
    {
        Surroundings.DataFolder = data;
        DownloadedContent.Open();
        DownloadedContent.BeginTrial();
        Task.Run(static () => Drawings.ComponentsFrom(typeof(GameProgram).Assembly));
        Drawings.Prepare("wall", "loading", "cat", "logo");
        Fonts.Prepare();
        Localization.Localization.Prepare();
    }

    /// <summary>Puts up the start screen, which can be drawn at once. All else follows in the next frames.</summary>
    public void Start()
    {
        DownloadedContent.BeginTrial();
        try
        {
            ShowStartScreen();
        }
        catch (Exception exception) when (DownloadedContent.SetAside())
        {
            Log.Error(exception);
            ShowStartScreen();
        }
    }

    private static void ShowStartScreen()
    {
        var screen = Drawings.Load("loading").Copy();
        screen.Name = StartScreen;
        screen.Parent!.Add<Loading>();
    }

    /// <summary>"game" plays from the start, any other name shows that drawing as large as it can be.</summary>
    public void Show(string name)
    {
        if (name == "game")
        {
            Start();
            return;
        }

        // Some parts can't come to life without the game around them. They stay as they are drawn, and don't know where they could be touched.
        stage.Faulted = static exception => Log.Info(exception.ToString());

        // A menu shows the player's settings.
        (RecordData.hData, RecordData.lData) = (DataStorage.getHData(), DataStorage.getLData());
        var drawing = Drawings.Load(name).Copy();
        drawing.GetOrAdd<Group>().CatchesTouches = false;
        if (drawing.Size != Stage.Design) drawing.Scale *= Math.Min(stage.CanvasSize.X / drawing.Size.X, stage.CanvasSize.Y / drawing.Size.Y);
    }

    /// <summary>The player leaves: all that happened is on disk when this returns.</summary>
    public void Dispose()
    {
        stage.Pause(true);
        DataStorage.SaveAndWait();
        if (stage.Scenes.ActiveName != "gameScene" && stage.Above.RealSeconds < soonLeft) DownloadedContent.BreakOff();
        var begin = Stopwatch.GetTimestamp();
        PlatformBridge.Pipeline?.Finish(Farewell);
        PlatformBridge.Pipeline = null;
        com.zudodovuve.data.AdHelper.Finish(Farewell - Stopwatch.GetElapsedTime(begin));
        if (journal is null) return;

        // What goes down with the stage may still have something to report.
        native.Reported -= journal.Write;
        journal.Dispose();
    }

    /// <summary>A button is heard, and felt by who listens to the bus.</summary>
    private static void AnswerButton()
    {
        // Before the records are read, nobody knows whether the player wants to hear anything.
        if (RecordData.lData is null) return;
        AudioManager.Instance.PlayButtonClickAudio();
        EventCenter.Broadcast(EventId.Button_click);
    }

    private static void BuildLoading(SceneObject scene)
    {
        GameScreen.Prepare();

        // Every scene needs them, and so do the popups that open there.
        var resources = new SceneObject("ResourcesManager");
        resources.Add<ResourcesManager>();
        resources.Add<AssetManager>();
        resources.Add<Adapter>();
        new SceneObject("RestartAd").Add<H5Ads.RestartAd>();
        new SceneObject("HttpManager").Add<HttpHelper.HttpManager>();

        var screen = scene.Stage.Find(StartScreen)!;
        screen.AttachTo(scene);
        UILoading loading;
        try
        {
            loading = screen.Add<UILoading>();
        }
        catch (DrawingException exception) when (DownloadedContent.SetAside())
        {
            Log.Error(exception);
            screen.DestroyNow();
            loading = Drawings.Load("loading").Copy(scene).Add<UILoading>();
        }

        loading.CheckGameScreen = GameScreen.Check;

        // The start screen has read the settings, and so where new content comes from.
        new SceneObject("ContentUpdate").Add<RareDivizOzozivIzarazovi>();
    }
}
