namespace Patio.Game;

/// <summary>
/// The rules of a special level: every piece must be placed, and then hardly anything may lie there. Where the tray has less room
/// than the stage has pieces, the next one comes in when another has left.
/// </summary>
/// <param name="inTray">So many pieces are seen at a time; none for all of them.</param>
public sealed class SpecialMode(RoundState round, SpecialStage stage, int? inTray) : Mode(round)
{
    private readonly IReadOnlyList<Shape> pieces = stage.Shapes;
    private int next;
    private int laid;

    public override PlayMode Kind => PlayMode.Bonus;

    /// <summary>The player's own tiles count like those that were there.</summary>
    public LevelGoal Goal { get; } = new(round, new() { blockIds = stage.blockIds }, stage.blockCount);

    /// <summary>What is still to be placed, seen or not.</summary>
    public int PiecesLeft => pieces.Count - next + Round.Tray.Count(static piece => piece is not null);

    public override int Placed => pieces.Count - PiecesLeft;

    /// <summary>All tiles of the stage, those of its pieces too.</summary>
    public int Tiles => AtFirst + pieces.Sum(static piece => piece.Offsets.Count);

    /// <summary>How many of them are gone.</summary>
    public int Cleared => AtFirst + laid - Goal.Shown;

    private int AtFirst => Goal.Count + Goal.MayStay;

    public override bool IsCounted => false;

    public override bool Refills => false;

    public override bool MovesUp => inTray is not null;

    public override bool IsWon => PiecesLeft == 0 && Goal.Left == 0;

    public override IReadOnlyList<Shape>? NextPieces()
    {
        laid = 0;
        next = Math.Min(inTray ?? pieces.Count, pieces.Count);
        return [.. pieces.Take(next)];
    }

    public override void CountPlaced(Placement move) => laid += move.Cells.Count;

    public override Shape? NextPiece() => next < pieces.Count ? pieces[next++] : null;
}
