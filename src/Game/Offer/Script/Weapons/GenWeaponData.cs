using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>The tray that a weapon has filled.</summary>
/// <param name="weaponId">The weapon's own.</param>
/// <param name="ids">Three shapes for the slots that the weapon leaves alone.</param>
public sealed class GenWeaponData(int weaponId, int[] ids)
{
    /// <summary>The weapon under whose id the tray is recorded. One that fell back to the ways of another names that one.</summary>
    public int WeaponId { get; set; } = weaponId;

    /// <summary>The weapon found what it sought. If not, the tray is dealt all the same.</summary>
    public bool Success { get; private set; }

    /// <summary>The ids of three shapes, counted from 1.</summary>
    public IReadOnlyList<int> BlockIds => ids;

    /// <summary>Two moves that make a combo, for hints; none when the tray isn't built on one.</summary>
    public (Spot First, Spot Second)? Combo { get; set; }

    /// <summary>Fills the first slots with what the weapon found. An id of 0 stands for nothing found: a single cell comes.</summary>
    /// <param name="enough">So many make it a success.</param>
    public void SetDefault(IReadOnlyList<int> found, int enough = 3)
    {
        for (var slot = 0; slot < Math.Min(found.Count, ids.Length); slot++) ids[slot] = Math.Max(found[slot], 1);
        Success = found.Count >= enough;
    }
}
