namespace ZaroRivi;

/// <summary>What a hint points at.</summary>
public enum VudeHintType
{
    None,
    Combo,
    ComboChance,
    Fit,
    Fit2,
    FlipperFit,
    FitTwo,
    Grey,
    RescueGrey,
    OnlyPut,
}
