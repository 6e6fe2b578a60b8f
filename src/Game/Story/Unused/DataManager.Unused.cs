namespace MiniGame;

public sealed partial class DataManager
{
    /// <summary>The place to which the player may go next: where he is, or once that is mended the one after it.</summary>
    public SceneData? GetGetRecentlyUnlockedScene() => current is { Finished: true } ? SceneMetas.SkipWhile(scene => scene != current).ElementAtOrDefault(1) ?? current : current;

    /// <summary>Its id, or −1.</summary>
    public int GetRecentlyUnlockedSceneID() => GetGetRecentlyUnlockedScene()?.Id ?? -1;

    public SceneData? GetSceneMetaBySceneID(int sceneId) => SceneMetas.FirstOrDefault(scene => scene.Id == sceneId);
}
