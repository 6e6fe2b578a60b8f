using System.Globalization;
using Patio.Engine;

namespace PuzzleGame;

/// <summary>
/// Makes the drawings that differ from picture to picture: bed and pieces in their shapes. How they look is told by
/// <c>content/jigsaw/bed.svg</c> and <c>piece.svg</c>, where {names} stand for what is put in here.
/// </summary>
public static class JigsawDrawings
{
    private const int Size = PuzzleChessManager.BlockSize;

    /// <summary>With so few pieces the picture under them is as clear as the bed's drawing has it, and with so many there is none.</summary>
    private const int ClearPieces = 6, BarePieces = 24;

    /// <summary>What was made for the latest picture, by its text: who comes back to it finds all painted.</summary>
    private static readonly Dictionary<string, Drawing> made = [];

    private static string? latest;

    /// <summary>The name by which other drawings link a picture.</summary>
    public static string PictureName(string picture) => $"../jigsaw/pictures/{picture}";

    /// <summary>A picture as small as the list shows it: thirty large ones would take seconds to paint.</summary>
    public static SceneObject SmallPicture(string picture) => Drawings.Load("jigsaw-small").Find(picture) ?? Drawings.Load(PictureName(picture));

    /// <summary>The key of the text that names a picture.</summary>
    public static string TitleOf(string picture) => "jigsaw_" + picture.Replace('-', '_');

    /// <summary>A piece around the middle of its box.</summary>
    public static SceneObject Piece(PuzzleGameData game, BlockGroupData piece)
    {
        var outline = new CellOutline(piece.Offsets.Select(offset => (piece.chessIndex.Row + offset.Row - piece.minY, piece.chessIndex.Column + offset.Column - piece.minX)));
        return Fill("piece", game, piece.minX, piece.minY, piece.maxX - piece.minX + 1, piece.maxY - piece.minY + 1, new()
        {
            ["shape"] = outline.Path(1.5f, 8),
            ["seam"] = outline.Path(0, 9),
            ["joints"] = outline.Joints(),
            ["glint-x"] = Text((piece.chessIndex.Column - piece.minX) * Size),
        });
    }

    /// <summary>The bed around the middle of the board, with the tiles that lie there from the start.</summary>
    public static SceneObject Bed(PuzzleGameData game)
    {
        var board = game.Board;
        var cells = board.NewChessData();
        var outline = new CellOutline(Where(board.IsSeen));
        return Fill("bed", game, 0, 0, board.Columns, board.Rows, new()
        {
            ["rim"] = outline.Path(-5, 16),
            ["lip"] = outline.Path(-3.5f, 15),
            ["floor"] = outline.Path(1, 12),
            ["joints"] = outline.Joints(),
            ["fade"] = Math.Clamp((game.blockGroups.Count - ClearPieces) / (float)(BarePieces - ClearPieces), 0, 1).ToString("0.##", CultureInfo.InvariantCulture),
            ["fixed"] = Uses("fixed", Where((row, column) => cells[row, column] == PuzzleChessManager.Fixed)),
            ["holes"] = Uses("hole", Where((row, column) => !board.IsSeen(row, column))),
        });

        IEnumerable<(int Row, int Column)> Where(Func<int, int, bool> wanted) =>
            from row in Enumerable.Range(0, board.Rows)
            from column in Enumerable.Range(0, board.Columns)
            where wanted(row, column)
            select (row, column);
    }

    private static string Uses(string shape, IEnumerable<(int Row, int Column)> cells) =>
        string.Concat(cells.Select(cell => $"<use href=\"#{shape}\" x=\"{Text(cell.Column * Size)}\" y=\"{Text(cell.Row * Size)}\"/>"));

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static SceneObject Fill(string name, PuzzleGameData game, int column, int row, int columns, int rows, Dictionary<string, string> values)
    {
        values["picture"] = PictureName(game.Picture) + ".svg";
        (values["left"], values["top"]) = (Text(-column * Size), Text(-row * Size));
        (values["picture-width"], values["picture-height"]) = (Text(game.Board.Columns * Size), Text(game.Board.Rows * Size));
        (values["width"], values["height"]) = (Text(columns * Size), Text(rows * Size));
        var text = ContentFiles.Get($"jigsaw/{name}.svg").ReadText();
        foreach (var (key, value) in values) text = text.Replace($"{{{key}}}", value, StringComparison.Ordinal);
        if (latest != game.Picture)
        {
            foreach (var old in made.Values) old.Release();
            made.Clear();
            latest = game.Picture;
        }

        if (!made.TryGetValue(text, out var drawing)) made[text] = drawing = Drawing.Read($"jigsaw/{name}.svg", new StringReader(text));
        return drawing.Template;
    }
}
