namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>All weapons, by the numbers that records keep and the names that settings use.</summary>
public static class WeaponManager
{
    private static readonly BaseWeapon random = new RandomOfferBlock();

    /// <summary>In the order in which reports list them.</summary>
    public static IReadOnlyList<BaseWeapon> Weapons { get; } =
    [
        random,
        new AddEdgeMax(),
        new ClearReduceEdge(),
        new ClearReduceEdgeTwo(),
        new ClearReduceEdgeOne(),
        new GreyBlockCanPut(),
        new GreyBlockCanPutWhite(),
        new GreBlockCanPutRandom(),
        new NoClearBlock(),
        new GreyBlock(),
        new GreyBlock2(),
        new GreyBlock1(),
        new BlankPercent(),
        new BlankPercent2(),
        new BlankPercent3(),
        new PromoteCombo(),
        new HiddenDeath(),
        new ConduciveCombo(),
        new GreyRescueHard(),
        new GreyBlockTwo(),
        new GreyBlockOne(),
        new ClearBlockThree(),
        new ClearReduceEdgeThreeGoal(),
    ];

    /// <summary>Chance stands in for a weapon that doesn't exist.</summary>
    public static BaseWeapon GetWeaponWithIds(int weaponId) => Weapons.FirstOrDefault(weapon => weapon.WeaponId == weaponId) ?? random;

    /// <inheritdoc cref="GetWeaponWithIds(int)"/>
    public static BaseWeapon GetWeaponWithIds(string weaponName) => Weapons.FirstOrDefault(weapon => weapon.WeaponName == weaponName) ?? random;
}
