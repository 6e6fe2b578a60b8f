namespace Patio.Game;

/// <summary>
/// What the rules of a round ask of the parts of the game above the board, and tell them. Whoever owns a part sets it here;
/// without it a round is played all the same.
/// </summary>
public sealed class RoundHooks
{
    /// <summary>The move has its points and the tray is settled; praise is still to come.</summary>
    public event Action? MoveScored;

    /// <summary>
    /// A move has cleared so many stars. They are still to fly, but the record is saved right after this: who closes the game
    /// meanwhile keeps them.
    /// </summary>
    public event Action<int>? StarsCleared;

    /// <summary>
    /// A move was undone, and the record is as it was before. What still flies, rings or cheers because of that move leaves, and what
    /// shows the record follows it.
    /// </summary>
    public event Action? MoveTakenBack;

    /// <summary>
    /// Keeps what an undo needs, before the move changes anything. Points of the last clear may still wait: see
    /// <see cref="ScoreManager.clearScore"/>.
    /// </summary>
    public Action SaveUndo { get; set; } = () => { };

    /// <summary>Remembers where the player is, one of the <see cref="Whereabouts"/>: the next start takes him back.</summary>
    public Action<int> SetPage { get; set; } = _ => { };

    /// <summary>Whether a lesson, if there is one, wants the piece in this place.</summary>
    public Func<Placement, bool> LessonAllows { get; set; } = _ => true;

    /// <summary>Whether a lesson wants a piece in the hold slot now.</summary>
    public Func<bool> LessonHolds { get; set; } = () => false;

    /// <summary>Takes the price of a piece that was turned, if it has one.</summary>
    public Action<Placement> ChargeTurn { get; set; } = _ => { };

    /// <summary>Whether a bonus task counts pieces now.</summary>
    public Func<bool> BonusTaskRuns { get; set; } = () => false;

    public Func<PraiseLimits> PraiseLimits { get; set; } = () => new();

    /// <summary>Whether the tray that is dealt now carries a star.</summary>
    public Func<bool> StarIsDue { get; set; } = () => false;

    /// <summary>Takes back the hint on the board.</summary>
    public Action ClearHint { get; set; } = () => { };

    /// <summary>Whether this mode has a hold slot now.</summary>
    public Func<bool> HasHoldSlot { get; set; } = () => false;

    /// <summary>Whether the player may turn pieces, which can save a round in which nothing fits as it lies.</summary>
    public Func<bool> CanTurn { get; set; } = () => false;

    /// <summary>Whether the player can get more turns when he asks for some.</summary>
    public Func<bool> HasMoreTurns { get; set; } = () => false;

    /// <summary>Nothing fits as it lies, but a turned piece would: lets the player turn it, as soon as his turns are there. False if he has none.</summary>
    public Func<bool> OfferTurn { get; set; } = () => false;

    /// <summary>Whether turns that the player has earned are still on their way to him.</summary>
    public Func<bool> TurnsAreComing { get; set; } = () => false;

    internal void TellStarsCleared(int stars)
    {
        if (stars > 0) StarsCleared?.Invoke(stars);
    }

    internal void TellTakenBack() => MoveTakenBack?.Invoke();

    internal void TellScored() => MoveScored?.Invoke();
}
