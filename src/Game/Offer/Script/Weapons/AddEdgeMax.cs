using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Offers the shapes that can leave the board roughest.</summary>
public sealed class AddEdgeMax() : BaseWeapon(1, "add_edge")
{
    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) =>
        offer.SetDefault([.. RoughPair.FindTray(facts.Board, facts.NamedShapes, secondAlone: false, facts.StartTime()).Select(shape => shape.Id)]);
}
