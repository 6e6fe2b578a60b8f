using Patio.Engine;

namespace Patio.Game;

public sealed partial class AssetManager
{
    public SceneObject getBlockShadow() => Template("BlockShadow").Copy();

    public SceneObject getshadowBlock() => shadowBlockPrefab.Copy();

    /// <summary>The lit way in which a cell leaves, whatever way lines clear.</summary>
    public SceneObject Get3DDestroyEffect() => Pooled(Template("lightDestroyBlock1"));

    /// <summary>An older word for two to five lines, 6 for a new best score. None unless somebody has given one back.</summary>
    public SceneObject? getDestroyTips(int type) => ObjectPool.getObj(type switch
    {
        >= 2 and <= 5 => GameConfig.ComboWordName,
        6 => newBest.Name,
        _ => "",
    });
}
