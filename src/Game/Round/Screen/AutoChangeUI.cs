using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lays the game screen out for the mode that is played: top bar, tray, bed and background.</summary>
public sealed class AutoChangeUI : Component
{
    /// <summary>Holds the bed.</summary>
    [FromDrawing] public SceneObject Chess = null!;

    [FromDrawing] public SceneObject gameBg = null!;

    /// <summary>Points from a piece to where it could go.</summary>
    [FromDrawing("finger")] public SceneObject fingerObj = null!;

    /// <summary>The tutorial, asleep until a new player comes.</summary>
    [FromDrawing(Optional = true)] public SceneObject? Guidance;

    static AutoChangeUI() => StaticState.OnReset(() => Instance = null!);

    public static AutoChangeUI Instance { get; private set; } = null!;

    /// <summary>Builds the screen for <see cref="GameConfig.GameModel"/>. The round begins as soon as the tray is in place.</summary>
    public void ChangeGameModelUI() { }

    public void playfinger(Vector2 target) { }

    public void stopFinger() { }

    protected override void OnCreated() => Instance = this;
}
