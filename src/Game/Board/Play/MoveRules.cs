using HotFixTag.EventSystem;
using Manager;

namespace Patio.Game;

/// <summary>
/// What a move does, in the order in which everybody hears of it. The hand drops a piece: <see cref="Accept"/>. A frame
/// later its cells have landed: <see cref="Resolve"/>. The scene only shows what comes back.
/// </summary>
public sealed class MoveRules(RoundState round, ScoreManager score, LineClearing clearing, StreakManager streak, RoundHooks hooks)
{
    /// <summary>What a player adds to the board of a bonus level; its goals don't count it.</summary>
    private const int bonusFiller = 1000;

    private readonly PlacementCounts placements = new(round, hooks);
    private readonly ClearCounts clears = new(round, hooks);

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>False when the tutorial wants the piece elsewhere: it goes back to its slot, and nothing has happened.</summary>
    public bool Accept(Placement move)
    {
        EventCenter.Broadcast(EventId.Place_block_in_board);
        if (!round.IsTutorial) placements.Count(move);
        else if (!hooks.LessonAllows(move)) return false;

        if (move.Quarters > 0) hooks.ChargeTurn(move);
        if (round.Mode == PlayMode.Journey) High.journeyRandomShowCollectionId.Remove(move.Position);
        else High.randomShowStarId.Remove(move.Position);
        High.firstRoundStart |= High.gameOverCount == 2;
        High.secondRoundStart |= High.gameOverCount == 3;
        if (round.GreyIds.Remove(move.Id)) placements.CountRescued();
        return true;
    }

    /// <summary>
    /// Writes the piece into the board, clears, scores, lets the tray go on and praises. The tray is settled inside the
    /// move, so that who hears of the placed piece finds the next tray already.
    /// </summary>
    public MoveResult Resolve(Placement move, Action settleTray)
    {
        EventCenter.Broadcast(EventId.DifficultPutBlockGroup, move.Id, move.X, move.Y);
        var board = round.Board;
        Write(move, board);
        var lines = FullLines.Through(board, [.. move.Cells.Select(cell => (cell.X, cell.Y))]);
        var cleared = clearing.Clear(board, lines);
        var stars = clearing.TakeStars();
        if (lines.Count > 0) clears.Gathered(lines.Count, stars);

        score.ComboCount = lines.Count;
        if (lines.Count > 0) CountClear(lines.Count);
        else streak.UnClearBlock();

        var points = round.IsTutorial ? 0 : AddScore(move, lines.Count);
        settleTray();
        hooks.MoveScored();
        var praise = round.IsTutorial || round.Mode == PlayMode.Bonus ? Praise.None : clears.PraiseFor(lines.Count);
        clears.CountStars(stars);
        if (stars > 0) hooks.StarsCleared(stars);
        DataStorage.setHdata();
        EventCenter.Broadcast(EventId.PutBlockGroup, move.Id, move.X, move.Y);
        EventCenter.Broadcast(EventId.PlacedBlockGroup);
        return new(lines, cleared, High.ContinuedClearCount, points, praise);
    }

    /// <summary>A cell that is filled already keeps what it holds, except in levels, which write over it.</summary>
    private void Write(Placement move, int[,] board)
    {
        foreach (var (x, y, code) in move.Cells)
        {
            if (round.Mode == PlayMode.Bonus) board[x, y] = bonusFiller;
            else if (round.Mode == PlayMode.Daily || board[x, y] == 0) board[x, y] = code;
        }
    }

    /// <summary>The streak grows before anything else looks at it: score, sounds and praise use its new length.</summary>
    private void CountClear(int lines)
    {
        if (round.Mode == PlayMode.Journey) High.ClearFlag_Journey = true;
        if (round.Mode == PlayMode.Classic) High.ClearFlag = true;
        if (High.FirstEliminateBlock == 0) High.FirstEliminateBlock = High.placedBlock.Count;

        var streakCounts = round.Mode == PlayMode.Classic || (round.Mode == PlayMode.Journey && hooks.JourneyHasEffects());
        if (streakCounts && !round.IsTutorial)
        {
            High.ContinuedClearCount++;
            streak.ClearBlock();
        }

        if (!round.IsTutorial && round.Mode != PlayMode.Bonus) clears.Count(lines);
        EventCenter.Broadcast(EventId.ContinuousClear, High.ContinuedClearCount);
        EventCenter.Broadcast(EventId.ClearCount, lines);
    }

    /// <summary>
    /// The cells count at once, the lines a little later; Journey adds both together. Gives the points that the praise names.
    /// </summary>
    private int AddScore(Placement move, int lines)
    {
        var cells = move.Cells.Count;
        High.specialScore += score.SetOldScore(cells, lines);
        var points = score.GetStepScore(cells, lines);
        var later = lines > 0 && round.Mode != PlayMode.Journey ? points - cells : 0;
        score.addScore(points - later, move.X, move.Y, 0);
        score.AddClearScore(later);
        return lines > 0 ? points - cells : points;
    }
}
