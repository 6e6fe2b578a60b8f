using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers shapes that fit but complete no line. A single one will do.</summary>
public sealed class NoClearBlock() : BaseWeapon(97, "unremovable_3")
{
    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) =>
        offer.SetDefault([.. facts.NamedShapes.Where(shape => QuietPair.IsQuiet(facts.Board, shape)).Select(shape => shape.Id).Take(3)], enough: 1);
}
