namespace HotFixTag.Bonus;

/// <summary>Levels or tasks by their degree. What was drawn doesn't come again until all others of its degree have come.</summary>
/// <param name="lately">The ids that were drawn, by degree. The record keeps them.</param>
internal sealed class DrawPool<T>(IReadOnlyList<T> all, Func<T, (int Id, int Degree)> facts, Dictionary<int, List<int>> lately)
{
    private readonly Dictionary<int, List<T>> pools = all.GroupBy(item => facts(item).Degree).ToDictionary(
        static degree => degree.Key,
        degree =>
        {
            var drawn = lately.GetValueOrDefault(degree.Key) ?? [];
            T[] whole = [.. degree];
            return drawn.Count < whole.Length && whole.Where(item => !drawn.Contains(facts(item).Id)).ToList() is { Count: > 0 } rest ? rest : [.. whole];
        });

    public bool Has(int degree) => pools.ContainsKey(degree);

    /// <param name="choose">Gives the place of the one that is taken.</param>
    public T Draw(int degree, Func<IReadOnlyList<T>, int> choose)
    {
        var pool = pools[degree];
        var place = choose(pool);
        var drawn = pool[place];
        pool.RemoveAt(place);
        if (!lately.TryGetValue(degree, out var ids)) lately[degree] = ids = [];
        ids.Add(facts(drawn).Id);
        if (pool.Count > 0) return drawn;

        ids.Clear();
        pool.AddRange(all.Where(item => facts(item).Degree == degree));
        return drawn;
    }
}
