using System.Text.Json;
using Patio.Engine;
using Patio.Game;
using PuzzleGame;
using VH.Art.Model;

namespace MiniGame;

/// <summary>The places of the story, and which of them is being mended. There are none while the game has no story.</summary>
public sealed partial class DataManager
{
    /// <summary>For a place. A moment doubles them.</summary>
    private const int mostTurns = 1000;

    private static DataManager? instance;

    private SceneData? current;
    private bool isRead;

    static DataManager() => StaticState.OnReset(static () => instance = null);

    /// <summary>A thing is mended: whoever shows the place shows it.</summary>
    public event Action<int>? AnimFixingCallback;

    public static DataManager Instance => instance ??= new();

    /// <summary>The place of which a panel tells. Whoever draws panels, and looks at one without the game, sees the first one.</summary>
    public static SceneData ShownPlace
    {
        get
        {
            Instance.Init();
            return Instance.current!;
        }
    }

    /// <summary>A mended place to which the player has come back, to look at it.</summary>
    public SceneData? Visited { get; set; }

    /// <summary>There are places.</summary>
    public bool ConfigSwitch => SceneMetas.Count > 0;

    /// <summary>In the order in which they are mended.</summary>
    public IReadOnlyList<SceneData> SceneMetas { get; private set; } = [];

    /// <summary>How far the player is in the game: places of a lower level are open.</summary>
    public int CurLeveIndex { get; private set; }

    /// <param name="curLeveIndex">All places are open to who has come that far.</param>
    public void Init(int curLeveIndex = 100)
    {
        if (isRead) return;
        (isRead, CurLeveIndex) = (true, curLeveIndex);
        LoadData();
        InitScene();
    }

    /// <summary>Other places may have come. If they can't be read, those that are here stay. Nobody may be in one of them.</summary>
    public void ReadAgain()
    {
        if (!isRead) return;
        LoadData();
        InitScene();
    }

    /// <summary>The one that is being mended, or whose thanks wait; the last one when all is done.</summary>
    public SceneData? GetCurrentScene() => current;

    /// <summary>There is nothing left to do, nor thanks to fetch.</summary>
    public bool CheckAllSceneIsFinished() => SceneMetas.All(static scene => scene.IsClosed);

    public void PlayRepairAnim(int itemIndex) => AnimFixingCallback?.Invoke(itemIndex);

    /// <summary>The thanks for a place are taken: the next one comes.</summary>
    public void OnSceneClose()
    {
        if (current is { IsClosed: true }) InitScene();
    }

    /// <summary>The player's thanks for a finished place are his, and the next place comes.</summary>
    public void TakeGift(int turns)
    {
        if (current is not { Finished: true, IsClosed: false } place) return;
        MainStoryRepository.SaveGiftTaken(place.Id);
        RoundState.Current.Turns.Owe(turns);
        var record = RecordData.hData;
        (record.isIntoScene, record.isShowSceneAnim, record.newPopTimes, record.nextPopTime) = (false, false, 0, default);
        DataStorage.SaveAndWait();
        OnSceneClose();
    }

    private void LoadData()
    {
        // Nothing could be mended.
        if (PuzzleLevelDataManager.Instance.IsEmpty) return;
        var strategy = MiniGameStrategyManager.Current.StarsConsumingStrategy;
        var costs = strategy.unlock_need_stars.SelectMany(static place => place).ToArray();
        if (Json.FindTable(StoryResources.Read) is not { } places || Json.FindTable(StorySceneJigsaw.Read) is not { } things) return;
        var actions = things.storySceneJigsaw.Select((row, index) => new SceneActionData(row, index < costs.Length ? costs[index] : Math.Max(0, row.StarCount))).ToArray();
        var scenes = places.storyResources.Select((row, index) =>
        {
            var reward = index < strategy.reward_rotate_num.Count ? strategy.reward_rotate_num[index] : row.Reward;
            var scene = SceneData.Build(row with { Reward = Math.Clamp(reward, 0, mostTurns) }, actions);
            if (scene is null) Log.Error($"Place {row.Id} of the story has no files or nothing to mend");
            return scene;
        });

        // What was begun goes first, whatever a newer table says.
        if (scenes.OfType<SceneData>().ToList() is { Count: > 0 } sound) SceneMetas = [.. sound.OrderBy(static scene => scene.Finished ? 0 : scene.IsFresh ? 2 : 1)];
    }

    /// <summary>A finished place stays until its thanks are taken.</summary>
    private void InitScene() => current = SceneMetas.FirstOrDefault(static scene => !scene.IsClosed) ?? SceneMetas.LastOrDefault();
}
