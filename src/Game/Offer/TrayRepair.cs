namespace Patio.Game;

/// <summary>
/// Keeps a tray playable while it is chosen piece by piece: neither tiny nor huge altogether, and never without a piece
/// that fits if there is one. Where the rules want it, it is fair, too: while the board has room, all of it can be placed, and no
/// shape comes twice where there is room for one. Replacements come from the first shapes of the table alone.
/// </summary>
public sealed class TrayRepair(RoundState round, ShapeTable shapes, TrayRules rules, Random random)
{
    public const int Replacements = 19;

    private readonly Board board = round.Board;
    private readonly bool mustBeWhole = rules.WantsWhole(round);
    private readonly List<int> chosen = [];
    private readonly List<int> candidates = [.. Enumerable.Range(0, Replacements)];

    /// <summary>Every piece must fit by itself, since the hold slot is blocked by one that doesn't.</summary>
    public bool MustFit { get; } = rules.HeedsHold && round.HoldIsBlocked;

    /// <summary>
    /// The next piece of the tray: the proposal if it may stay, else a replacement. Below 0 nothing is proposed.
    /// </summary>
    /// <param name="fitting">Finds a shape that fits, for trays in which each piece must; what it finds is taken blindly.</param>
    public int Settle(int proposal, Func<int>? fitting = null)
    {
        var piece = proposal < 0 ? Draw() : proposal;
        if (candidates.Count > 0 && !IsLegal(piece)) piece = Draw();
        if (!IsFair(piece)) piece = DrawFair(piece) ?? piece;
        if (fitting is not null && !Fits(piece)) piece = fitting();
        chosen.Add(piece);
        candidates.RemoveAll(candidate => !IsLegal(candidate));
        return piece;
    }

    /// <summary>With no candidate left nothing is right, so any shape will do.</summary>
    private int Draw() => candidates.Count > 0 ? candidates[random.Next(candidates.Count)] : random.Next(Replacements);

    /// <summary>As large as what it stands in for, or nearly: a tray of crumbs feels like charity.</summary>
    private int? DrawFair(int unfair)
    {
        var order = candidates.ToArray();
        random.Shuffle(order);
        foreach (var piece in order.OrderBy(piece => Math.Abs(shapes.At(piece).Count - shapes.At(unfair).Count)))
        {
            if (IsFair(piece)) return piece;
        }

        return null;
    }

    private bool IsLegal(int piece)
    {
        if (MustFit && !Fits(piece)) return false;
        if (chosen is not [var first, var second]) return true;
        return rules.Allow(shapes.At(first), shapes.At(second), shapes.At(piece)) && (Fits(first) || Fits(second) || Fits(piece));
    }

    private bool IsFair(int piece)
    {
        if (rules.WholeBelow == 0) return true;
        if (mustBeWhole && !Game.Fits.Together(board, [.. chosen.Select(shapes.At), shapes.At(piece)])) return false;

        // Of two large squares that find no more room than one, the second would end the round.
        var shape = shapes.At(piece);
        var equals = chosen.Count(other => other == piece) + (TrayEntry.Parse(round.Hold[0])?.Id == shape.Id ? 1 : 0);
        return equals == 0 || Game.Fits.Together(board, [.. Enumerable.Repeat(shape, equals + 1)]);
    }

    private bool Fits(int piece) => Game.Fits.Anywhere(board, shapes.At(piece));
}
