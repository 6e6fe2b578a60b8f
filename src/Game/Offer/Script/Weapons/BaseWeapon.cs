using BlockGroupDifficulty.ScriptDifficult;
using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>
/// A way to fill a tray, harder or kinder than chance would. It looks at the board as it lies and keeps nothing from one
/// tray to the next.
/// </summary>
/// <param name="id">Records count by it.</param>
/// <param name="name">Settings and reports call it so.</param>
public abstract partial class BaseWeapon(int id, string name)
{
    /// <summary>What comes by chance when no weights are known.</summary>
    private const int usualShapes = 48;

    public int WeaponId { get; } = id;

    public string WeaponName { get; } = name;

    /// <summary>Fills a tray for the board of this round. What the weapon doesn't find is drawn by weight.</summary>
    /// <param name="weights">The shapes that may come now; none allows all of them.</param>
    public GenWeaponData OfferBlocks(RoundState round, ShapeTable shapes, DifficultyBaseData? weights, Random random)
    {
        BaseDifficultModes facts = new(round, shapes, () => weights?.Ids ?? [], unavailable: false, random);
        GenWeaponData offer = new(WeaponId, Draw(facts, weights));
        TryOfferBlock(facts, offer);
        return offer;
    }

    /// <summary>Looks for pieces and hands them to the offer.</summary>
    protected abstract void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer);

    /// <summary>Three shapes by chance, the last of which fits if any can.</summary>
    private static int[] Draw(BaseDifficultModes facts, DifficultyBaseData? weights)
    {
        int[] ids = [.. Enumerable.Range(0, 3).Select(_ => facts.Random.Next(usualShapes) + 1)];
        if (weights is null) return ids;

        // Whoever stands in for a piece that doesn't fit is one of those that the draws came past.
        List<int> passed = [];
        int? fitting = null;
        for (var slot = 0; slot < ids.Length; slot++)
        {
            var value = facts.Random.NextSingle() * weights.RandomMaxValue;
            foreach (var (id, weight) in weights.Blocks)
            {
                if (!passed.Contains(id) && Fits(id)) passed.Add(id);
                value -= weight;
                if (value > 0) continue;
                ids[slot] = id;
                if (passed.Contains(id)) fitting = slot;
                break;
            }
        }

        if (fitting is { } place) (ids[place], ids[2]) = (ids[2], ids[place]);
        else if (passed.Count > 0) ids[2] = passed[facts.Random.Next(passed.Count)];
        else if (weights.Ids.FirstOrDefault(Fits) is > 0 and var first) ids[2] = first;
        return ids;

        bool Fits(int id) => facts.CanPlace(facts.Shapes.At(id - 1));
    }
}
