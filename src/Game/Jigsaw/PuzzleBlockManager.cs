using System.Globalization;
using System.Numerics;
using Patio.Game;
using static PuzzleGame.PuzzleChessManager;

namespace PuzzleGame;

/// <summary>What becomes of a piece that is let go.</summary>
public enum PuzzleDrop
{
    /// <summary>It goes back to where it was picked up.</summary>
    Refused,
    InTray,
    OnBoard,
}

/// <summary>
/// The rules of the jigsaw: where a piece may lie, which pieces make way for it, and when the picture is done. All of it
/// stands in the record, so that a picture can be left at any time.
/// </summary>
public sealed class PuzzleBlockManager
{
    private readonly PuzzleGameData game;
    private readonly RecordData.HighFrequencyData record;
    private readonly bool anyPlaceWins;
    private readonly SortedSet<int> tray;
    private readonly Dictionary<int, (int Row, int Column)> places = [];

    /// <summary>Goes on with what the record has of this jigsaw. If that belongs to another one, all pieces are in the tray.</summary>
    /// <param name="game">The jigsaw.</param>
    /// <param name="record">Holds what lies of it.</param>
    /// <param name="anyPlaceWins">It is done when the tray is empty. Otherwise each piece must lie where it belongs.</param>
    public PuzzleBlockManager(PuzzleGameData game, RecordData.HighFrequencyData record, bool anyPlaceWins = false)
    {
        (this.game, this.record, this.anyPlaceWins) = (game, record, anyPlaceWins);
        tray = [.. game.blockGroups.Keys];
        IsFresh = !Restore();
        if (!IsFresh)
        {
            // Also if the settings have begun to let any place win meanwhile: nobody has been told of a finished picture.
            if (tray.Count == 0) TakeUpWrong();
            return;
        }

        places.Clear();
        record.PuzzlePlaceGroupData.Clear();
        record.hintID.Clear();
        record.PuzzleChessData = game.Board.NewChessData();
    }

    /// <summary>The record had nothing of this jigsaw.</summary>
    public bool IsFresh { get; }

    /// <summary>The pieces that are not on the board, the lowest id first.</summary>
    public IReadOnlyCollection<int> Tray => tray;

    /// <summary>There is something to lose.</summary>
    public bool IsBegun => places.Count > 0;

    public bool IsDone => tray.Count == 0 && (anyPlaceWins || places.Keys.All(IsAtHome));

    private int[,] Cells => record.PuzzleChessData!;

    /// <summary>Where the anchor of a piece lies, or nowhere while it is in the tray.</summary>
    public (int Row, int Column)? ChessIndex(int id) => places.TryGetValue(id, out var place) ? place : null;

    /// <summary>A hint has laid it, so it stays there.</summary>
    public bool IsLocked(int id) => ChessIndex(id) is var (row, column) && Cells[row, column] == Hinted;

    /// <summary>Lets a piece go. Those that it covers are in the tray then.</summary>
    /// <param name="id">The piece.</param>
    /// <param name="anchor">Where its anchor is, from the middle of the board.</param>
    /// <param name="isOverTray">The hand is, however far a long piece still reaches over the board.</param>
    public PuzzleDrop CheckGroupCanPlace(int id, Vector2 anchor, bool isOverTray)
    {
        var (old, home) = (ChessIndex(id), game.blockGroups[id].chessIndex);
        if (CellFor(id, anchor) is { } cell && cell != old)
        {
            if (old is not null) TakeUp(id);
            AddBlockGroupToChess(id, cell, isHint: false);
            if (cell.Row != home.Row && cell.Column != home.Column) record.PuzzleWrongPlaceTimes++;
            return PuzzleDrop.OnBoard;
        }

        if (!isOverTray || old is null) return PuzzleDrop.Refused;
        TakeUp(id);
        return PuzzleDrop.InTray;
    }

    /// <summary>Where a piece would lie if it were let go there. Nowhere if it doesn't fit.</summary>
    public (int Row, int Column)? CellFor(int id, Vector2 anchor) =>
        game.Board.CellAt(anchor, game.blockGroups[id].chessIndex) is { } cell && MayLie(id, cell) ? cell : null;

