using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>The rules of a bonus level: all its pieces lie there from the beginning, and what it wants gone must go.</summary>
public sealed class BonusMode(RoundState round, LevelData level) : Mode(round)
{
    private int placed;

    public override PlayMode Kind => PlayMode.Bonus;

    public LevelData Level => level;

    public LevelGoal Goal { get; } = new(round, level);

    public override bool IsCounted => false;

    public override bool Refills => false;

    /// <summary>Among tiles that must go, the player's own look paler: nobody asks him to clear them.</summary>
    public override int PieceCode => Goal.IsFlowers ? base.PieceCode : LevelGoal.Filler;

    public override bool IsWon => Goal.Left == 0;

    public override int Placed => placed;

    public override IReadOnlyList<Shape>? NextPieces()
    {
        placed = 0;
        return level.Shapes;
    }

    public override int Cover(int old, int code) => LevelGoal.Filler;

    public override void CountPlaced(Placement move) => placed++;

    /// <summary>The level is lost and reported: a report of the next try must not count its pieces again.</summary>
    public void ForgetPlaced() => placed = 0;
}
