namespace Patio.Game;

/// <summary>Draws the shapes of one tray by weight. What is drawn narrows down what may follow.</summary>
/// <param name="mostCells">Of all three shapes together. They also never stay below six.</param>
/// <param name="hasOneSquare">The large square comes at most once.</param>
public sealed class WeightedTray(IReadOnlyDictionary<int, float> weights, ShapeTable shapes, int mostCells, bool hasOneSquare, Random random)
{
    private const int fewestCells = 6;

    private readonly Dictionary<int, float> left = new(weights);
    private readonly List<int> drawn = [];

    /// <summary>The shapes that may still be drawn.</summary>
    public IReadOnlyCollection<int> Left => left.Keys;

    /// <summary>None when nothing is left.</summary>
    public int? Draw()
    {
        if (left.Count == 0) return null;
        var id = Pick(random.NextSingle() * left.Values.Sum());
        drawn.Add(id);
        if (hasOneSquare && id == ShapeTable.LargeSquare) left.Remove(id);
        if (drawn is [var first, var second]) PrepareLast(first, second);
        return id;
    }

    private int Pick(float value)
    {
        foreach (var (id, weight) in left)
        {
            value -= weight;
            if (value <= 0) return id;
        }

        // Rounding may leave a little.
        return left.Keys.Last();
    }

    private void PrepareLast(int first, int second)
    {
        if (first == second) left.Remove(first);
        var cells = CellsOf(first) + CellsOf(second);
        foreach (var id in left.Keys)
        {
            var all = cells + CellsOf(id);
            if (all < fewestCells || all > mostCells) left.Remove(id);
        }
    }

    private int CellsOf(int id) => shapes.At(id - 1).Count;
}
