namespace Patio.Game;

/// <summary>The saved records as the round that is played sees them, and what it remembers only while it runs.</summary>
public sealed class RoundState
{
    private static RoundState? current;

    private readonly TimeProvider clock;
    private readonly Dictionary<(PlayMode, int Board), List<int>> greyIds = [];

    /// <summary>Rises with each change of mode, so that calls can tell that they come too late.</summary>
    private int stay;

    static RoundState() => StaticState.OnReset(() => current = null);

    public RoundState(RecordData.HighFrequencyData high, RecordData.LowFrequencyData low, TimeProvider clock)
    {
        (High, Low, this.clock) = (high, low, clock);
        Turns = new(this);
        Classic = new(this);
        Mode = Classic;
    }

    /// <summary>The round on screen. The records must have been loaded.</summary>
    public static RoundState Current => current ??= Begin();

    public RecordData.HighFrequencyData High { get; }

    public RecordData.LowFrequencyData Low { get; }

    public TurnStock Turns { get; }

    /// <summary>There is only one: its round rests while another mode is played.</summary>
    public ClassicMode Classic { get; }

    public Mode Mode { get; private set; }

    /// <summary>What the rules ask of the folders above.</summary>
    public RoundHooks Hooks { get; } = new();

    public TimeProvider Clock => clock;

    public DateTimeOffset Now => clock.GetLocalNow();

    /// <inheritdoc cref="RoundRecord.Board"/>
    public ref int[,] Board => ref Record.Board;

    /// <inheritdoc cref="RoundRecord.Tray"/>
    public ref string?[] Tray => ref Record.Tray;

    /// <inheritdoc cref="RoundRecord.Hold"/>
    public string?[] Hold => Record.Hold;

    /// <summary>The hold slot was filled during the last tray, with a piece that fits nowhere now.</summary>
    public bool HoldIsBlocked { get; set; }

    /// <summary>Shapes that were dealt when they fitted nowhere, and haven't been placed since. A round that has rested finds its own again.</summary>
    public List<int> GreyIds => greyIds.TryGetValue((Mode.Kind, RecordData.Board), out var ids) ? ids : greyIds[(Mode.Kind, RecordData.Board)] = [];

    /// <summary>The first-run tutorial plays moves that count for nothing.</summary>
    public bool IsTutorial => Low.gameState == RoundStage.NewPlayer;

    private RoundRecord Record => new(High, Mode.Kind);

    /// <summary>Another mode is played from now on, or another level of the same. What was under way ends.</summary>
    public void Enter(Mode mode)
    {
        Mode = mode;
        stay++;
        HoldIsBlocked = false;
    }

    /// <summary>Makes a call that comes to nothing once another mode is played.</summary>
    public Action Here(Action call)
    {
        var begun = stay;
        return () =>
        {
            if (begun == stay) call();
        };
    }

    /// <summary>A board of another size, from another version of the game, can't be played on: an empty one takes its place.</summary>
    public void FitBoard(int size)
    {
        if (Board is not { } board || board.GetLength(0) != size || board.GetLength(1) != size) Board = new int[size, size];
    }

    private static RoundState Begin()
    {
        RecordData.ModeOnScreen = static () => Current.Mode.Kind;
        return new(RecordData.hData, RecordData.lData, Surroundings.Clock);
    }
}
