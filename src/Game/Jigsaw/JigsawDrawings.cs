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

    /// <summary>Paints the picture on another thread, for somebody who may soon want it.</summary>
    /// <param name="level">The jigsaw.</param>
    /// <param name="zoom">How much larger than itself it will be seen.</param>
    public static void Prepare(int level, float zoom = 1)
    {
        var data = PuzzleLevelDataManager.Instance.Get(level);
        if (!data.IsPattern) Drawings.Paint(PictureName(data.picture), Stage.Current.PixelScale, zoom);
    }

    /// <summary>Puts a picture there as small as the list shows it: thirty large ones would take seconds to paint.</summary>
    public static SceneObject SmallPicture(PuzzleLevelData level, SceneObject parent) =>
        Drawings.Load("jigsaw-small").Find(level.picture)?.Copy(parent) ?? Whole(level, parent);

    /// <summary>Puts there what the finished jigsaw shows: its picture, or a bed full of tiles.</summary>
    /// <param name="level">The jigsaw.</param>
    /// <param name="parent">What it is put into.</param>
    /// <param name="laid">The board as the record has it, with the tiles that hints have laid. Without it all pieces lie where they belong.</param>
    public static SceneObject Whole(PuzzleLevelData level, SceneObject parent, int[,]? laid = null)
    {
        if (!level.IsPattern) return Drawings.Load(PictureName(level.picture)).Copy(parent);

        // One piece of all that the player has laid, and one of what came from hints.
        const int byHand = 1, byHint = 2;
        var cells = level.levelData.Select((row, y) => row.Select((cell, x) => (laid?[y, x] ?? cell) switch
        {
            PuzzleChessManager.Hinted when laid is not null => byHint,
            > PuzzleChessManager.Empty and < PuzzleChessManager.Fixed => byHand,
            var other => other,
        }).ToArray()).ToArray();
        var game = new PuzzleGameData(level with { levelData = cells });
        var bed = Bed(game).Copy(parent);
        foreach (var part in game.blockGroups.Values)
        {
            var tiles = Piece(game, part).Copy(bed);
            tiles.Position = (game.Board.Centre(part.minY, part.minX) + game.Board.Centre(part.maxY, part.maxX)) / 2;
            tiles.Find("shadow")!.Active = tiles.Find("side")!.Active = false;
            tiles.Find("seam")!.Active = part.id == byHint;
        }

        return bed;
    }

    /// <summary>The key of the text that names a picture.</summary>
    public static string TitleOf(string picture) => "jigsaw_" + picture.Replace('-', '_');

    /// <summary>A piece around the middle of its box.</summary>
    public static SceneObject Piece(PuzzleGameData game, BlockGroupData piece)
    {
        var cells = piece.Offsets.Select(offset => (piece.chessIndex.Row + offset.Row - piece.minY, piece.chessIndex.Column + offset.Column - piece.minX));
        var outline = new CellOutline(cells);
        return Fill("piece", game, piece.maxX - piece.minX + 1, piece.maxY - piece.minY + 1, new()
        {
            ["shape"] = outline.Path(1.5f, 8),
            ["seam"] = outline.Path(0, 9),
            ["joints"] = outline.Joints(),
            ["glint-x"] = Text((piece.chessIndex.Column - piece.minX) * Size),
            ["image"] = game.Level.IsPattern ? $"<g id=\"image\">{Uses("tile", cells)}</g>" : Image("image", game, piece.minX, piece.minY),
        });
    }

    /// <summary>The bed around the middle of the board, with the tiles that lie there from the start.</summary>
    public static SceneObject Bed(PuzzleGameData game)
    {
        var board = game.Board;
        var cells = board.NewChessData();
        var outline = new CellOutline(Where(board.IsSeen));
        return Fill("bed", game, board.Columns, board.Rows, new()
        {
            ["image"] = game.Level.IsPattern ? "" : Image("underdrawing-image", game, 0, 0),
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

    private static string Image(string id, PuzzleGameData game, int column, int row) =>
        $"<image id=\"{id}\" href=\"{PictureName(game.Level.picture)}.svg\" x=\"{Text(-column * Size)}\" y=\"{Text(-row * Size)}\" width=\"{Text(game.Board.Columns * Size)}\" height=\"{Text(game.Board.Rows * Size)}\"/>";

    private static SceneObject Fill(string name, PuzzleGameData game, int columns, int rows, Dictionary<string, string> values)
    {
        (values["width"], values["height"]) = (Text(columns * Size), Text(rows * Size));
        var text = ContentFiles.Get($"jigsaw/{name}.svg").ReadText();
        foreach (var (key, value) in values) text = text.Replace($"{{{key}}}", value, StringComparison.Ordinal);

        // Tiles are quickly painted, and lists show some while a picture is on the table.
        if (game.Level.IsPattern) return Drawing.Read($"jigsaw/{name}.svg", new StringReader(text)).Template;
        if (latest != game.Level.picture)
        {
            foreach (var old in made.Values) old.Release();
            made.Clear();
            latest = game.Level.picture;
        }

        if (!made.TryGetValue(text, out var drawing)) made[text] = drawing = Drawing.Read($"jigsaw/{name}.svg", new StringReader(text));
        return drawing.Template;
    }
}
