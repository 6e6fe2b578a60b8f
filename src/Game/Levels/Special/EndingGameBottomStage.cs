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
        foreach (var piece in bottomGameObjectArr)
        {
            var place = GetBlockGroupLocation(piece.positionIndex);
            if (piece.initPosition == place) continue;
            piece.initPosition = place;

            // One that is held goes there when it is let go.
            if (piece.pointerId == BlockGroup.NoPointer) piece.Owner.MoveTo(place, secondsToMoveUp).Ease(Ease.CubicOut);
        }

        if (PuzzleScreen.Current is SpecialScreen { Stage: var stage }) label.Key = new("pieces_left", stage.PiecesLeft);
    }
}
