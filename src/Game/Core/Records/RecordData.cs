namespace Patio.Game;

/// <summary>
/// All that the game remembers of its player, in two records: one changes with every move, the other seldom. The names
/// of their fields are the names in the saved files, so they stay as they are, odd spellings included.
/// </summary>
public static partial class RecordData
{
    static RecordData() => StaticState.OnReset(() => (hData, lData) = (null!, null!));

    /// <summary>None until the start screen has loaded it; all play happens after that.</summary>
    public static HighFrequencyData hData { get; set; } = null!;

    /// <inheritdoc cref="hData"/>
    public static LowFrequencyData lData { get; set; } = null!;
}
