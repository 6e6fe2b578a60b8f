using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>
/// Offers a shape that fits nowhere now, and two that make room for it: together they fill the gaps of the lines that are
/// in its way.
/// </summary>
public sealed partial class GreyRescueHard() : BaseWeapon(933, "grey_can_put_double_white")
{
    private static readonly int[] greys = [8, 9, 10, 11, 17, 18, 19];

    /// <summary>Small enough to fill gaps. In the order in which they are tried.</summary>
    private static readonly int[] whites = [.. Enumerable.Range(2, 15), .. Enumerable.Range(20, 16), 41, 42];

    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        RescuePair rescue = new(facts.Board, Shapes(whites), facts.Random);
        foreach (var grey in facts.Shuffled(Shapes(greys)))
        {
            if (facts.CanPlace(grey) || rescue.Find(grey) is not var (first, second)) continue;
            offer.SetDefault([first.Id, second.Id, grey.Id]);
            return;
        }

        Shape[] Shapes(int[] ids) => Array.ConvertAll(ids, id => facts.Shapes.At(id - 1));
    }
}
