namespace BlockGroupDifficulty.ScriptDifficult;

/// <summary>How likely each shape is in one tray. A shape without a weight doesn't come at all.</summary>
public sealed class DifficultyBaseData
{
    private readonly OrderedDictionary<int, float> blocks = [];

    /// <param name="weights">By shape id. Of several entries for a shape the first one counts.</param>
    public DifficultyBaseData(IEnumerable<(int BlockId, float Weight)> weights)
    {
        foreach (var (id, weight) in weights)
        {
            if (weight > 0 && blocks.TryAdd(id, weight)) RandomMaxValue += weight;
        }
    }

    /// <summary>Weights by shape id, in the order in which they were given.</summary>
    public IReadOnlyDictionary<int, float> Blocks => blocks;

    /// <summary>All weights together.</summary>
    public float RandomMaxValue { get; }

    /// <summary>The ids that may come, in the same order.</summary>
    public IReadOnlyCollection<int> Ids => blocks.Keys;
}
