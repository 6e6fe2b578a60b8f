namespace BlockGroupDifficulty.ScriptDifficult;

/// <summary>Families of weapons, as records number them.</summary>
public enum WeaponType
{
    None,
    Fit2,
    Death,
    AddEdge,
    Combo,
    Hidden_Death,
    ConduciveCombo,
    GreyRescueHard,
    Grey2Unremovable_1,
    Grey1Unremovable_2,
}
