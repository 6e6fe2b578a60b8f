namespace Patio.Game;

/// <summary>
/// One step back in a classic round. What was before a placement is kept in the record until the next one, so it can be
/// brought back after a restart, too.
/// </summary>
public sealed class Undo(RoundState round, ScoreManager score, Tray tray)
{
    // Clears in a row and stars of the round before the placement, for which its record has no field.
    private const string streakBefore = "Undo.ContinuedClearCount";
    private const string starsBefore = "Undo.starGetCount";

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>Why nothing can be taken back now, as reports know it; none if something can.</summary>
    public string? Refusal => (High.RevokePlaceTag, High.revokeData, High.revocationTag) switch
    {
        (false, _, _) => "4",
        (_, { chessData: null } or { bottomBlock: null }, _) => "1",
        (_, _, true) => "3",
        _ => null,
    };

    /// <summary>A piece is about to be placed. Points that still wait belong to the moves before it.</summary>
    public void Save()
    {
        score.AddWaitingScore();
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(streakBefore), High.ContinuedClearCount);
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(starsBefore), High.starGetCount);
        High.revokeData = new()
        {
            chessData = (int[,])round.Board.Clone(),
            bottomBlock = [.. round.Tray],
            holdBottomBlock = [.. round.Hold],
            score = High.score,
            bestScore = High.bestScore,
            sumScore = High.sumScore,
            eliminateNumber = High.eliminateNumber,
            newHightScore = High.newHightScore,
            randomShowStarId = new(High.randomShowStarId),
            gatherStarCount = High.gatherStarCount,
        };
        round.Turns.Before();
        High.revocationTag = false;
        High.RevokePlaceTag = true;
    }

    /// <summary>Makes it as it was. Gives the cells that are different now, each with its new code.</summary>
    public IReadOnlyList<(int X, int Y, int Code)> Take()
    {
        var before = High.revokeData;
        round.Hooks.ClearHint();
        Note();
        (High.sumScore, High.eliminateNumber, High.newHightScore) = (before.sumScore, before.eliminateNumber, before.newHightScore);

        // Else the same move could fill a chest again and again.
        High.CurrProgressScore -= High.score - before.score;
        score.setBestScore(before.bestScore);
        score.setScore(before.score);

        var cells = TakeBoard(before.chessData!);
        High.randomShowStarId = new(before.randomShowStarId);
        High.gatherStarCount = before.gatherStarCount;
        round.Turns.Restore();

        // A tray that came after the move goes back with it, and must not be counted. One of its pieces may be held already.
        if (Pieces(round.Tray, round.Hold) >= Pieces(before.bottomBlock!, before.holdBottomBlock)) High.CreateBlockGroupStep--;
        before.bottomBlock!.CopyTo(round.Tray, 0);
        before.holdBottomBlock.CopyTo(round.Hold, 0);
        tray.Restore();
        tray.CountFitting();
        DataStorage.setHdata();
        DataStorage.setLdata();
        return cells;
    }

    /// <summary>What is told of the round at its end.</summary>
    private void Note()
    {
        // The story gets only stars that stay.
        var stars = StoredSettings.GetInt(RecordData.KeyOfBoard(starsBefore), High.starGetCount);
        High.getStarNum = Math.Max(High.getStarNum - High.starGetCount + stars, 0);
        High.ContinuedClearCount = StoredSettings.GetInt(RecordData.KeyOfBoard(streakBefore), High.ContinuedClearCount);
        High.starGetCount = stars;
        High.revocationTag = true;
        round.Low.clickRevokeSuccess++;
        round.Low.revokeScore = Append(round.Low.revokeScore, High.score);
        if (High.placedBlock is not [.., var last]) return;
        round.Low.revokeData = Append(round.Low.revokeData, last);
        High.placedBlock.RemoveAt(High.placedBlock.Count - 1);
    }

    private static int Pieces(string?[] tray, string?[] hold) => tray.Concat(hold).Count(static entry => !string.IsNullOrEmpty(entry));

    private static string Append(string? list, int number) => string.IsNullOrEmpty(list) ? $"{number}" : $"{list},{number}";

    private List<(int X, int Y, int Code)> TakeBoard(int[,] before)
    {
        List<(int, int, int)> cells = [];
        var board = round.Board;
        for (var x = 0; x < board.GetLength(0); x++)
        {
            for (var y = 0; y < board.GetLength(1); y++)
            {
                if (board[x, y] == before[x, y]) continue;
                board[x, y] = before[x, y];
                cells.Add((x, y, before[x, y]));
            }
        }

        return cells;
    }
}
