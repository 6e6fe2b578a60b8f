using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>
/// Offers a shape that clears a line, one that fits only once this has happened, and a last one that fits nowhere, either.
/// </summary>
public class GreyBlockCanPut(int id = 93, string name = "grey_can_put_grey") : BaseWeapon(id, name)
{
    protected sealed override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        // It takes too much luck to make room for it.
        facts.Greys.Remove(ShapeTable.LargeSquare);
        var shapes = facts.NamedShapes;
        if (facts.Greys.Count == 0 || shapes.Count == 0) return;
        if (facts.FindFreeing(shapes) is not var (first, grey))
        {
            // A search that ends with a line cleared in vain leaves its mark: a single cell.
            var corner = facts.Board.Size - 1;
            if (Clears.Places(facts.Board, shapes[^1])[corner, corner]) offer.SetDefault([0]);
            return;
        }

        facts.Greys.Remove(grey.Id);
        var last = DrawLast(facts, shapes, offer);
        offer.SetDefault([first.Id, grey.Id, last.Id]);
        var record = facts.Round.High;
        if (record.isInNormalGame) (facts.CanPlace(last) ? ref record.grey_can_put_grey1_num : ref record.grey_can_put_grey2_num)++;
    }

    /// <param name="shapes">All that may come. What still fits nowhere is among the facts.</param>
    protected virtual Shape DrawLast(BaseDifficultModes facts, List<Shape> shapes, GenWeaponData offer)
    {
        if (facts.Greys.Count > 0) return facts.Shapes.At(facts.Greys[facts.Random.Next(facts.Greys.Count)] - 1);
        offer.WeaponId = GreyBlockCanPutWhite.Id;
        return shapes[facts.Random.Next(shapes.Count)];
    }
}
