namespace Patio.Game;

/// <summary>The saved records as the round that is played sees them, and what it remembers only while it runs.</summary>
public sealed class RoundState(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low, TimeProvider clock, Func<PlayMode> mode)
{
    private static RoundState? current;

    static RoundState() => StaticState.OnReset(() => current = null);

    /// <summary>The round on screen. The records must have been loaded.</summary>
    public static RoundState Current => current ??= new(RecordData.hData, RecordData.lData, Surroundings.Clock, () => RecordData.ModeOnScreen());

    public RecordData.HighFrequencyData High => high;

    public RecordData.LowFrequencyData Low => low;

    public PlayMode Mode => mode();

    public TimeProvider Clock => clock;

    public DateTimeOffset Now => clock.GetLocalNow();

    /// <summary>Cell codes by column and row, counted from the lower left; 0 is empty.</summary>
    public ref int[,] Board => ref Mode == PlayMode.Bonus ? ref high.bonusChessData : ref high.BoardOf(Mode);

    /// <summary>One entry for each slot from left to right, none for an empty one. See <see cref="TrayEntry"/>.</summary>
    public string?[] Tray => high.TrayOf(Mode);

    /// <summary>One entry: the piece in the hold slot.</summary>
    public string?[] Hold => high.HoldOf(Mode);

    /// <summary>The hold slot was filled during the last tray, with a piece that fits nowhere now.</summary>
    public bool HoldIsBlocked { get; set; }

    /// <summary>Shapes that were dealt when they fitted nowhere, and haven't been placed since.</summary>
    public List<int> GreyIds { get; } = [];

    /// <summary>The first-run tutorial plays moves that count for nothing.</summary>
    public bool IsTutorial => low.gameState == RoundStage.NewPlayer;

    /// <summary>A board of another size, from another version of the game, can't be played on: an empty one takes its place.</summary>
    public void FitBoard(int size)
    {
        if (Board is not { } board || board.GetLength(0) != size || board.GetLength(1) != size) Board = new int[size, size];
    }
}
