using Patio.Engine;

namespace PuzzleGame;

/// <summary>
/// The cells on which a piece would lie if it were let go now. For a jigsaw without a picture: there only the shape tells where it
/// goes.
/// </summary>
public sealed class PuzzleBlockGroupShadow : Component
{
    /// <summary>Where its anchor lies, if it is seen.</summary>
    public (int Row, int Column)? ChessIndex { get; private set; }

    private static PuzzleSceneControl Control => PuzzleSceneControl.Instance!;

    public void DragBlockGroup(PuzzleBlockGroup piece)
    {
        var cell = Control.Rules.CellFor(piece.Id, Control.AnchorOf(piece));
        if (cell == ChessIndex) return;
        RemoveShadowBlockGroup();
        ChessIndex = cell;
        if (cell is not var (row, column)) return;
        foreach (var offset in piece.GroupData.Offsets)
        {
            var mark = Drawings.Load("tiles").Find("preview")!.Copy(Owner);
            mark.Position = Control.GameData.Board.Centre(row + offset.Row, column + offset.Column);
            mark.Scale = new(PuzzleChessManager.BlockSize / mark.Size.X);
        }
    }

    public void RemoveShadowBlockGroup()
    {
        ChessIndex = null;
        foreach (var mark in Owner.Children.ToArray()) mark.Destroy();
    }
}
