using HotFixTag.EventSystem;
using Patio.Engine;
using Platform;
using ResourceTools;
using Tools;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// The start screen: reads the records and the configuration, shows how far the loading of the game screen is, and makes
/// way for it.
/// </summary>
public sealed class UILoading : Component
{
    /// <summary>The share of the bar that belongs to the check of the content; loading it fills the rest.</summary>
    private const float mustLoadSchedule = 0.3f;

    [FromDrawing("bar")] public SceneObject Bar = null!;

    [FromDrawing("water-level")] public WaterLevel Progress = null!;

    /// <summary>How far the bar creeps by itself, so that something moves from the start.</summary>
    private readonly float _targetProgress = 0.3f + 0.3f * Random.Shared.NextSingle();

    private float _updataProgress;
    private bool _isDownloadOver;
    private bool isComplete;
    private Notice? failure;

    /// <summary>Fails if anything is missing or damaged that no table names and nobody can play without. The program sets it.</summary>
    public Action CheckGameScreen { get; set; } = static () => { };

    public void SetProgress(float value)
    {
        _updataProgress = Math.Max(_updataProgress, value);
        Bar.Active = true;
        Progress.Level = value;
    }

    /// <summary>The content has been checked, so it can be loaded.</summary>
    public void DownloadOnCompleted()
    {
        // Whoever checks the content may say so twice.
        if (_isDownloadOver) return;
        SetProgress(mustLoadSchedule);
        EventCenter.Broadcast(EventId.CheckAssetComplete);
        ResourcesManager.Instance.LoadZaroRiviResources();
        _isDownloadOver = true;
    }

    /// <summary>One thing more has been loaded, or has failed.</summary>
    public void LoadGameObjectCall()
    {
        var resources = ResourcesManager.Instance;
        if (!_isDownloadOver || isComplete) return;
        if (resources.LoadAssetCount < resources.LoadAssetSum)
        {
            _updataProgress = mustLoadSchedule + (1 - mustLoadSchedule) * resources.LoadAssetCount / resources.LoadAssetSum;
            return;
        }

        if (resources.Failure is null && IsWhole()) Complete();
        else OfferRetry();
    }

    /// <summary>On to the game screen.</summary>
    public void ContinueGame()
    {
        DownloadedContent.BeginTrial();
        GameConfig.TSLoadingSceneTime = TimeTools.GetCurrentMSTime();
        Owner.Stage.Scenes.Load("gameScene");
        Bar.Active = true;
        Enabled = false;
        Owner.Add<Curtain>();
    }

    protected override void OnCreated()
    {
        NativeDataManager.Instance.Init();
        RecordData.hData = DataStorage.getHData();
        RecordData.lData = DataStorage.getLData();

        // It says since when the player has the game.
        PlatformBridge.submitBaseData();
        PlatformBridge.logESEvent("App_Open");
        GameConfig.ColdbootTag = true;

        PlatformBridge.logESEvent("LoadingScene_loadingScene");
        GameConfig.InitGameConfigData();
        PlatformBridge.AddSteerlaneListener();
        FirstOpen.Note(RecordData.hData, RecordData.lData);
        EventDataManger.Instance.PuzzleModeSwitchData();
        Run(CloseSplash());
        EventDataManger.Instance.LogThenewscoreTopic();
        EventDataManger.Instance.LogJigsawImportTopic();
        DataStorage.setLdata();
        GameConfig.TSStartGameTime = TimeTools.GetCurrentMSTime();
    }

    protected override void OnEnabled()
    {
        Listen(call => EventManager.Instance.LoadAssetOver += call, call => EventManager.Instance.LoadAssetOver -= call, LoadGameObjectCall);
        EventDataManger.Instance.ColdStart();
        this.Listen(EventId.LoadManifestEnd, DownloadOnCompleted);
    }

    protected override void OnStep()
    {
        if (isComplete || failure.Exists()) return;
        if (_updataProgress <= _targetProgress) _updataProgress += 0.01f + 0.02f * Random.Shared.NextSingle();
        SetProgress(_updataProgress);
    }

    private static IEnumerator<Wait> CloseSplash()
    {
        yield return Wait.EndOfFrame;
        PlatformBridge.notifyInited();
    }

    private bool IsWhole()
    {
        try
        {
            CheckGameScreen();
            return true;
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            return false;
        }
    }

    private void Complete()
    {
        isComplete = true;
        SetProgress(1);
        ResourcesManager.Instance.ClearLoadFileCount();
        var gate = Owner.GetOrAdd<Upgrade>();
        gate.ContinueGame = ContinueGame;
        if (gate.UpgradeVersion())
        {
            ContinueGame();
            return;
        }

        // Who leaves here does so because of the notice. The content is to blame only for what comes after it.
        DownloadedContent.BreakOff();
        Bar.Active = false;
    }

    /// <summary>
    /// Without one of these things there is no game screen. If it was downloaded, the shipped one will do; else somebody may put it
    /// right in the meantime.
    /// </summary>
    private void OfferRetry()
    {
        if (DownloadedContent.SetAside())
        {
            LoadAgain();
            return;
        }

        Bar.Active = false;
        failure = Notice.Show(Owner, "loading_failed_text", ("try_again_button", Retry));
    }

    private void Retry()
    {
        failure!.Owner.DestroyNow();
        LoadAgain();
    }

    private static void LoadAgain()
    {
        var resources = ResourcesManager.Instance;
        resources.AllLoadObjects.Clear();
        resources.AllLoadJson.Clear();
        resources.ClearLoadFileCount();
        resources.LoadZaroRiviResources();
    }
}
