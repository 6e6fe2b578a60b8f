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

    /// <summary>The game screen sets it, since only it knows.</summary>
    public static Func<PlayMode> ModeOnScreen { get; set; } = null!;

    /// <summary>The board of the mode on screen. Bonus levels reach theirs by its own name.</summary>
    public static int[,] ChessData
    {
        get => hData.BoardOf(ModeOnScreen());
        set => hData.BoardOf(ModeOnScreen()) = value;
    }

    /// <summary>The tray of the mode on screen.</summary>
    public static string?[] BottomBlock
    {
        get => hData.TrayOf(ModeOnScreen());
        set => hData.TrayOf(ModeOnScreen()) = value;
    }

    /// <summary>The hold slot of the mode on screen.</summary>
    public static string?[] HoldBottomBlock
    {
        get => hData.HoldOf(ModeOnScreen());
        set => hData.HoldOf(ModeOnScreen()) = value;
    }

    private static void Forget()
    {
        (hData, lData) = (null!, null!);
        ModeOnScreen = static () => PlayMode.Classic;
        RoundReset = null;
    }
}
