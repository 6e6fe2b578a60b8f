using System.Runtime.CompilerServices;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Hands out cells, tips and effects of the game screen: used ones from the pools where there are any, else new ones.
/// Whoever is done with one gives it back with <see cref="ObjectPool.recycleObj"/>, cells with
/// <see cref="ObjectPool.RecyclePoolObj"/>.
/// </summary>
public sealed partial class AssetManager : Component
{
    static AssetManager()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    public static AssetManager Instance { get; private set; } = null!;

    /// <summary>The drawing of a kind of cell, or none for plain ones. The board sets it.</summary>
    public static Func<int, string?> NameOfBlock { get; set; } = null!;

    /// <summary>In which way lines clear, from 1 on. The pieces set it.</summary>
    public static Func<int> BlockDestroyType { get; set; } = null!;

    /// <summary>A cell for a board code; 1 is the plain one. A kind whose drawing is missing looks like that, too.</summary>
    public SceneObject getBlock(int type)
    {
        var name = type == 1 ? null : NameOfBlock(type);
        if (string.IsNullOrEmpty(name)) name = GameConfig.BlockName;
        if (ObjectPool.getPoolObj(name) is { } idle) return idle;
        if (name != GameConfig.BlockName && !Assets.Has(name)) return getBlock(1);
        var block = Template(name).Copy();
        block.Name = name;
        ObjectPool.RegisterPoolObj(name, block);
        return block;
    }

    /// <summary>Marks a cell of the only place that is left for a piece.</summary>
    public SceneObject getLastOnceTips() => Pooled(Template(GameConfig.LastOnceTipsName));

    public SceneObject GetLastOnceTipsParticle() => Pooled(Template(GameConfig.LastOnceTipsParticleName));

    public SceneObject GetLastOnceTipsImage() => Template(GameConfig.LastOnceTipsImageName).Copy();

    public SceneObject getBonusOnceTips() => lastOneTips.Copy();

    /// <summary>Marks a cell where a lesson or a hint wants the piece.</summary>
    public SceneObject getPlaceTipBlock() => Pooled(placeTipBlock);

    public SceneObject getSecondChanceStar() => Pooled(secondChanceStar);

    /// <summary>What flies from a cleared cell to where it is counted.</summary>
    public SceneObject getFlyPrefab() => Pooled(flyPrefab);

    /// <summary>The burst from which it starts.</summary>
    public SceneObject getFlyCreatPrefab() => Pooled(createFlyPrefab);

    public SceneObject getVudeUnLockPrefab() => Pooled(vudeUnlockPrefab);

    public SceneObject getAddStarPrefab() => Pooled(starPrefab);

    protected override void OnCreated() => Instance = this;

    private static SceneObject Template(string address) => ResourcesManager.Instance.GetLoadGameObject(address);

    private static SceneObject Pooled(SceneObject template) => ObjectPool.getObj(template.Name) ?? template.Copy();

    private static void Forget()
    {
        Instance = null!;
        NameOfBlock = static _ => null;
        BlockDestroyType = static () => 1;
    }

    /// <summary>The template that the registry has under a member's own name.</summary>
    private static SceneObject Wired([CallerMemberName] string name = "") => Template(name);
}
