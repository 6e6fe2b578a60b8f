using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers a shape that fits nowhere now, and two that fit one after the other but complete no line.</summary>
public sealed class GreyBlockOne() : BaseWeapon(Id, "grey_1_unremovable_2")
{
    internal const int Id = 994;

    internal static IEnumerable<int> FindQuiet(BaseDifficultModes facts) =>
        QuietPair.Find(facts.Board, [.. facts.Allowed.Reverse()], facts.Random).Select(shape => shape.Id);

    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        int[] grey = [.. GreyBlock.Find(facts, 1)];
        if (grey.Length > 0) offer.SetDefault([.. grey, .. FindQuiet(facts)]);
    }
}
