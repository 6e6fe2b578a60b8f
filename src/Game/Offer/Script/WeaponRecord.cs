/*
 * Counts nothing in itself: Classic and Journey run the same logic over the record that the caller
 * passes in, and differ only in the delegates that pick its fields. Judge reads the family stored
 * for the last tray, so it has to run before CountChoice stores the next one. CountSuccess comes
 * after CountChoice and names the family of those weapons that count only on a find. Report turns
 * the counts into rows.
 */
using Patio.Game;
using static BlockGroupDifficulty.ScriptDifficult.WeaponType;
using WeaponManager = BlockGroupDifficult.ScriptDifficulty.WeaponManager;

namespace BlockGroupDifficulty.ScriptDifficult;

/// <summary>
/// Counts in the record how often each family of weapons was used, and how often it worked. Classic rounds and levels have
/// fields of their own for it.
/// </summary>
public sealed class WeaponRecord
{
    /// <summary>
    /// Report keeps this order. Each family here needs an entry in uses, as the indexer throws on a
    /// missing key.
    /// </summary>
    private static readonly (string Name, WeaponType Family)[] deaths =
    [
        ("DeathWeaponRatio", Death), ("HiddenDeathWeaponRatio", Hidden_Death), ("GreyCanPutDoubleWhiteDeathRatio", GreyRescueHard),
        ("Grey2Unremovable_1DeathRatio", Grey2Unremovable_1), ("Grey1Unremovable_2DeathRatio", Grey1Unremovable_2),
    ];

    /// <summary>
    /// These need an entry in effects as well, because Report divides it by uses.
    /// </summary>
    private static readonly (string Name, WeaponType Family)[] successes =
    [
        ("Fit2WeaponRatio", Fit2), ("AddEdgeWeaponRatio", AddEdge), ("PromoteComboWeaponRatio", Combo), ("ConduciveComboWeaponRatio", ConduciveCombo),
    ];

    /// <summary>
    /// These return references into the record, so one delegate both reads and writes its field.
    /// complexityThen and edgeThen reach the values that Judge stored at its last call.
    /// </summary>
    private readonly In<int> type, complexityThen, edgeThen;
    private readonly In<bool> hasCleared, hasCombo;
    /// <summary>
    /// A plain return is enough here: CountUse changes entries of the dictionary and doesn't
    /// replace it.
    /// </summary>
    private readonly Func<RecordData.HighFrequencyData, Dictionary<string, int>> useCount;
    private readonly Dictionary<WeaponType, In<int>> uses, effects;

    /// <summary>
    /// Many parameters share a type, so the compiler won't notice swapped ones: type, complexity
    /// and edge, the two flags, or uses and effects.
    /// </summary>
    private WeaponRecord(
        In<int> type, In<int> complexity, In<int> edge, In<bool> hasCleared, In<bool> hasCombo, Func<RecordData.HighFrequencyData, Dictionary<string, int>> useCount,
        Dictionary<WeaponType, In<int>> uses, Dictionary<WeaponType, In<int>> effects)
    {
        (this.type, complexityThen, edgeThen, this.hasCleared, this.hasCombo) = (type, complexity, edge, hasCleared, hasCombo);
        (this.useCount, this.uses, this.effects) = (useCount, uses, effects);
    }

    public static WeaponRecord Classic { get; } = new(
        static high => ref high.WeaponType, static high => ref high.CreateGroupComplexity, static high => ref high.CreateGroupEdge,
        static high => ref high.ClearFlag, static high => ref high.Combo3Success, static high => high.weaponUseCount,
        new()
        {
            [Fit2] = static high => ref high.Fit2WeaponCunt,
            [Death] = static high => ref high.DeathWeaponCount,
            [AddEdge] = static high => ref high.AddEdgeWeaponCount,
            [Combo] = static high => ref high.ComboCount,
            [Hidden_Death] = static high => ref high.Hidden_DeathWeaponCount,
            [ConduciveCombo] = static high => ref high.ConduciveComboCount,
            [GreyRescueHard] = static high => ref high.GreyRescueHardWeaponCount,
            [Grey2Unremovable_1] = static high => ref high.Grey2Unremovable_1WeaponCount,
            [Grey1Unremovable_2] = static high => ref high.Grey1Unremovable_2WeaponCount,
        },
        new()
        {
            [Fit2] = static high => ref high.Fit2EffectiveNum,
            [AddEdge] = static high => ref high.AddComplexityEffectiveNum,
            [Combo] = static high => ref high.PromoteComboSuccessNum,
            [ConduciveCombo] = static high => ref high.ConduciveComboSuccessNum,
        });

