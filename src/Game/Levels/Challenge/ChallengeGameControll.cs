/*
 * Draws the first level of the challenge table once, at the start: a copied cell for each filled
 * entry of the board, then a piece on each place below.
 */
using Patio.Engine;
using Patio.Game;
using ZaroRivi.Block;

namespace Challenge;

/// <summary>The cells and pieces of the first challenge, to look at: nothing can be placed.</summary>
public sealed class ChallengeGameControll : Component
{
    [FromDrawing] private SceneObject challengeCells = null!;

    /// <summary>The look of a cell.</summary>
    [FromDrawing] private SceneObject challengeCell = null!;

    [FromDrawing] private SceneObject challengePieces = null!;

    protected override void OnStarted()
    {
        var level = ChallengeLevelDataList.Load().countData[0];
        BoardGrid grid = new(GameConfig.ChallengeChessRank, challengeCells.Size / GameConfig.ChallengeChessRank);
        // The data counts rows from the top and the grid from the bottom, so the row is turned
        // round: in a grid of 8, row 0 goes to 7.
        foreach (var (row, cells) in level.chessId.Index())
        {
            foreach (var (column, cell) in cells.Index())
            {
                if (cell == 0) continue;
                var shown = challengeCell.Copy(challengeCells);
                (shown.Position, shown.Active) = (grid.Centre(column, grid.Size - 1 - row), true);
            }
        }

        // Zip ends with the shorter list, so spare pieces or spare places are left out. The
        // indexes count from 0 and are used as they are.
        foreach (var (position, (index, place)) in level.blockGroupId.Zip(challengePieces.Children).Index())
        {
            // The upper bound is exclusive: the random value runs from 1 to 8.
            TrayPiece piece = new(ShapeTable.Current.At(index), Surroundings.Random.Next(1, 9), position);
            place.Get<SmallBoard>()!.Lay(piece, BlockState.Normal);
        }
    }
}
