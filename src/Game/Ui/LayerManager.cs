using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The layers of the game screen, by name. All of them but the board's lie over each other in one frame, the canvas with
/// its origin in the middle, so a place in one is the same place in any other.
/// </summary>
public sealed class LayerManager : Component
{
    /// <summary>Covers the cells exactly: its size is the board's, and its place is that of the board's middle.</summary>
    [FromDrawing] public SceneObject chessBoardLayer = null!;

    /// <summary>What lies over the board until it is cleared away.</summary>
    [FromDrawing] public SceneObject shadowBlockLayer = null!;

    /// <summary>Lessons and guides, which dim all that is behind them.</summary>
    [FromDrawing] public SceneObject guideLayer = null!;

    /// <summary>The pieces of the tray and the hold slot.</summary>
    [FromDrawing] public SceneObject bottomStage = null!;

    /// <summary>The tray itself, another one for each mode.</summary>
    [FromDrawing] public SceneObject bottomStageBg = null!;

    /// <summary>The top bar, another one for each mode.</summary>
    [FromDrawing("top-ui-bg")] public SceneObject TopUiBgGameObject = null!;

    /// <summary>Shards, sparks and lights of clearing cells.</summary>
    [FromDrawing] public SceneObject EffectLayer = null!;

    /// <summary>Words of praise and whatever flies to the top bar.</summary>
    [FromDrawing] public SceneObject destroyAnimationLayer = null!;

    [FromDrawing] public SceneObject chessBoardBonusLayer = null!;

    /// <summary>The free wall beside the bed in a wide window, for texts about it.</summary>
    [FromDrawing] public SceneObject TextColumn = null!;

    static LayerManager() => StaticState.OnReset(() => Instance = null!);

    public static LayerManager Instance { get; private set; } = null!;

    /// <summary>In front of all popups, in whatever scene. It is there as long as the program runs.</summary>
    public static SceneObject AbovePopups
    {
        get
        {
            var kept = Stage.Current.Kept;
            var layer = kept.Find("above-popups") ?? new SceneObject("above-popups", kept);
            layer.MoveToFront();
            return layer;
        }
    }

    /// <summary>Moves a page down where a banner lies at the top of the window.</summary>
    public static void MakeRoomForBanner(SceneObject page)
    {
        if (GameConfig.BannerLocation == "top") page.Y -= 100;
    }

    // Parts of what has been placed in the layers; the screen's layout sets them.

    /// <summary>The bed in which the cells lie.</summary>
    public SceneObject? ChessBoardBg { get; set; }

    public SceneObject? topUI { get; set; }

    public SceneObject? bestScore { get; set; }

    /// <summary>Buttons and labels of the top bar.</summary>
    public SceneObject? buttonAndLabel { get; set; }

    protected override void OnCreated() => Instance = this;
}
