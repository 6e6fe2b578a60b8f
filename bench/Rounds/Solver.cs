namespace Patio.Game.Benchmarks;

public static class Solver
{
    /// <summary>Whether the shape would fit somewhere if one full cell were empty.</summary>
    public static bool LacksOneCell(Board board, Shape shape) =>
        board.Filled.Ascending.Any(cell => Fits.Anywhere(board.Without(CellSet.Of(cell.X, cell.Y)), shape));
}
