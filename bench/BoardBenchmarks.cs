using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;

namespace Patio.Game.Benchmarks;

/// <summary>Searches on sets of cells against a plain walk over all cells; see <see cref="PlainBoard"/>.</summary>
[MemoryDiagnoser, GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory), CategoriesColumn]
public class BoardBenchmarks
{
    private static readonly ShapeTable shapes = ShapeTable.Current;
    private static readonly Shape[] early = [.. shapes.All.Take(18)];

    private readonly int[,] codes = HalfFull();
    private readonly int[,] empty = new int[10, 10];
    private Board board;

    [GlobalSetup]
    public void SetUp() => board = codes;

    [Benchmark(Baseline = true), BenchmarkCategory("All places of all shapes")]
    public int PlainPlaces()
    {
        var count = 0;
        foreach (var shape in shapes.All) count += PlainBoard.CountPlaces(codes, shape);
        return count;
    }

    [Benchmark, BenchmarkCategory("All places of all shapes")]
    public int Places()
    {
        var count = 0;
        foreach (var shape in shapes.All) count += shape.Fits(board).Count;
        return count;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("All clearing places of all shapes")]
    public int PlainClears()
    {
        var count = 0;
        foreach (var shape in shapes.All)
        {
            for (var x = 0; x < 10; x++)
            {
                for (var y = 0; y < 10; y++)
                {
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
        foreach (var shape in shapes.All) count += Clears.Places(board, shape).Count;
        return count;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Complexity")]
    public float PlainComplexity() => PlainBoard.Complexity(codes, true, null, shapes);

    private readonly Complexity complexity = new(shapes);
    private readonly HoldSlot freeSlot = new(null);

    [Benchmark, BenchmarkCategory("Complexity")]
    public float Complexity() => complexity.Of(board, freeSlot);

    /// <summary>The costliest search of the game: an empty board and the shapes of a first tray. It has 200 ms.</summary>
    [Benchmark, BenchmarkCategory("Roughest pair")]
    public object? RoughestPair() => RoughPair.Find(empty, early, false, () => false);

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
