/*
 * Floats a short-lived star label over the quiet way to the story, on a layer of its own.
 */
using MiniGame;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

public sealed partial class TopProgress
{
    /// <summary>Tells over the way to the story that there are more stars for it.</summary>
    public void PlayAddAnimation()
    {
        if (DataManager.Instance.CheckAllSceneIsFinished() && !MiniGameStrategyManager.Current.IsMiniGameOpen) return;
        if (Owner.Stage.Scenes.Root.GetAll<EntranceIcon>().Find(static way => way.IsQuiet) is not { } way) return;
        var (layer, label) = (LayerManager.Instance.destroyAnimationLayer, AssetManager.Instance.getAddStarPrefab());
        label.AttachTo(layer);
        (label.Position, label.Scale) = (layer.PlaceOf(way.Owner), System.Numerics.Vector2.One);
        // Comes after the placing, since Init reads the label's height at once to set its goal 100
        // higher; the label destroys itself after 1.5 seconds.
        label.Get<StarAddAnim>()!.Init();
    }
}
