namespace Patio.Game;

public static partial class RecordData
{
    /// <summary>What seldom changes: settings, guides, best scores, days, and how the last rounds ended.</summary>
    public sealed partial class LowFrequencyData;
}
