using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>The cells that a level starts with, each written as kind × 100 + column × 10 + row.</summary>
public static class LevelCells
{
    public static IEnumerable<(int X, int Y, int Code)> Read(IEnumerable<int> levelCodes) =>
        levelCodes.Select(code => (code % 100 / 10, code % 10, code < 100 ? (int)BlockType.Normal : 100 + code / 100));
}
