/*
 * Seeks a lead for the tray in steps: FindCombo's one or two shapes, else what ConduciveCombo
 * finds. ClearReduceEdge is asked for the places left. WeaponId changes with the source of the
 * lead.
 */
using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers a shape that completes three lines at once, or two that do so together. Other pieces help with lines, too.</summary>
public sealed class PromoteCombo() : BaseWeapon(410, "promote_combo")
{
    private const int lines = 3;

    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer)
    {
        var found = FindCombo(facts, offer);
        if (found.Length == 0) (found, offer.WeaponId) = (ConduciveCombo.Find(facts), ConduciveCombo.Id);
        // Tested again because the step before sets ConduciveCombo's id even when it found
        // nothing.
        if (found.Length == 0) offer.WeaponId = ClearReduceEdge.Id;
        // Two shapes found leave 3 - 2 = 1 to ask for.
        offer.SetDefault([.. found, .. ClearReduceEdge.Find(facts, 3 - found.Length)]);
    }

    private static int[] FindCombo(BaseDifficultModes facts, GenWeaponData offer)
    {
        if (facts.allComboData.Where(group => group.Key >= lines).MaxBy(group => group.Key) is { } best) return [best.First().GroupId];
        offer.Combo = new ComboSearch([.. facts.Allowed.Reverse()], lines, facts.Round.Clock).Find(facts.Board);
        return offer.Combo is var (first, second) ? [first.Shape.Id, second.Shape.Id] : [];
    }
}
