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

    private readonly int there = LevelCells.Read(level.blockIds).Count(cell => IsMeant(level, cell.Code));

    public bool IsFlowers => level.type != 0;

    /// <summary>No level wants more flowers than it has.</summary>
    public int Count => IsFlowers ? Math.Min(level.sumblockCount, there) : there - mayStay;

    /// <summary>A level may have more flowers than it wants.</summary>
    public int Left => Math.Max(0, CountCells(IsMeant) - there + Count);

    public int MayStay => mayStay;

    /// <summary>What the player is told: with the tiles that may stay.</summary>
    public int Shown => IsFlowers ? Left : CountCells(IsMeant);

    /// <summary>A cell with this code is wanted.</summary>
    public bool IsMeant(int code) => IsMeant(level, code);

    /// <summary>Flowers count open or under a lid. Among tiles, what no clear takes away needn't go.</summary>
    internal static bool IsMeant(LevelData level, int code) => level.type != 0
        ? code is (int)BlockType.Flower or (int)BlockType.SecondFlower
        : code is not 0 and not Filler && !LineClearing.Stays(code);

    private int CountCells(Func<int, bool> isMeant) => round.Board.Cast<int>().Count(isMeant);
}
