using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>Proposes shapes by weight. The weights change in the course of a round.</summary>
public sealed class RandomDifficult(IReadOnlyList<RandomDifficultData> stretches, RoundState round, ShapeTable shapes, Random random) : IBaseModel
{
    private const int mostCells = 26;

    private WeightedTray? tray;

    public static RandomDifficult Load(string table, RoundState round, ShapeTable shapes, Random random)
    {
        var stretches = WeightTables.Read(
            nameof(RandomDifficult), GameConfig.LT_Block_Weight, GameConfig.BuiltInBlockWeight, "weight_classic", table,
            "Load RandomDifficultJson difficultLevel nonexistent", stretch => RandomDifficultData.Read(stretch, shapes.Count));
        if (stretches.Count == 0)
            EventDataManger.Instance.ExceptionEvent(nameof(RandomDifficult), "Load RandomDifficultJson difficultLevel data error");
        return new(stretches, round, shapes, random);
    }

    /// <summary>The stretch is chosen before the tray is counted. Between two stretches the last one holds.</summary>
    public void SetStepData() =>
        tray = (stretches.FirstOrDefault(stretch => stretch.ConfirmThisData(round.High)) ?? stretches.LastOrDefault()) is { } now
            ? new(WithLent(now.blockRandomValue), shapes, mostCells, hasOneSquare: false, random)
            : null;

    public int GetBlockGroupDataId(int index)
    {
        if (tray?.Draw() is { } id) return id;
        EventDataManger.Instance.ExceptionEvent(nameof(RandomDifficult), "CreateBlockDataError RandomData is null");
        return random.Next(1, TrayRepair.Replacements + 1);
    }

    /// <summary>The shapes that may still come in this tray. None before the first one.</summary>
    public IReadOnlyCollection<int> GetRandomDifficultAllBlocks() => tray?.Left ?? [];

    /// <summary>Shapes that a package has brought have no weight of their own: each is as likely as the others are on average.</summary>
    private IReadOnlyDictionary<int, float> WithLent(IReadOnlyDictionary<int, float> weights)
    {
        if (shapes.Lent.Count == 0 || weights.Count == 0) return weights;
        Dictionary<int, float> all = new(weights);
        foreach (var shape in shapes.Lent) all.TryAdd(shape.Id, weights.Values.Average());
        return all;
    }
}
