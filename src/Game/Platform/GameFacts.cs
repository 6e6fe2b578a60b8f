namespace Patio.Game;

/// <summary>
/// What settings, reports and the start must know of the folders above. Whoever owns a fact sets it when the game is put
/// together; until then it says what holds for a game without that part.
/// </summary>
public static class GameFacts
{
    static GameFacts()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    /// <summary>Journey may be played at all.</summary>
    public static Func<bool> JourneyIsOn { get; set; } = null!;

    /// <summary>The id of the Journey level at the player's place on the map, 0 for none.</summary>
    public static Func<int> JourneyLevel { get; set; } = null!;

    /// <summary>The maps of Journey could be read.</summary>
    public static Func<bool> JourneyIsWhole { get; set; } = null!;

    /// <summary>Hears whether a Journey level was won.</summary>
    public static Action<bool> JourneyLevelEnded { get; set; } = null!;

    /// <summary>Bonus levels may be played at all.</summary>
    public static Func<bool> BonusIsOn { get; set; } = null!;

    /// <summary>Whether the way to the bonus levels shows now. Asking marks it as opened when it does.</summary>
    public static Func<bool> BonusEntranceShows { get; set; } = null!;

    /// <summary>Today's plan has the popup that invites to a bonus level.</summary>
    public static Func<bool> BonusPopupIsPlanned { get; set; } = null!;

    /// <summary>A popup lies over the game screen, as the home screen does.</summary>
    public static Func<bool> PopupIsOpen { get; set; } = null!;

    /// <summary>Modes of the preset offer after a lost round and within a set.</summary>
    public static Func<(int RoundOver, int Array)> PresetOfferModes { get; set; } = null!;

    /// <summary>One table of steps and chances for each segment of difficulty.</summary>
    public static Func<IReadOnlyList<string>> DifficultySegments { get; set; } = null!;

    /// <summary>
    /// The fields of a long report, by its name and the one thing that its sender knows. Without them it isn't sent.
    /// </summary>
    public static Func<string, object?, IReadOnlyDictionary<string, object?>?> LongReport { get; set; } = null!;

    private static void Forget()
    {
        LongReport = static (_, _) => null;
        JourneyIsOn = JourneyIsWhole = BonusIsOn = BonusEntranceShows = BonusPopupIsPlanned = PopupIsOpen = static () => false;
        JourneyLevel = static () => 0;
        JourneyLevelEnded = static _ => { };
        PresetOfferModes = static () => (0, 0);
        DifficultySegments = static () => [];
    }
}
