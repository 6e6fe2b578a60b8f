namespace Patio.Game;

/// <summary>
/// What <see cref="Tool"/> and <see cref="BlockManager"/> ask of the running game. Whoever keeps a thing answers for it;
/// until then there is none of it.
/// </summary>
public sealed class BoardFacts
{
    static BoardFacts() => StaticState.OnReset(() => Current = new());

    public static BoardFacts Current { get; private set; } = new();

    /// <summary>The ids that the offer deals at the moment. An empty list allows every shape.</summary>
    public Func<IReadOnlyCollection<int>> AllowedIds { get; set; } = () => [];

    /// <summary>The pieces in the tray, as they lie now.</summary>
    public Func<IReadOnlyList<Shape>> Tray { get; set; } = () => [];

    /// <summary>None in a mode without a hold slot.</summary>
    public Func<HoldSlot?> Hold { get; set; } = () => null;

    /// <summary>Hears of each combo that was found for the offer, so that its moves can be hinted at.</summary>
    public Action<Spot, Spot> ComboFound { get; set; } = (_, _) => { };
}
