using HotFixTag.Bonus;

namespace Patio.Game;

/// <summary>The rules of a bonus level: all its pieces lie there from the beginning, and what it wants gone must go.</summary>
public sealed class BonusMode(RoundState round, LevelData level) : Mode(round)
{
    public override PlayMode Kind => PlayMode.Bonus;

    public LevelData Level => level;

    public LevelGoal Goal { get; } = new(round, level);

    public override bool IsCounted => false;

    public override bool Refills => false;

    public override bool IsWon => Goal.Left == 0;

    /// <summary>Pieces placed since the level was begun, for reports.</summary>
    public int Placed { get; private set; }

    public override IReadOnlyList<Shape>? NextPieces()
    {
        Placed = 0;
        return level.Shapes;
    }

    public override int Cover(int old, int code) => LevelGoal.Filler;

    public override void CountPlaced(Placement move) => Placed++;
}
