namespace Patio.Game;

/// <summary>
/// What settings and the start must know of the folders above. Whoever owns a fact sets it when the game is put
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

    /// <summary>The maps of Journey could be read.</summary>
    public static Func<bool> JourneyIsWhole { get; set; } = null!;

    /// <summary>Bonus levels may be played at all.</summary>
    public static Func<bool> BonusIsOn { get; set; } = null!;

    /// <summary>A popup lies over the game screen, as the home screen does.</summary>
    public static Func<bool> PopupIsOpen { get; set; } = null!;

    /// <summary>Modes of the preset offer after a lost round and within a set.</summary>
    public static Func<(int RoundOver, int Array)> PresetOfferModes { get; set; } = null!;

    /// <summary>One table of steps and chances for each segment of difficulty.</summary>
    public static Func<IReadOnlyList<string>> DifficultySegments { get; set; } = null!;

    private static void Forget()
    {
        JourneyIsOn = JourneyIsWhole = BonusIsOn = PopupIsOpen = static () => false;
        PresetOfferModes = static () => (0, 0);
        DifficultySegments = static () => [];
    }
}
