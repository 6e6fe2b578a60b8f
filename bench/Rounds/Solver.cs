namespace Patio.Game.Benchmarks;

public static class Solver
{
    /// <summary>Whether all these shapes can be placed one after the other, in some order and with the lines that they clear.</summary>
    public static bool CanPlaceAll(Board board, IReadOnlyList<Shape> shapes)
    {
        if (shapes.Count == 0) return true;
        foreach (var shape in shapes.Distinct())
        {
            var rest = shapes.ToList();
            rest.Remove(shape);
            foreach (var (x, y) in shape.Fits(board).Ascending)
            {
                if (CanPlaceAll(Clears.Sweep(board.With(shape.At(x, y))), rest)) return true;
            }
        }

        return false;
    }

    /// <summary>Whether the shape would fit somewhere if one full cell were empty.</summary>
    public static bool LacksOneCell(Board board, Shape shape) =>
        board.Filled.Ascending.Any(cell => Fits.Anywhere(board.Without(CellSet.Of(cell.X, cell.Y)), shape));
}