    /// <summary>
    /// Has the same keys as Classic but other fields, so counting for a level leaves the classic
    /// numbers alone.
    /// </summary>
    public static WeaponRecord Journey { get; } = new(
        static high => ref high.WeaponTypeJourney, static high => ref high.CreateGroupComplexity_Journey, static high => ref high.CreateGroupEdge_Journey,
        static high => ref high.ClearFlag_Journey, static high => ref high.Combo3Success_Journey, static high => high.journeyWeaponUseCount,
        new()
        {
            [Fit2] = static high => ref high.Fit2WeaponCount_Journey,
            [Death] = static high => ref high.DeathWeaponCount_Journey,
            [AddEdge] = static high => ref high.AddEdgeWeaponCount_Journey,
            [Combo] = static high => ref high.ComboCount_Journey,
            [Hidden_Death] = static high => ref high.Hidden_DeathWeaponCount_Journey,
            [ConduciveCombo] = static high => ref high.ConduciveComboCount_Journey,
            [GreyRescueHard] = static high => ref high.GreyRescueHardWeaponCount_Journey,
            [Grey2Unremovable_1] = static high => ref high.Grey2Unremovable_1WeaponCount_Journey,
            [Grey1Unremovable_2] = static high => ref high.Grey1Unremovable_2WeaponCount_Journey,
        },
        new()
        {
            [Fit2] = static high => ref high.Fit2EffectiveNum_Journey,
            [AddEdge] = static high => ref high.AddComplexityEffectiveNum_Journey,
            [Combo] = static high => ref high.PromoteComboSuccessNum_Journey,
            [ConduciveCombo] = static high => ref high.ConduciveComboSuccessNum_Journey,
        });

    /// <summary>The next tray comes: has the last weapon done to the board what it was meant for?</summary>
    public void Judge(RecordData.HighFrequencyData high, int edge, float complexity)
    {
        var family = (WeaponType)type(high);
        // Compares with what the last call stored. For Fit2, an edge of 28 after 30 counts, but 30
        // after 30 only if the clear flag is set.
        var hasWorked = family switch
        {
            AddEdge => complexity > complexityThen(high),
            Fit2 => hasCleared(high) || edge < edgeThen(high),
            Combo or ConduciveCombo => hasCombo(high),
            _ => false,
        };
        // A family that gets a case of its own above needs an entry in effects, or this throws.
        if (hasWorked) effects[family](high)++;
        // Lowered once it has been read, so that one combo isn't credited to a later combo tray as
        // well.
        if (family is Combo or ConduciveCombo) hasCombo(high) = false;
        (complexityThen(high), edgeThen(high)) = ((int)complexity, edge);
    }

    /// <summary>A weapon is about to look for pieces. These families count whether it finds them or not.</summary>
    public void CountChoice(RecordData.HighFrequencyData high, int weaponId)
    {
        var family = weaponId switch
        {
            1 => AddEdge,
            93 or 931 or 932 => Death,
            400 or 401 or 402 => Fit2,
            933 => GreyRescueHard,
            _ => None,
        };
        // Written for None too, otherwise Judge would credit the new tray to the family of an
        // earlier one.
        type(high) = (int)family;
        if (family != None) uses[family](high)++;
    }

    /// <summary>Counts a tray under the name of a weapon.</summary>
    public void CountUse(RecordData.HighFrequencyData high, int weaponId)
    {
        var (counts, name) = (useCount(high), WeaponManager.GetWeaponWithIds(weaponId).WeaponName);
        counts[name] = counts.GetValueOrDefault(name) + 1;
    }

    /// <summary>
    /// What the reports of a round or level say of weapons, in their order: how often each was used, how likely those of the last
    /// tray were to blame for the end, and how often the others worked. All weapons are in it, even if no script has ever run.
    /// </summary>
    public IEnumerable<KeyValuePair<string, object?>> Report(RecordData.HighFrequencyData high)
    {
        foreach (var weapon in WeaponManager.Weapons) yield return new(weapon.WeaponName, useCount(high).GetValueOrDefault(weapon.WeaponName));
        // A family that was never used gets no row, which also avoids dividing by zero. With Death
        // used 4 times, the row says 0.25 if Death is the family stored last, otherwise 0.
        foreach (var (name, family) in deaths.Where(death => uses[death.Family](high) > 0)) yield return new(name, type(high) == (int)family ? 1f / uses[family](high) : 0f);
        // The cast comes before the division: 3 successes in 4 uses give 0.75, where whole numbers
        // would give 0.
        foreach (var (name, family) in successes.Where(success => uses[success.Family](high) > 0)) yield return new(name, (float)effects[family](high) / uses[family](high));
    }

    /// <summary>These families count only what was found.</summary>
    public void CountSuccess(RecordData.HighFrequencyData high, int weaponId)
    {
        // CountChoice has no case for these ids, so no use is counted twice when both methods get
        // the same one.
        var family = weaponId switch
        {
            410 => Combo,
            411 => ConduciveCombo,
            971 => Hidden_Death,
            993 => Grey2Unremovable_1,
            994 => Grey1Unremovable_2,
            _ => None,
        };
        // Leaves the type alone, since CountChoice may just have set it, for instance to Death for
        // 93.
        if (family == None) return;
        type(high) = (int)family;
        uses[family](high)++;
    }
}
