using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers two shapes that fit nowhere now, and one that fits but completes no line.</summary>
public sealed class GreyBlockTwo() : BaseWeapon(993, "grey_2_unremovable_1")
{
    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        int[] greys = [.. GreyBlock.Find(facts, 2)];
        if (greys.Length == 1) offer.WeaponId = GreyBlockOne.Id;
        offer.SetDefault([.. greys, .. greys.Length == 1 ? GreyBlockOne.FindQuiet(facts) : greys.Length == 2 ? FindLast(facts, offer) : []]);
    }

    /// <summary>Where every shape can complete a line, any that fits will do.</summary>
    private static IEnumerable<int> FindLast(BaseDifficultModes facts, GenWeaponData offer)
    {
        if (facts.Allowed.LastOrDefault(shape => QuietPair.IsQuiet(facts.Board, shape)) is { } quiet) return [quiet.Id];
        offer.WeaponId = GreyBlock2.Id;
        return facts.NamedShapes.Where(facts.CanPlace).Select(shape => shape.Id).Take(1);
    }
}
