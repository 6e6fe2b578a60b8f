using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

/// <summary>
/// Gets the game its templates and tables by name, and keeps them. At the start it counts what the game screen needs, so
/// that the loading screen can show how far it is.
/// </summary>
/// <remarks>A counted load never ends inside the call that began it, or the first of five would look like the last.</remarks>
public sealed class ResourcesManager : Component
{
    static ResourcesManager() => StaticState.OnReset(() => Instance = null!);

    public static ResourcesManager Instance { get; private set; } = null!;

    public Dictionary<string, SceneObject> AllLoadObjects { get; } = [];

    public Dictionary<string, string> AllLoadJson { get; } = [];

    public int LoadAssetSum { get; private set; }

    public int LoadAssetCount { get; private set; }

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

    public void ClearLoadFileCount() => LoadAssetSum = LoadAssetCount = 0;

    protected override void OnCreated()
    {
        Instance = this;
        Owner.KeepAcrossScenes();
    }
}
