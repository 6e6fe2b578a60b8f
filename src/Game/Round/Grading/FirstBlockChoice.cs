using System.Text.Json.Nodes;
using Patio.Game;

namespace Manager.AudiecneAbilityGradeStrategy;

/// <summary>How near the player's first moves come to the smoothest board that his first tray allows.</summary>
public sealed class FirstBlockChoice(RoundState round, JsonNode? factor) : AudienceAbilityBaseData(round, factor)
{
    private const int unknown = -1;

    /// <summary>Only here is the first piece looked for: an empty board is the same from all corners.</summary>
    private const int corner = 5;

    /// <summary>Notes the smoothest board, once, for who has no best score yet.</summary>
    public void SetTarget(IReadOnlyList<Shape> tray)
    {
        if (Finish || Round.Low.firstThreeBlockEdge != unknown || Round.High.bestScore > 0 || tray is not [var first, var second, var third]) return;
        Round.Low.firstThreeBlockEdge = FindSmoothest(Round.Board, first, second, third);
    }

    /// <summary>Looked at when a tray comes, so the first one is used up by then.</summary>
    public override void SetFinish()
    {
        if (!Finish && step_count < Round.High.placedBlock.Count) setScore();
    }

    protected override void setScore()
    {
        Finish = true;
        if (Round.Low.recordFirstBlockRange > unknown)
        {
            // It was known before the game was started anew, and the board has changed since.
            Score = Round.Low.recordFirstBlockRange;
            return;
        }

        GetRangeScore(Math.Abs(Edges.Inner(Round.Board) - Math.Max(unknown, Round.Low.firstThreeBlockEdge)));
        Round.Low.recordFirstBlockRange = Score;
    }

    /// <summary>
    /// Goes on with a piece only as long as its places get better: near enough to the best, and done before the tray has come to
    /// rest.
    /// </summary>
    private static int FindSmoothest(Board board, Shape first, Shape second, Shape third)
    {
        var best = int.MaxValue;
        foreach (var one in FirstPlaces(board, first))
        {
            var limit = int.MaxValue;
            foreach (var two in Placed(one, second))
            {
                var edge = Edges.Inner(two);
                if (edge >= limit) break;
                limit = edge;
                foreach (var three in Placed(two, third))
                {
                    edge = Edges.Inner(three);
                    if (edge >= best) break;
                    best = edge;
                }
            }
        }

        return best;
    }

    /// <summary>Half of the places in one corner, and the very last.</summary>
    private static IEnumerable<Board> FirstPlaces(Board board, Shape shape)
    {
        var all = Fits.Places(board, shape).Where(static place => place is { X: >= corner, Y: >= corner }).Select(place => board.With(shape.At(place.X, place.Y))).ToList();
        all.RemoveRange(all.Count / 2, all.Count / 2);
        return all;
    }

    private static IEnumerable<Board> Placed(Board board, Shape shape) => Fits.Places(board, shape).Select(place => board.With(shape.At(place.X, place.Y)));
}
