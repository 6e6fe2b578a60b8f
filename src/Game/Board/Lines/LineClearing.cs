using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// Clears full lines from a board: plain cells go, special ones count down, stay or lose their cover. Who collects
/// something hears of each cell through the score.
/// </summary>
public sealed class LineClearing(ScoreManager score, IReadOnlyDictionary<int, BlockTypeData> kinds)
{
    /// <summary>Clears that a cell can still take. The record doesn't keep them: after a restart such a cell is whole again.</summary>
    private readonly Dictionary<(int X, int Y), int> left = [];

    private int stars;

    /// <summary>Says how many clears a cell takes; without it a tree has three apples.</summary>
    public void SetCount(int x, int y, int clears) => left[(x, y)] = clears;

    /// <summary>A cell of that kind begins under a cover, which goes first.</summary>
    public static bool HasCover(int code) => code is (int)BlockType.SecondClear or (int)BlockType.SecondFlower;

    /// <summary>A letter box never goes, and a tree only with its last apple: a level with few pieces can't count on that.</summary>
    public static bool Stays(int code) => code is (int)BlockType.LetterBox or (int)BlockType.Tree;

    /// <summary>It still has its cover. A flower keeps its code without it.</summary>
    public bool IsCovered(int x, int y, int code) => code == (int)BlockType.SecondClear || (code == (int)BlockType.SecondFlower && left.GetValueOrDefault((x, y), 2) > 1);

    /// <summary>To be called with every new board.</summary>
    public void ForgetCounts() => left.Clear();

    public IReadOnlyList<ClearedCell> Clear(int[,] board, IReadOnlyList<int> lines)
    {
        List<ClearedCell> cells = [];
        foreach (var line in lines.Reverse())
        {
            var index = -1;
            foreach (var (x, y) in FullLines.Cells(line, board.GetLength(0)))
            {
                index++;

                // Another line has taken it already.
                if (board[x, y] is not (not 0 and var code)) continue;
                var stays = Hit(board, x, y, code);
                score.AddClearCount(1);
                cells.Add(new(x, y, line, index, code, stays));
            }
        }

        return cells;
    }

    /// <summary>The stars that were cleared since the last call.</summary>
    public int TakeStars()
    {
        var taken = stars;
        stars = 0;
        return taken;
    }

    private bool Hit(int[,] board, int x, int y, int code)
    {
        if (code == (int)BlockType.SecondClear)
        {
            board[x, y] = (int)BlockType.Normal;
            return true;
        }

        var type = kinds.GetValueOrDefault(code)?.DestoyType ?? EliminateType.Normal;
        if (type == EliminateType.DontDestroy || (type is EliminateType.Count or EliminateType.Gather && CountDown(x, y, code) > 0))
        {
            if (type != EliminateType.Count) score.SetCollectionEvent(code);
            return true;
        }

        score.SetCollectionEvent(code);
        if (code == (int)BlockType.Star) stars++;
        left.Remove((x, y));
        board[x, y] = 0;
        return false;
    }

    private int CountDown(int x, int y, int code) => left[(x, y)] = left.GetValueOrDefault((x, y), code == (int)BlockType.Tree ? 3 : 2) - 1;
}
