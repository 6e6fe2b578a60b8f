using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Where the tray and the board are at home.</summary>
public sealed class MainPageView : Component
{
    [FromDrawing] public SceneObject bottomStageBg = null!;

    /// <summary>Stands beside the cat, or below the score in a wide window.</summary>
    [FromDrawing] public SceneObject ChestBar = null!;

    [FromDrawing] public SceneObject bottomStage = null!;
    [FromDrawing("chess-board-layer")] public SceneObject chessboard = null!;

    static MainPageView() => StaticState.OnReset(() => Instance = null!);

    public static MainPageView Instance { get; private set; } = null!;

    public Vector2 BottomStageBgPosition { get; private set; }

    public Vector2 BottomStagePosittion { get; private set; }

    public Vector2 ChessboardPosition { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        BottomStageBgPosition = bottomStageBg.Position;
        BottomStagePosittion = bottomStage.Position;
        ChessboardPosition = chessboard.Position;
    }
}
