/*
 * Times the game's searches on sets of cells against the plain walks of PlainBoard, grouped by
 * category so that each ratio compares two ways to do the same work. Places, clears and complexity
 * use one half-full board, which the plain side reads as an array and the other side as the Board
 * that SetUp converts from it beforehand. The roughest pairs are sought on an empty board. Each
 * benchmark returns its count or result, so that the work cannot be dropped as unused.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;

namespace Patio.Game.Benchmarks;

/// <summary>Searches on sets of cells against a plain walk over all cells; see <see cref="PlainBoard"/>.</summary>
[MemoryDiagnoser, GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory), CategoriesColumn]
public class BoardBenchmarks
{
    private static readonly ShapeTable table = ShapeTable.Current;
    private static readonly Shape[] shapes = [.. table.All];

    private readonly Complexity complexity = new(table);
    private readonly HoldSlot freeSlot = new(null);
    /// <summary>
    /// Filled when the object is made, so it is ready when SetUp turns it into the board.
    /// </summary>
    private readonly int[,] codes = HalfFull();
    private readonly int[,] empty = new int[10, 10];
    private Board board;

    [GlobalSetup]
    public void SetUp() => board = codes;

    [Benchmark(Baseline = true), BenchmarkCategory("All places of all shapes")]
    public int PlainPlaces()
    {
        var count = 0;
        foreach (var shape in shapes) count += PlainBoard.CountPlaces(codes, shape);
        return count;
    }

    [Benchmark, BenchmarkCategory("All places of all shapes")]
    public int Places()
    {
        var count = 0;
        foreach (var shape in shapes) count += shape.Fits(board).Count;
        return count;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("All clearing places of all shapes")]
    public int PlainClears()
    {
        var count = 0;
        foreach (var shape in shapes)
        {
            for (var x = 0; x < 10; x++)
            {
                for (var y = 0; y < 10; y++)
                {
                    // A null or empty result is no clear. A place that clears two lines counts
                    // once, since places are counted here and not lines.
                    if (PlainBoard.Lines(codes, shape, x, y) is { Count: > 0 }) count++;
                }
            }
        }

        return count;
    }

    [Benchmark, BenchmarkCategory("All clearing places of all shapes")]
    public int ClearingPlaces()
    {
        var count = 0;
        foreach (var shape in shapes) count += Clears.Places(board, shape).Count;
        return count;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Complexity")]
    public float PlainComplexity() => PlainBoard.Complexity(codes, true, null, table);

    [Benchmark, BenchmarkCategory("Complexity")]
    public float Complexity() => complexity.Of(board, freeSlot);

    /// <summary>The costliest search there is: the first tray of a round. It has 200 ms.</summary>
    [Benchmark(Baseline = true), BenchmarkCategory("Roughest pair of 18 shapes")]
    public object? PlainRoughestPair() => PlainBoard.Rough(empty, shapes[..18], false);

    /// <summary>
    /// The range copies the first 18 shapes into a new array on each call, here as in the baseline,
    /// so both carry that allocation.
    /// </summary>
    [Benchmark, BenchmarkCategory("Roughest pair of 18 shapes")]
    public object? RoughestPair() => RoughPair.Find(empty, shapes[..18], false, () => false);

    /// <summary>
    /// Has no plain counterpart, so its category shows a time but no ratio.
    /// </summary>
    [Benchmark, BenchmarkCategory("Roughest pair of all shapes")]
    public object? RoughestPairOfAll() => RoughPair.Find(empty, shapes, false, () => false);

    /// <summary>
    /// The fixed seed gives the same board in each run on the same runtime. Next(2) yields 0 or 1,
    /// so about half of the 100 cells are taken.
    /// </summary>
    private static int[,] HalfFull()
    {
        var (random, board) = (new Random(1), new int[10, 10]);
        for (var x = 0; x < 10; x++)
        {
            for (var y = 0; y < 10; y++) board[x, y] = random.Next(2);
        }

        return board;
    }
}
