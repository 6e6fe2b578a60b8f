using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>Lets simple players try a level.</summary>
internal static class Tester
{
    private const int tries = 50;

    /// <summary>How often a player loses who takes what looks best now, 0 to 1.</summary>
    public static double Losses(BonusLevel level, Func<Random, Hand> player)
    {
        var lost = 0;
        for (var seed = 1; seed <= tries; seed++)
        {
            // Of two moves that look equally good he takes the one whose piece comes first: the tray may lie otherwise.
            var pieces = level.Shapes.Select(static (shape, place) => new TrayPiece(shape, 1, place - 1)).ToArray();
            new Random(seed).Shuffle(pieces);
            if (!Wins(level.Puzzle, [.. pieces], player(new(seed)))) lost++;
        }

        return (double)lost / tries;
    }

    /// <summary>How many of the first moves leave a way to solve it, 0 to 1.</summary>
    public static double WaysIn(BonusLevel level)
    {
        var (puzzle, all, good) = (level.Puzzle, 0, 0);
        PuzzleSearch search = new(level.Shapes, patience: 4000);
        for (var piece = 0; piece < level.Answer.Count; piece++)
        {
            var shape = level.Answer[piece].Shape;
            foreach (var (x, y) in shape.Fits(puzzle.Board).Ascending)
            {
                all++;
                if (search.Solve(puzzle.After(piece, shape.At(x, y))) is not null) good++;
            }
        }

        return (double)good / all;
    }

    private static bool Wins(Puzzle puzzle, List<TrayPiece> pieces, Hand hand)
    {
        while (!puzzle.IsSolved)
        {
            if (hand.Choose(puzzle.Board, pieces) is not { } move) return false;
            puzzle = puzzle.After(move.Piece.Position + 1, move.Piece.Shape.At(move.X, move.Y));
            pieces.Remove(move.Piece);
        }

        return true;
    }
}
