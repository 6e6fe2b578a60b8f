using HotFixTag.Bonus;
using Patio.Game;
using Patio.Game.Benchmarks;

namespace Patio.Levels;

/// <summary>A board that is the same on both sides, and the pieces that come to it, before anybody has decided how many gems to ask for.</summary>
internal sealed record DailyLevel(CellSet Tiles, CellSet Gems, IReadOnlyList<(Shape Shape, bool HasGem)> Pieces)
{
    /// <summary>Somebody who has placed so many has played for almost three minutes.</summary>
    public const int MostPieces = 48;

    private const int size = 10;
    private const int inTray = 3;

    /// <param name="tiles">How crowded the board is.</param>
    /// <param name="weights">How likely each shape is, by its id.</param>
    public static DailyLevel Make(Random random, int tiles, IReadOnlyDictionary<int, float> weights)
    {
        CellSet all = default;
        while (all.Count < tiles) all |= Even(random, Stroke(random));
        CellSet jewels = default;
        var count = random.Next(2, 7);
        while (jewels.Count < count) jewels |= Even(random, CellSet.Of(random.Next(size), random.Next(size)));
        var start = Clears.Sweep(new(Bed.Of(size), all | jewels)).Filled;
        List<(Shape, bool)> pieces = [];
        while (pieces.Count < MostPieces)
        {
            WeightedTray tray = new(weights, ShapeTable.Current, mostCells: 19, hasOneSquare: true, random);
            var gems = Enumerable.Range(0, inTray).OrderBy(_ => random.Next()).Take(random.Next(4) == 0 ? 2 : 1).ToArray();
            for (var place = 0; place < inTray; place++) pieces.Add((ShapeTable.Current.At(tray.Draw()!.Value - 1), gems.Contains(place)));
        }

        return new(start - jewels, start & jewels, pieces);
    }

    /// <summary>Lets somebody play it and tells how many pieces he had placed when each of the gems went.</summary>
    public List<int> Play(Hand hand, Random random)
    {
        Board board = new(Bed.Of(size), Tiles | Gems);
        var (gems, placed, next) = (Gems, 0, 0);
        List<int> gathered = [];
        List<TrayPiece> tray = [];
        while (next < Pieces.Count || tray.Count > 0)
        {
            if (tray.Count == 0)
            {
                for (var place = 0; place < inTray; place++) tray.Add(new(Pieces[next].Shape, Pieces[next++].HasGem ? DailyChallengeData.Gem : 1, place - 1));
            }

            if (hand.Choose(board, tray) is not { } move) break;
            tray.Remove(move.Piece);
            placed++;
            Spot spot = new(move.Piece.Shape, move.X, move.Y);
            if (move.Piece.Texture == DailyChallengeData.Gem)
            {
                var (x, y) = spot.Places.ElementAt(random.Next(spot.Shape.Count));
                gems |= CellSet.Of(x, y);
            }

            board = board.With(spot.Cells);
            var (columns, rows) = Clears.Full(board);
            var gone = columns | rows;
            for (var gem = (gems & gone).Count; gem > 0; gem--) gathered.Add(placed);
            (board, gems) = (board.Without(gone), gems - gone);
        }

        return gathered;
    }

    public DailyChallengeData Ask(int id, int gems) => new(
        id, [5, gems], [.. Tiles.Ascending.Select(Position), .. Gems.Ascending.Select(static cell => DailyChallengeData.Gem + Position(cell))],
        [.. Pieces.Select(static piece => piece.Shape.Id + (piece.HasGem ? DailyChallengeData.Gem : 0))]);

    private static int Position((int X, int Y) cell) => cell.X * 10 + cell.Y;

    private static CellSet Stroke(Random random)
    {
        var (x, y, length, isUpright) = (random.Next(size), random.Next(size), random.Next(1, 5), random.Next(2) == 0);
        CellSet cells = default;
        for (var step = 0; step < length; step++) cells |= CellSet.Of(Math.Min(isUpright ? x : x + step, size - 1), Math.Min(isUpright ? y + step : y, size - 1));
        return cells;
    }

    /// <summary>Adds their mirror picture on the other side, and now and then that above and below.</summary>
    private static CellSet Even(Random random, CellSet cells)
    {
        var both = cells | Pattern.Mirror(cells);
        return random.Next(3) == 0 ? both | Pattern.Turn(Pattern.Turn(both)) : both;
    }
}
