using System.Text.Json.Nodes;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>
/// Special levels of three stages, one harder than the other. Each stage has more pieces than the tray shows, so one has to begin
/// without knowing all of them.
/// </summary>
internal static class StageLevels
{
    private const int levels = 4;
    private const int tries = 20;

    /// <summary>Pieces of a stage, tiles that may stay, and the share of stages that the greedy player and the one who looks ahead get through.</summary>
    private static readonly (int Pieces, int MayStay, (double, double) Greedy, (double, double) LookAhead)[] stages =
        [(5, 6, (0.7, 1), (0.7, 1)), (5, 4, (0, 0.3), (0.7, 1)), (6, 2, (0, 0.1), (0.3, 1))];

    public static JsonArray Make()
    {
        var shapes = ShapeTable.Current.All.Where(static shape => shape.Count is >= 2 and <= 6).ToArray();
        Random random = new(8);
        JsonArray all = [];
        while (all.Count < levels * stages.Length)
        {
            var stage = stages[all.Count % stages.Length];
            if (BonusLevel.Make(random, shapes, stage.Pieces, hasFlowers: false) is not { } level) continue;
            var start = level.Tiles | BonusLevel.Scatter(random, Bed.Of(10).Cells - level.Whole, stage.MayStay / 2);
            var order = Deal(random, level);
            if (Solve(start, level.Answer) > stage.MayStay) continue;
            if (!IsWithin(Wins(Hand.Greedy), stage.Greedy) || !IsWithin(Wins(Hand.LookAhead), stage.LookAhead)) continue;
            all.Add(new JsonObject
            {
                ["id"] = all.Count + 1,
                ["blockIds"] = new JsonArray([.. start.Ascending.Select(static cell => (JsonNode)(cell.X * 10 + cell.Y))]),
                ["blockGroupIds"] = new JsonArray([.. order.Select(static shape => (JsonNode)shape.Id)]),
                ["answer"] = BonusLevels.Write(level.Answer),
                ["blockCount"] = stage.MayStay,
            });

            double Wins(Func<Random, Hand> player) => Enumerable.Range(1, tries).Count(seed => Play(start, order, player(new(seed))) <= stage.MayStay) / (double)tries;
        }

        return all;
    }

    private static bool IsWithin(double wins, (double Least, double Most) range) => range.Least <= wins && wins <= range.Most;

    /// <summary>An order in which each piece is seen by the time that the solution wants it.</summary>
    private static Shape[] Deal(Random random, BonusLevel level)
    {
        var order = level.Shapes.ToArray();
        do random.Shuffle(order);
        while (level.Shapes.Index().Any(piece => Array.IndexOf(order, piece.Item) >= piece.Index + SpecialStage.InTray));
        return order;
    }

    private static int Solve(CellSet start, IEnumerable<Spot> answer) =>
        answer.Aggregate(new Board(Bed.Of(10), start), static (board, spot) => Clears.Sweep(board.With(spot.Cells))).Filled.Count;

    /// <summary>How many tiles are left when somebody has placed all pieces; all too many for who can't.</summary>
    private static int Play(CellSet start, Shape[] order, Hand hand)
    {
        var (board, next) = (new Board(Bed.Of(10), start), SpecialStage.InTray);
        var tray = order.Take(next).Select(static (shape, place) => new TrayPiece(shape, 1, place - 1)).ToList();
        while (hand.Choose(board, tray) is { } move)
        {
            board = Clears.Sweep(board.With(move.Piece.Shape.At(move.X, move.Y)));
            tray.Remove(move.Piece);
            if (next < order.Length) tray.Add(new(order[next++], 1, tray.Count - 1));
        }

        return tray.Count == 0 ? board.Filled.Count : int.MaxValue;
    }
}