    /// <summary>Lays a piece where it belongs, for good.</summary>
    public void HintAddBlockGroupToChess(int id)
    {
        AddBlockGroupToChess(id, game.blockGroups[id].chessIndex, isHint: true);
        record.hintID.Add(id);
    }

    /// <summary>The tray is empty, but the picture is muddled: what lies wrong goes back, so that the player sees it.</summary>
    /// <returns>Whether anything did.</returns>
    public bool TakeBackWrong()
    {
        if (tray.Count > 0 || IsDone) return false;
        TakeUpWrong();
        return true;
    }

    /// <summary>All pieces are in the tray again, those of hints too.</summary>
    public void ResumeGame()
    {
        foreach (var id in places.Keys.ToArray()) TakeUp(id);
        record.hintID.Clear();
    }

    private void TakeUpWrong()
    {
        foreach (var id in places.Keys.Where(id => !IsAtHome(id)).ToArray()) TakeUp(id);
    }

    private bool IsAtHome(int id) => places[id] == game.blockGroups[id].chessIndex;

    private bool MayLie(int id, (int Row, int Column) cell) =>
        CellsOf(id, cell).All(at => game.Board.Contains(at.Row, at.Column) && Cells[at.Row, at.Column] is >= Empty and < Fixed);

    private IEnumerable<(int Row, int Column)> CellsOf(int id, (int Row, int Column) anchor) =>
        game.blockGroups[id].Offsets.Select(offset => (anchor.Row + offset.Row, anchor.Column + offset.Column));

    private void AddBlockGroupToChess(int id, (int Row, int Column) cell, bool isHint)
    {
        foreach (var (row, column) in CellsOf(id, cell))
        {
            if (Cells[row, column] is > Empty and < Fixed and var covered) TakeUp(covered);
        }

        tray.Remove(id);
        Write(id, cell, Cells, isHint);

        // A full board and one piece alone fit together in no jigsaw: so the next one begins with an empty board.
        if (IsDone)
        {
            record.PuzzlePlaceGroupData.Clear();
            record.hintID.Clear();
        }

        record.PuzzlePlaceGroupData[id] = string.Create(CultureInfo.InvariantCulture, $"{cell.Row},{cell.Column}");
    }

    private void Write(int id, (int Row, int Column) cell, int[,] cells, bool isHint)
    {
        places[id] = cell;
        foreach (var (row, column) in CellsOf(id, cell)) cells[row, column] = isHint ? Hinted : id;
    }

    private void TakeUp(int id)
    {
        foreach (var (row, column) in CellsOf(id, places[id])) Cells[row, column] = Empty;
        places.Remove(id);
        record.PuzzlePlaceGroupData.Remove(id);
        tray.Add(id);
    }

    /// <summary>False if places and board in the record don't fit together, or not to this jigsaw.</summary>
    private bool Restore()
    {
        var cells = game.Board.NewChessData();
        foreach (var (id, text) in record.PuzzlePlaceGroupData)
        {
            if (!game.blockGroups.ContainsKey(id) || text.Split(',') is not [var first, var second] || !int.TryParse(first, out var row) || !int.TryParse(second, out var column)) return false;
            if (!CellsOf(id, (row, column)).All(at => game.Board.Contains(at.Row, at.Column) && cells[at.Row, at.Column] == Empty)) return false;
            Write(id, (row, column), cells, record.hintID.Contains(id));

            // The picture has been cut anew since. Nobody could move that piece to where it belongs now.
            if (record.hintID.Contains(id) && !IsAtHome(id)) return false;
        }

        if (record.PuzzleChessData is not { } saved || saved.GetLength(0) != game.Board.Rows || !saved.Cast<int>().SequenceEqual(cells.Cast<int>())) return false;
        tray.ExceptWith(places.Keys);
        return tray.Count > 0 || !places.Keys.All(IsAtHome);
    }
}
