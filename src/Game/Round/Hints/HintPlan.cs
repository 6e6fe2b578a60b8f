using ZaroRivi;

namespace Patio.Game;

/// <summary>A piece of the tray, and where it should go.</summary>
/// <param name="HasOutline">One line runs around all its cells.</param>
public sealed record Hint(VudeHintType Kind, TrayPiece Piece, Spot Spot, bool HasOutline = false)
{
    /// <summary>The piece as it lay when the hint was found.</summary>
    public Shape Found { get; } = Piece.Shape;
}

/// <summary>
/// Looks for a good move after each move of the player's, and shows it if he finds none for a while. Taking the right piece up
/// shortens the wait, any other piece ends it.
/// </summary>
public sealed class HintPlan(RoundState round, Tray tray, IReadOnlyDictionary<VudeHintType, HintSettings> settings)
{
    private const int lines = 3;

    private float left;

    /// <summary>
    /// What was found last. It outlives the hint, which another piece in the hand ends, and the next tray: that is dealt before
    /// anybody hears of the last piece.
    /// </summary>
    private Hint? advice;

    /// <summary>When hints of each kind come. Other settings hold from the next hint on.</summary>
    public IReadOnlyDictionary<VudeHintType, HintSettings> Settings { get; set; } = settings;

    /// <summary>The hint has to be seen now. None: there is nothing to see any more.</summary>
    public event Action<Hint?>? Changed;

    /// <summary>What is or will be shown.</summary>
    public Hint? Hint { get; private set; }

    public bool IsShown { get; private set; }

    private bool MayHint => round.Low.hintSwitch && !round.IsTutorial && round.Mode.HasHints;

    /// <summary>The player has moved, or put a piece back: another search, and another wait.</summary>
    public void Begin()
    {
        Clear();
        advice = null;
        if (!MayHint || tray.IsOver) return;
        Shape[] shapes = [.. tray.Pieces.Select(static piece => piece.Shape)];
        var found = HintSearch.Find(round.Board, shapes, lines);
        foreach (var (kind, _) in HintSettings.Kinds)
        {
            if (!Settings[kind].IsOn || !found.TryGetValue(kind, out var move)) continue;
            Wait(new(kind, tray.Pieces[move.Piece], move.Spot), Settings[kind].IdleTime);
            Report("chance");
            return;
        }
    }

    /// <summary>The player gets so many seconds to find it himself. Negative: he never sees it.</summary>
    public void Wait(Hint hint, float seconds) => (Hint, advice, left) = (hint, hint, seconds);

    public void Show(Hint hint)
    {
        (Hint, advice, IsShown) = (hint, hint, true);
        Changed?.Invoke(hint);
    }

    public void Pick(int shapeId)
    {
        if (Hint is null) return;
        if (Hint.Piece.Id != shapeId) Clear();
        else if (!IsShown && Settings.TryGetValue(Hint.Kind, out var times))
        {
            left = times.HoldIdleTime;
            Report("chance");
        }
    }

    /// <summary>A piece came down with its anchor there. Any piece may follow the hint.</summary>
    public void Place(int x, int y)
    {
        if (advice is { Spot: var spot } && (spot.X, spot.Y) == (x, y)) Report("correct");
        Begin();
    }

    public void Clear()
    {
        Hint = null;
        if (!IsShown) return;
        IsShown = false;
        Changed?.Invoke(null);
    }

    public void Step(float seconds)
    {
        if (Hint is not null && !MayHint) Clear();
        if (Hint is null) return;

        // It may be turned at any time, also by the tool that is put away.
        var now = Hint.Piece.Shape;
        if (IsShown)
        {
            if (now != Hint.Found && now != Hint.Spot.Shape) Begin();
            return;
        }

        if (left < 0 || (left -= seconds) > 0) return;
        if (now != Hint.Found || !tray.Pieces.Contains(Hint.Piece)) Begin();
        else Show(Hint);
    }

    /// <param name="what">The hint had its "chance", or a move that followed it was "correct".</param>
    private void Report(string what)
    {
        var name = advice?.Kind switch
        {
            VudeHintType.Combo => "combohint",
            VudeHintType.ComboChance => "combochancehint",
            VudeHintType.Fit => "fithint",
            VudeHintType.FlipperFit => "fippedfithint",
            VudeHintType.RescueGrey => "rescuehint",
            VudeHintType.OnlyPut => "uniquehint",
            _ => null,
        };
        if (name is not null) PlatformBridge.LogTopicEvent(GameConfig.HINTBLOCK_TOPIC_ID, $"{name}_{what}");
    }
}
