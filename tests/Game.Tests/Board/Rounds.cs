using HotFixTag.EventSystem;

namespace Patio.Game.Tests;

/// <summary>Rounds to play in tests: a player in the first round, with the built-in scoring.</summary>
internal static class Rounds
{
    public static ShapeTable Shapes => ShapeTable.Current;

    /// <param name="mode">Classic play without it.</param>
    public static RoundState NewState(Func<RoundState, Mode>? mode = null)
    {
        RoundState state = new(new() { isInNormalGame = mode is null }, new() { gameState = 1, newScoreTag = 1 }, TimeProvider.System);
        if (mode is not null) state.Enter(mode(state));
        return state;
    }

    public static ScriptedRound New(RoundState? state = null, int seed = 1, IPieceOffer? offer = null, string streaks = "{}")
    {
        Random random = new(seed);
        state ??= NewState();
        state.Mode.Offer = offer ?? new TrayOffer(state, Shapes, random);
        return new(state, Shapes, ScoreSettings.Load(), StreakSettings.Read(HotFixTag.LitJsonTool.ToObject(streaks)), random);
    }

    /// <summary>A Journey level without a goal.</summary>
    public static JourneyMode Journey(RoundState state) => new(state, new(state.High), new(state.High, new(1)), null);

    /// <summary>A daily level without a goal, and with one shape for ever.</summary>
    public static DailyMode Daily(RoundState state)
    {
        state.High.dailyBottomArr = [1];
        return new(state, new(state.High), new(), new(1));
    }

    /// <summary>Makes a piece that isn't from the tray, to be placed as if it were from the hold slot.</summary>
    public static TrayPiece Piece(int id) => new(Shapes.At(id - 1), 1, 2);

    /// <summary>Places a piece of the running game's tray where it fits, by the rules alone.</summary>
    public static void PlaceAnywhere()
    {
        var tray = RoundRules.Current.Tray;
        var piece = tray.All.First(tray.Fits);
        var (x, y) = Fits.Places(RoundState.Current.Board, piece.Shape).Last();
        var move = piece.At(x, y);
        Assert.True(RoundRules.Current.Moves.Accept(move));
        RoundRules.Current.Moves.Resolve(move);
    }

    /// <summary>Fills a row except for some columns on its right.</summary>
    public static void FillRow(this RoundState state, int y, int open = 0, int code = 1)
    {
        for (var x = 0; x < 10 - open; x++) state.Board[x, y] = code;
    }
}

/// <summary>Offers the same shapes for ever.</summary>
internal sealed class FixedOffer(params int[] ids) : IPieceOffer
{
    private int next;

    public IReadOnlyCollection<int> AllowedIds => ids;

    public void SetStepData() { }

    public int GetBlockGroupID(int call) => ids[next++ % ids.Length] - 1;

    public int GetTestPiece(int slot) => ids[slot] - 1;
}

/// <summary>Writes down what the bus carries.</summary>
internal sealed class Heard : List<string>
{
    public Heard(params EventId[] plain)
    {
        foreach (var id in plain) EventCenter.AddListener(id, () => Add($"{id}"));
    }

    public Heard Numbers(params EventId[] ids)
    {
        foreach (var id in ids) EventCenter.AddListener<int>(id, number => Add($"{id} {number}"));
        return this;
    }
}
