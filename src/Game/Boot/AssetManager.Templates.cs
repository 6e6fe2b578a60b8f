using Patio.Engine;

namespace Patio.Game;

// Templates that others take from here themselves. What they look like stands in content/names.json.
public sealed partial class AssetManager
{
    /// <summary>A piece of the tray, without cells.</summary>
    public SceneObject blockGroupPregfab => Wired();

    public SceneObject placeTipBlock => Wired();

    public SceneObject lastOneTips => Wired();

    public SceneObject secondChanceStar => Wired();

    public SceneObject flyPrefab => Wired();

    public SceneObject createFlyPrefab => Wired();

    public SceneObject vudeUnlockPrefab => Wired();

    public SceneObject starPrefab => Wired();

    /// <summary>The points of a clear.</summary>
    public SceneObject addScorePrefab => Wired();

    /// <summary>The points of a clear in the second look of praise.</summary>
    public SceneObject brightScorePrefab => Wired();

    public SceneObject newBest => Wired();

    public SceneObject BestScoreEffectOld => Wired();

    public SceneObject ComboEffect => Wired();

    public SceneObject ComboEffectOld => Wired();

    public SceneObject StreakEffect => Wired();

    public SceneObject StreakEffectOld => Wired();

    public SceneObject GuideEffect => Wired();

    /// <summary>The print where a dragged piece would land. The table of boards names it.</summary>
    public SceneObject shadowBlockPrefab => Template(GameConfig.BlockShadowName);
}
