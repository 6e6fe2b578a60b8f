using Patio.Game;
using ZaroRivi.Block;

namespace HotFixTag.Journey;

/// <summary>Which pieces of a tray carry a jewel, and which one. A jewel that is thrown away unplaced may come again.</summary>
public sealed class Jewels(RecordData.HighFrequencyData high, Random random)
{
    private const int places = 3;

    /// <summary>Marks the pieces that are about to be dealt.</summary>
    /// <param name="frequency">How likely no, one, two or three of them carry one.</param>
    public void Load(IReadOnlyList<float> frequency)
    {
        var cast = random.NextSingle() * frequency.Sum();
        var count = 0;
        foreach (var weight in frequency.Take(places))
        {
            if (cast < weight) break;
            cast -= weight;
            count++;
        }

        var free = Enumerable.Range(-1, places).ToArray();
        random.Shuffle(free);
        foreach (var position in free.Take(count)) high.journeyRandomShowCollectionId[position] = [];
    }

    /// <summary>What a marked piece carries: drawn when it is first seen, and kept.</summary>
    public Cargo? Of(Shape shape, int position)
    {
        if (!high.journeyRandomShowCollectionId.TryGetValue(position, out var jewel)) return null;
        if (jewel.Count == 0 && Draw() is { } kind)
        {
            jewel.AddRange([random.Next(shape.Offsets.Count), (int)kind + 100]);
            high.journeyJewelAppearedCount[kind]++;
        }

        return jewel is [var cell, var code] && cell < shape.Offsets.Count ? new(cell, code) : null;
    }

    /// <summary>A piece is thrown away with what it carries.</summary>
    public void ThrowAway(int position)
    {
        if (!high.journeyRandomShowCollectionId.Remove(position, out var jewel) || jewel is not [_, var code]) return;
        var kind = (eBlockAddition)(code - 100);
        if (high.journeyJewelAppearedCount.TryGetValue(kind, out var count)) high.journeyJewelAppearedCount[kind] = count - 1;
    }

    /// <summary>One of the kinds that may still come, by their weights.</summary>
    private eBlockAddition? Draw()
    {
        var kinds = high.journeyJewelLimit.Where(limit => high.journeyJewelAppearedCount.GetValueOrDefault(limit.Key) < limit.Value).Select(static limit => limit.Key).ToArray();
        var cast = random.Next(Math.Max(kinds.Sum(Weight), 1));
        foreach (var kind in kinds)
        {
            cast -= Weight(kind);
            if (cast < 0) return kind;
        }

        return null;

        int Weight(eBlockAddition kind) => high.journeyJewelRate.GetValueOrDefault(kind);
    }
}
