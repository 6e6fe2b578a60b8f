/*
 * Takes the first named shapes that have no place on the board, for this weapon and for others
 * that call Find.
 */
using HotFixTag.BaseDifficult;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers shapes that fit nowhere now.</summary>
public class GreyBlock(int id = 99, string name = "grey_3", int count = 3) : BaseWeapon(id, name)
{
    internal static IEnumerable<int> Find(BaseDifficultModes facts, int count) =>
        facts.NamedShapes.Where(shape => !facts.CanPlace(shape)).Select(shape => shape.Id).Take(count);

    /// <summary>
    /// Finding fewer than count still fills the first slots, but isn't a success.
    /// </summary>
    protected sealed override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) => offer.SetDefault([.. Find(facts, count)], enough: count);
}
