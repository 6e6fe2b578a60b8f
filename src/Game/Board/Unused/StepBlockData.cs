using HotFixTag;

namespace ZaroRivi;

/// <summary>Where one shape fits on a board.</summary>
public sealed class StepBlockData(int id)
{
    private readonly List<SecondData<int, int>> positions = [];

    public int ID { get; } = id;

    /// <summary>The places of its anchor, each once.</summary>
    public IReadOnlyList<SecondData<int, int>> Positions => positions;

    public int PutCount => positions.Count;

    public void AddPutPosition(SecondData<int, int> position)
    {
        if (!positions.Contains(position)) positions.Add(position);
    }
}
