using HotFixTag.EventSystem;
using Manager;

namespace Patio.Game;

/// <summary>
/// What a move does, in the order in which everybody hears of it. The hand drops a piece: <see cref="Accept"/>. A frame
/// later its cells have landed: <see cref="Resolve"/>. The scene only shows what comes back.
/// </summary>
public sealed class MoveRules(RoundState round, Tray tray, ScoreManager score, LineClearing clearing, StreakManager streak)
{
    private readonly PlacementCounts placements = new(round);
    private readonly ClearCounts clears = new(round);

    private RecordData.HighFrequencyData High => round.High;

    private bool IsCounted => !round.IsTutorial && round.Mode.IsCounted;

    /// <summary>False when a lesson wants the piece elsewhere: it goes back to its slot, and nothing has happened.</summary>
    public bool Accept(Placement move)
    {
        EventCenter.Broadcast(EventId.Place_block_in_board);
        if (!round.Hooks.LessonAllows(move)) return false;
        if (!round.IsTutorial) placements.Count(move);

        if (move.Quarters > 0) round.Hooks.ChargeTurn(move);
        round.Mode.Unload(move.Position);
        High.firstRoundStart |= High.gameOverCount == 2;
        High.secondRoundStart |= High.gameOverCount == 3;
        if (round.GreyIds.Remove(move.Id) && round.Mode.IsCounted) placements.CountRescued();
        return true;
    }

    /// <summary>
    /// Writes the piece into the board, clears, scores, lets the tray go on and praises. The tray is settled inside the
    /// move, so that who hears of the placed piece finds the next tray already.
    /// </summary>
    public MoveResult Resolve(Placement move)
    {
        if (tray.Held == move.Piece) tray.ReleaseHeld();
        EventCenter.Broadcast(EventId.DifficultPutBlockGroup, move.Id, move.X, move.Y);
        var board = round.Board;
        Write(move, board);
        var lines = FullLines.Through(board, [.. move.Cells.Select(cell => (cell.X, cell.Y))], round.Mode.InnerLines);
        var cleared = clearing.Clear(board, lines);
        var stars = clearing.TakeStars();
        if (lines.Count > 0 && !round.IsTutorial) clears.Gathered(lines.Count, stars);

        if (lines.Count > 0) CountClear(lines);
        else streak.UnClearBlock();

        var points = round.IsTutorial ? PointsOf(move, lines.Count) : AddScore(move, lines.Count);
        tray.Remove(move.Piece);
        round.Hooks.TellScored();
        var praise = round.IsTutorial ? ClearCounts.PraiseInLesson(lines.Count) : IsCounted ? clears.PraiseFor(lines.Count) : Praise.None;
        clears.CountStars(stars);
        round.Hooks.TellStarsCleared(stars);
        DataStorage.setHdata();
        EventCenter.Broadcast(EventId.PutBlockGroup, move.Id, move.X, move.Y);
        EventCenter.Broadcast(EventId.PlacedBlockGroup);
        return new(lines, cleared, High.ContinuedClearCount, points, praise);
    }

    private void Write(Placement move, int[,] board)
    {
        foreach (var (x, y, code) in move.Cells) board[x, y] = round.Mode.Cover(board[x, y], code);
    }

    /// <summary>The streak grows before anything else looks at it: score, sounds and praise use its new length.</summary>
    private void CountClear(List<int> lines)
    {
        if (!round.IsTutorial)
        {
            High.ClearFlag = true;
            if (High.FirstEliminateBlock == 0) High.FirstEliminateBlock = High.placedBlock.Count;
        }

        if (round.Mode.HasStreaks && !round.IsTutorial)
        {
            High.ContinuedClearCount++;
            streak.ClearBlock();
        }

        if (IsCounted)
        {
            clears.Count(lines.Count);
            High.sprite9EliminateNumber += lines.Count(FullLines.IsBox);
        }

        EventCenter.Broadcast(EventId.ContinuousClear, High.ContinuedClearCount);
        EventCenter.Broadcast(EventId.ClearCount, lines.Count);
    }

    /// <summary>What a clear in a lesson would bring: it is shown, and counts nowhere.</summary>
    private int PointsOf(Placement move, int lines) => lines > 0 ? score.GetStepScore(move.Cells.Count, lines) - move.Cells.Count : 0;

    /// <summary>
    /// The cells count at once, the lines a little later; levels add both together. Gives the points that the praise names.
    /// </summary>
    private int AddScore(Placement move, int lines)
    {
        var cells = move.Cells.Count;
        High.specialScore += score.SetOldScore(cells, lines);
        var points = score.GetStepScore(cells, lines);
        var later = lines > 0 && round.Mode.Scoring == Scoring.Round ? points - cells : 0;
        score.addScore(points - later);
        score.AddClearScore(later);
        return lines > 0 ? points - cells : points;
    }
}
