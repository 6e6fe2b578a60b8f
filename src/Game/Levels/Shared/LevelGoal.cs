using HotFixTag.Bonus;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// What a level wants: all its tiles cleared, or its flowers gathered. It is read off the board, so there is no counter that
/// could go wrong.
/// </summary>
/// <param name="mayStay">Where tiles must go, so many needn't.</param>
public sealed class LevelGoal(RoundState round, LevelData level, int mayStay = 0)
{
    /// <summary>What the player lays down himself. Nobody asks him to clear it.</summary>
    public const int Filler = (int)BlockType.Filler;

    private readonly int flowers = LevelCells.Read(level.blockIds).Count(static cell => IsFlower(cell.Code));

    public bool IsFlowers => level.type != 0;

    /// <summary>No level wants more flowers than it has.</summary>
    public int Count => IsFlowers ? Math.Min(level.sumblockCount, flowers) : level.blockIds.Count - mayStay;

    /// <summary>A level may have more flowers than it wants.</summary>
    public int Left => IsFlowers
        ? Math.Max(0, CountCells(IsFlower) - flowers + Count)
        : Math.Max(0, CountCells(IsMeant) - mayStay);

    public int MayStay => mayStay;

    /// <summary>What the player is told: with the tiles that may stay.</summary>
    public int Shown => IsFlowers ? Left : CountCells(IsMeant);

    /// <summary>A cell with this code is wanted.</summary>
    public bool IsMeant(int code) => IsFlowers ? IsFlower(code) : code is not 0 and not Filler;

    /// <summary>Open or under a lid.</summary>
    internal static bool IsFlower(int code) => code is (int)BlockType.Flower or (int)BlockType.SecondFlower;

    private int CountCells(Func<int, bool> isMeant) => round.Board.Cast<int>().Count(isMeant);
}
