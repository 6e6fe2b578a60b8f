using Patio.Engine;

namespace Patio.Game;

/// <summary>How the window compares with the design: what a pointer's way is worth, and what a taller window leaves over.</summary>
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

    public float realResolutionWidth => designResolutionWidth;

    /// <summary>The window's height in canvas units, were its width the design's.</summary>
    public float realResolutionheight => screenScale * designResolutionWidth;

    public float RealScreenScale => screenScale;

    public float AddOldManSkinUIHeight => Math.Max(0, RealScreenScale - designScreenScale) * OldManUIAddHeight;

    /// <summary>Canvas units in one pixel of the window.</summary>
    public float onDragDelta => 1 / Owner.Stage.PixelScale;

    protected override void OnCreated() => Instance = this;
}
