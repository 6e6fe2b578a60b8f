/*
 * Passes the offer's own BlockIds back as its default, without reading the facts.
 */
using HotFixTag.BaseDifficult;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>Leaves the tray to chance.</summary>
public sealed class RandomOfferBlock() : BaseWeapon(0, "random")
{
    protected override void TryOfferBlock(BaseDifficultModes facts, GenWeaponData offer) => offer.SetDefault(offer.BlockIds);
}
