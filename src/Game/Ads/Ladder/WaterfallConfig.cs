namespace Plugins;

/// <summary>How a ladder is climbed.</summary>
/// <param name="Ids">The units on it.</param>
/// <param name="BackOffMultiplier">By how much each failure in a row lengthens the rest of a tier.</param>
/// <param name="ResetTimer">Seconds after which all tiers are tried again.</param>
/// <param name="HighTimer">Seconds for which the dear units rest after a failure; -1 leaves them out.</param>
/// <param name="MidTimer">Seconds for which the units of a middle price rest after a failure; -1 leaves them out.</param>
public sealed record WaterfallConfig(WaterfallHMLId Ids, int BackOffMultiplier = 0, int ResetTimer = 0, int HighTimer = 0, int MidTimer = 0);

/// <summary>Units by price: high, middle, low.</summary>
public sealed record WaterfallHMLId(IReadOnlyList<string> H, IReadOnlyList<string> M, IReadOnlyList<string> L)
{
    /// <summary>These units, but with the other one's at each price for which it has them all.</summary>
    public WaterfallHMLId With(WaterfallHMLId other) =>
        new(other.H.Count == 3 ? other.H : H, other.M.Count == 2 ? other.M : M, other.L.Count == 1 ? other.L : L);

    public bool IsComplete => Enum.GetValues<WaterfallState>().All(rung => rung == WaterfallState.None || this[rung].Length > 0);

    public string this[WaterfallState rung] => rung switch
    {
        WaterfallState.High1 or WaterfallState.High2 or WaterfallState.High3 => H.ElementAtOrDefault((int)rung),
        WaterfallState.Mid1 or WaterfallState.Mid2 => M.ElementAtOrDefault(rung - WaterfallState.Mid1),
        WaterfallState.Low => L.ElementAtOrDefault(0),
        _ => null,
    } ?? "";
}
