using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

/// <summary>
/// Gets the game its templates and tables by name, and keeps them. At the start it counts what the game screen needs, so
/// that the loading screen can show how far it is.
/// </summary>
/// <remarks>A counted load never ends inside the call that began it, or the first of five would look like the last.</remarks>
public sealed partial class ResourcesManager : Component
{
    private readonly Queue<Action> loads = [];

    static ResourcesManager() => StaticState.OnReset(() => Instance = null!);

    public static ResourcesManager Instance { get; private set; } = null!;

    public Dictionary<string, SceneObject> AllLoadObjects { get; } = [];

    public Dictionary<string, string> AllLoadJson { get; } = [];

    /// <summary>Counted loads that were asked for, less those that failed.</summary>
    public int LoadAssetSum { get; private set; }

    public int LoadAssetCount { get; private set; }

    /// <summary>What went wrong with a counted load since the counters were last cleared.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>Reads the three tables, then loads what the game screen can't do without.</summary>
    public void LoadZaroRiviResources() => After(0, () =>
    {
        StartTables.Load();
        LoadJsonAssetAsync(GameConfig.BlockDataName);
        LoadAssetAsync(GameConfig.TopUIName);
        LoadAssetAsync(GameConfig.BottomStageName);
        LoadAssetAsync(GameConfig.ChessName);
        LoadAssetAsync(GameConfig.BlockName);
    });

    /// <summary>A counted load of a template.</summary>
    public void LoadAssetAsync(string address)
    {
        Assets.Prepare(address);
        Count(() => GetLoadGameObject(address));
    }

    /// <summary>A counted load of a table.</summary>
    public void LoadJsonAssetAsync(string address) => Count(() => GetJsonData(address));

    /// <summary>
    /// Reads the drawings that the player may open soon, one after the other while the game goes on. What has none is left
    /// out, and a damaged one is told of by whoever opens it.
    /// </summary>
    public void AsyncLoadOtherAssets() => Run(LoadOthers());

    public void ClearLoadFileCount()
    {
        LoadAssetSum = LoadAssetCount = 0;
        Failure = null;
    }

    /// <summary>The template of that name. Fails when there is none.</summary>
    public SceneObject GetLoadGameObject(string address)
    {
        if (!AllLoadObjects.TryGetValue(address, out var template)) AllLoadObjects[address] = template = Assets.Template(address);
        return template;
    }

    /// <summary>The table of that name. Fails when there is none.</summary>
    public string GetJsonData(string address)
    {
        if (!AllLoadJson.TryGetValue(address, out var json)) AllLoadJson[address] = json = Assets.Text(address);
        return json;
    }

    protected override void OnCreated()
    {
        Instance = this;
        Owner.KeepAcrossScenes();
    }

    /// <summary>All that waits, for the player does too: a frame for each would take longer than the loads themselves.</summary>
    protected override void OnStep()
    {
        while (loads.TryDequeue(out var load))
        {
            try
            {
                load();
                LoadAssetCount++;
            }
            catch (Exception exception)
            {
                Log.Error(exception);
                Failure = exception;
                LoadAssetSum--;
            }

            EventManager.Instance.PostLoadAssetOver();
        }
    }

    private IEnumerator<Wait> LoadOthers()
    {
        string[] addresses =
        [
            "JourneyPopupNewHome", GameConfig.DailyChallengePopupName,
            "normalDestroyEffect/0", "ComboEffectOld", GameConfig.DailyChallengeTopName_3, GameConfig.DailyChallengeBottomStageName_3, GameConfig.LastOnceTipsName,
            "PuzzleChallenge", GameConfig.UIPopupMenu_1, GameConfig.PuzzlePopupMenuName,
            GameConfig.BonusSwitch == 3 ? GameConfig.BonusTopUIName_2 : GameConfig.BonusTopUIName,
            GameConfig.BonusSwitch == 3 ? GameConfig.BonusBottomStageName_2 : GameConfig.BonusBottomStageName,
            GameConfig.JourneyMapProgress1, GameConfig.JourneyMapProgress2, GameConfig.JourneyMapProgress3, GameConfig.JourneyMapProgress4,
            GameConfig.JourneyMapProgress5, GameConfig.JourneyMapProgress6, GameConfig.JourneyMapProgress7, GameConfig.JourneyTopUIName,
            GameConfig.JourneyCollection, GameConfig.JourneyCollectionItem, GameConfig.JourneyBottomStageName, "JourneyPopupTarget", "JourneyPopupMain",
        ];

        // Reading takes longer than a frame may. Building the template doesn't, and would have a screen at rest drawn again.
        foreach (var address in addresses.Where(Assets.Has)) yield return Assets.Prepare(address);
        yield return DayNames.Prepare(Owner.Stage.Texts.Language);
    }

    private void Count(Action load)
    {
        LoadAssetSum++;
        loads.Enqueue(load);
    }
}
