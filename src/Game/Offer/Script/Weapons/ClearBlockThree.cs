using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers three shapes that can each complete a line now.</summary>
public sealed class ClearBlockThree() : BaseWeapon(403, "clear_3")
{
    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) =>
        offer.SetDefault([.. facts.NamedShapes.Where(shape => !Clears.Places(facts.Board, shape).IsEmpty).Select(shape => shape.Id).Take(3)]);
}
