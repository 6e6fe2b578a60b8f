using KVNetwork;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

public sealed partial class ResourcesManager
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private int shieldShowCount;
    private SceneObject? shield;

    public Dictionary<string, string> TestLoadJson { get; } = [];

    /// <summary>A counted load of a text to try out, from a server. Without an answer the game goes on, too.</summary>
    public async void LoadTestS3Json(string url, string jsonName)
    {
        LoadAssetSum++;
        string? text = null;
        try
        {
            if (HttpClients.IsSafe(url)) text = await Task.Run(() => HttpClients.Read(url, patience));
        }
        catch (Exception exception)
        {
            Log.Warning($"No test data from {url}: {exception.Message}");
        }

        loads.Enqueue(() =>
        {
            if (text is not null) TestLoadJson.TryAdd(jsonName, text);
        });
    }

    /// <summary>Keeps the player's hands off the screen, once its drawing is loaded, until all who asked for that have called <see cref="closeSaildLayer"/>.</summary>
    public void showSaildLayer()
    {
        if (!AllLoadObjects.TryGetValue(GameConfig.PopupSaildLayerName, out var template)) return;
        shieldShowCount++;
        var scene = Owner.Stage.Scenes.Root;
        if (!shield.Exists()) shield = template.Copy(scene.Find("Canvas") ?? scene);
    }

    public void closeSaildLayer()
    {
        // Who closes once too often must not leave the next one up for good.
        if (shieldShowCount > 0 && --shieldShowCount == 0) shield?.Destroy();
    }
}
