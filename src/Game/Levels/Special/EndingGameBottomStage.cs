using Patio.Engine;

namespace Patio.Game;

/// <summary>A tray with more pieces than it has places: those that lie there move up, and the next one comes in.</summary>
public sealed class EndingGameBottomStage : BottomStage
{
    private const float secondsToMoveUp = 0.5f;

    [FromDrawing("pieces-left")] private Label label = null!;

    protected override void ShowPieces()
    {
        base.ShowPieces();
        foreach (var piece in bottomGameObjectArr) piece.GoHome(GetBlockGroupLocation(piece.positionIndex), secondsToMoveUp);
        if (PuzzleScreen.Current is SpecialScreen { Stage: var stage }) label.Key = new("pieces_left", stage.PiecesLeft);
    }
}
