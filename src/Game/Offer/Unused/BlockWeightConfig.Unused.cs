/*
 * Draws shape ids with chances proportional to their weights.
 */
namespace GameStrategyModule;

public sealed partial class BlockWeightConfig
{
    private const int DefaultBlockId = 1;

    /// <summary>So many shapes, each drawn apart: the same one may come again.</summary>
    public static int[] GetBlockIds(IReadOnlyList<(int BlockId, float Weight)> weights, int num, Random random) =>
        [.. Enumerable.Range(0, num).Select(_ => GetBlockId(weights, random))];

    public static int GetBlockId(IReadOnlyList<(int BlockId, float Weight)> weights, Random random)
    {
        var value = random.NextDouble() * weights.Sum(static entry => (double)entry.Weight);
        foreach (var (id, weight) in weights)
        {
            // With weights 2 and 3, a value of 2.5 leaves 0.5, then −2.5, so the second is drawn.
            if ((value -= weight) <= 0) return id;
        }

        // An empty list ends here; weights all zero don't, since 0 <= 0 returns the first.
        StrategyLog.Warning("块权重模块：未找到能用块");
        return DefaultBlockId;
    }
}
