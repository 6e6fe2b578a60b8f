namespace Patio.Game;

/// <summary>The rules of a bonus level: all its pieces lie there from the beginning, and the tiles that were there must go.</summary>
public sealed class BonusMode(RoundState round, IReadOnlyList<int> pieces) : Mode(round)
{
    /// <summary>What the player adds to the board: the goal doesn't count it.</summary>
    private const int filler = 1000;

    public override PlayMode Kind => PlayMode.Bonus;

    public override bool IsCounted => false;

    public override bool Refills => false;

    public override bool IsWon => !Round.Board.Cast<int>().Any(static code => code is not 0 and not filler);

    public override IReadOnlyList<Shape>? NextPieces() => [.. pieces.Select(static id => ShapeTable.Current.At(id - 1))];

    public override int Cover(int old, int code) => filler;
}
