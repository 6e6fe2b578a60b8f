namespace Patio.Game;

/// <summary>
/// All that the game remembers of its player, in two records: one changes with every move, the other seldom. The names
/// of their fields are the names in the saved files, so they stay as they are, odd spellings included.
/// </summary>
public static partial class RecordData
{
    static RecordData()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    /// <summary>None until the start screen has loaded it; all play happens after that.</summary>
    public static HighFrequencyData hData { get; set; } = null!;

    /// <inheritdoc cref="hData"/>
    public static LowFrequencyData lData { get; set; } = null!;

    /// <summary>The round that is played says it.</summary>
    public static Func<PlayMode> ModeOnScreen { get; set; } = null!;

    /// <summary>The classic round, as long as another mode or another classic board is on screen.</summary>
    public static RestingRound? Resting { get; private set; }

    /// <summary>The classic round while it rests for a level, and not for a round on another board.</summary>
    public static RestingRound? RestingForLevel => Resting is { Board: 0 } ? Resting : null;

    /// <summary>The other board whose round is in the records; 0 for none.</summary>
    public static int Board => Resting?.Board ?? 0;

    /// <summary>The board of the mode on screen.</summary>
    public static int[,] ChessData
    {
        get => OnScreen.Board;
        set => OnScreen.Board = value;
    }

    /// <summary>The tray of the mode on screen.</summary>
    public static string?[] BottomBlock
    {
        get => OnScreen.Tray;
        set => OnScreen.Tray = value;
    }

    /// <summary>The hold slot of the mode on screen.</summary>
    public static string?[] HoldBottomBlock
    {
        get => OnScreen.Hold;
        set => OnScreen.Hold = value;
    }

    private static RoundRecord OnScreen => new(hData, ModeOnScreen());

    /// <summary>Another mode comes on screen, or another level of one: the classic round waits, and there are unused fields for what comes.</summary>
    public static void RestRound()
    {
        WakeRound();
        Resting = new(hData, lData);
    }

    /// <summary>The classic round comes back as it was left.</summary>
    /// <param name="board">That of another board comes, and the usual one goes on resting.</param>
    public static void WakeRound(int board = 0)
    {
        Resting?.Keep();
        Resting?.Return();
        Resting = board == 0 ? null : new(hData, lData, board);
    }

    /// <summary>The key of a stored setting that tells of the round in the records: each board has its own.</summary>
    public static string KeyOfBoard(string key) => Board == 0 ? key : $"{key}.{Board}";

    /// <summary>A record as its file has it: with the classic round, whatever is played.</summary>
    public static string Write(object record) => Resting is { } round ? round.During(() => RecordJson.Write(record)) : RecordJson.Write(record);

    private static void Forget()
    {
        (hData, lData, Resting) = (null!, null!, null);
        ModeOnScreen = static () => PlayMode.Classic;
        RoundReset = null;
    }
}
