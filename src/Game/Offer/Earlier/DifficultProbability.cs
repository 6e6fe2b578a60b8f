using Tools;

namespace Patio.Game;

/// <summary>Proposes shapes from a bag in which each of the first ones lies as often as it is likely.</summary>
public sealed class DifficultProbability(RecordData.HighFrequencyData high, Random random) : IBaseModel
{
    private const int size = 300;

    /// <summary>One row for each level of difficulty, the last one also for those above.</summary>
    private static readonly float[][] shares =
    [
        [0.0838f, 0.0479f, 0.0748f, 0.0778f, 0.0179f, 0.0688f, 0.0149f, 0.0149f, 0.0119f, 0.0958f, 0.0119f, 0.0958f, 0.0808f, 0.0389f, 0.0658f, 0.0838f, 0.0269f, 0.0119f, 0.0748f],
        [0.086f, 0.0596f, 0.0827f, 0.0662f, 0.0165f, 0.0562f, 0.0165f, 0.0132f, 0.0099f, 0.0629f, 0.0132f, 0.086f, 0.0827f, 0.0496f, 0.0629f, 0.0761f, 0.0827f, 0.0132f, 0.0629f],
        [0.0598f, 0.0588f, 0.0588f, 0.0563f, 0.0563f, 0.0563f, 0.0551f, 0.0532f, 0.0532f, 0.0532f, 0.0532f, 0.0514f, 0.0506f, 0.0506f, 0.0485f, 0.0485f, 0.0457f, 0.0457f, 0.0448f],
    ];

    private readonly GameTool tool = new(high, random);
    private readonly int[] bag = Fill(random);

    /// <summary>Places in the shape table, in the order in which they come out.</summary>
    public IReadOnlyList<int> Bag => bag;

    public void SetStepData() { }

    public int GetBlockGroupDataId(int index)
    {
        var piece = Math.Max(high.currentBlockID, 0);
        high.currentBlockID = piece + 1;
        var value = bag[piece % bag.Length];
        if (piece > 0 && piece % bag.Length == 0) ArrayTools.outOfOrderListRandom(bag, random);
        return tool.GetBlockIsType(value, index + 1, mayBeTiny: false) + 1;
    }

    private static int[] Fill(Random random)
    {
        var row = shares[Math.Clamp(GameConfig.diffLevel, 1, shares.Length) - 1];
        int[] bag = [.. row.SelectMany((share, shape) => Enumerable.Repeat(shape, (int)(share * size)))];
        ArrayTools.outOfOrderListRandom(bag, random);
        return bag;
    }
}
