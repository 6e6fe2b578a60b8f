using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// How the window compares with the design: what a pointer's way is worth, and what a taller window leaves over. Lists and
/// whatever else is as large as the screen takes its measures from here, in canvas units: the window's width alone says
/// nothing about its height.
/// </summary>
public sealed class Adapter : Component
{
    /// <summary>How far the cat and the tray's surroundings rise for each unit that the window is taller in proportion.</summary>
    public float OldManUIAddHeight = 73.214f;

    static Adapter() => StaticState.OnReset(() => Instance = null!);

    public static Adapter Instance { get; private set; } = null!;

    /// <summary>Height by width of the window.</summary>
    public float screenScale => Owner.Stage.PixelSize.Y / Owner.Stage.PixelSize.X;

    public float designResolutionWidth => Stage.Design.X;

    public float designResolutionHeight => Stage.Design.Y;

    public float designScreenScale => designResolutionHeight / designResolutionWidth;

    /// <summary>The width that can be seen, in canvas units: the design's or more.</summary>
    public float realResolutionWidth => Owner.CanvasSize.X;

    /// <summary>The height that can be seen, in canvas units: the design's or more.</summary>
    public float realResolutionheight => Owner.CanvasSize.Y;

    public float RealScreenScale => screenScale;

    public float AddOldManSkinUIHeight => Math.Max(0, RealScreenScale - designScreenScale) * OldManUIAddHeight;

    /// <summary>Canvas units in one pixel of the window.</summary>
    public float onDragDelta => 1 / Owner.Stage.PixelScale;

    protected override void OnCreated() => Instance = this;
}
