namespace Patio.Game;

/// <summary>
/// The second chance of a round in which nothing fits. It frees the most crowded square of the board, or brings the pieces that
/// clear the most.
/// </summary>
public sealed class Rescue(RoundState round, ShapeTable shapes, Tray tray, Random random)
{
    /// <summary>Cells in a row of the square.</summary>
    public const int Square = 4;

    /// <summary>The number of the first tray after it.</summary>
    private const string nextTray = "Rescue.NextTray";

    private const int filler = 16;
    private const int glazes = 8;

    private RecordData.HighFrequencyData High => round.High;

    private RecordData.LowFrequencyData Low => round.Low;

    /// <summary>It has just saved the round: the player still has the tray of before, or the first one after it.</summary>
    public static bool IsFresh(RoundState round) =>
        round.Low.secondChanceShowSuccess && round.High.CreateBlockGroupStep <= StoredSettings.GetInt(RecordData.KeyOfBoard(nextTray));

    /// <summary>The lower left cell of the square with the most filled cells; of equal ones the first, column by column.</summary>
    public static (int X, int Y) CrowdedSquare(int[,] board)
    {
        var (best, most) = ((0, 0), 0);
        for (var x = 0; x <= board.GetLength(0) - Square; x++)
        {
            for (var y = 0; y <= board.GetLength(1) - Square; y++)
            {
                var filled = Cells(x, y).Count(cell => board[cell.X, cell.Y] != 0);
                if (filled > most) (best, most) = ((x, y), filled);
            }
        }

        return best;
    }

    public static IEnumerable<(int X, int Y)> Cells(int left, int lower) =>
        from x in Enumerable.Range(left, Square) from y in Enumerable.Range(lower, Square) select (x, y);

    /// <summary>Gives the cells that are free now.</summary>
    public IReadOnlyList<(int X, int Y)> FreeSquare()
    {
        var (left, lower) = CrowdedSquare(round.Board);
        (int X, int Y)[] freed = [.. Cells(left, lower).Where(cell => round.Board[cell.X, cell.Y] != 0)];
        foreach (var (x, y) in freed) round.Board[x, y] = 0;
        GoOn(hasOldPieces: true);
        return freed;
    }

    /// <summary>The three shapes that would clear the most lines take the place of the tray.</summary>
    public void BringPieces()
    {
        Board board = round.Board;
        var best = shapes.All
            .Where(shape => Fits.Anywhere(round.Board, shape))
            .OrderByDescending(shape => Clears.Best(board, shape)?.Lines ?? 0)
            .Take(3).Select(static shape => shape.Id).ToList();
        while (best.Count < 3) best.Add(filler);
        for (var slot = 0; slot < best.Count; slot++) round.Tray[slot] = new TrayEntry(best[slot], random.Next(1, glazes + 1), slot - 1).ToString();
        tray.Restore();
        GoOn(hasOldPieces: false);
    }

    /// <summary>The round is on again. An undo would bring back what it was saved from.</summary>
    private void GoOn(bool hasOldPieces)
    {
        (Low.gameState, Low.secondChanceShowSuccess, Low.rewardVideoResult) = (RoundStage.Playing, true, true);
        High.RevokePlaceTag = false;
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(nextTray), High.CreateBlockGroupStep + 1);
        if (tray.CountFitting() == 0) tray.Deal();
        else if (hasOldPieces) tray.Repair();
        tray.GoOn();
        DataStorage.setHdata();
        DataStorage.setLdata();
    }
}
