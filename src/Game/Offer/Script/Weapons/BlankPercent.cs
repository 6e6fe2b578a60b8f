using HotFixTag.BaseDifficult;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Deals from a fixed set of shapes, whatever the board looks like. This one has hardly any odd ones.</summary>
public class BlankPercent : BaseWeapon
{
    private readonly (int Id, int Weight)[] set;

    public BlankPercent() : this(20, "fill_set_little_weird_shape",
        (6, 5), (7, 5), (8, 2), (9, 2), (10, 5), (11, 5), (16, 3), (17, 3), (18, 3), (19, 10), (25, 7))
    {
    }

    protected BlankPercent(int id, string name, params (int Id, int Weight)[] set) : base(id, name) => this.set = set;

    protected sealed override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) =>
        offer.SetDefault([Draw(facts.Random), Draw(facts.Random), Draw(facts.Random)]);

    /// <summary>Counts from 0 up to the sum of all weights, so the first shape has one chance more than its weight.</summary>
    private int Draw(Random random)
    {
        var value = random.Next(set.Sum(entry => entry.Weight) + 1);
        return set.First(entry => (value -= entry.Weight) <= 0).Id;
    }
}
