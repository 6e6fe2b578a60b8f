/*
 * Turns the lines of the embedded pictures.txt into recipes, and derives from their marks which
 * cells are holes, which hold fixed tiles and which are left for the pieces.
 */
using System.Globalization;

namespace Patio.Jigsaw;

/// <summary>What somebody has decided about a jigsaw: a line of <c>pictures.txt</c>.</summary>
internal sealed record Recipe(string Picture, int Pieces, Panel Panel, bool LacksCorners, bool HasTiles)
{
    private int LastRow => Panel.Rows - 1;

    private int LastColumn => Panel.Columns - 1;

    public UInt128 Holes => LacksCorners ? Panel.Cell(0, 0) | Panel.Cell(0, LastColumn) | Panel.Cell(LastRow, 0) | Panel.Cell(LastRow, LastColumn) : 0;

    /// <summary>
    /// The middle of each side, rounded down: column 4 of 9, but column 2 of 6, just left of the
    /// centre.
    /// </summary>
    public UInt128 Tiles => HasTiles ? Panel.Cell(0, LastColumn / 2) | Panel.Cell(LastRow / 2, 0) | Panel.Cell(LastRow / 2, LastColumn) | Panel.Cell(LastRow, LastColumn / 2) : 0;

    /// <summary>What the pieces cover.</summary>
    public UInt128 Cells => Panel.All & ~Holes & ~Tiles;

    /// <summary>
    /// Compares references, which works because ReadAll hands out the one shared Small panel.
    /// </summary>
    public bool IsOfStory => Panel == Panel.Small;

    public static IEnumerable<Recipe> ReadAll()
    {
        using var text = new StreamReader(typeof(Recipe).Assembly.GetManifestResourceStream("pictures.txt")!);
        while (text.ReadLine() is { } line)
        {
            // Blank lines and those with a single word are skipped without an error, too.
            if (line.StartsWith('#') || line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var picture, var pieces, .. var marks]) continue;
            if (marks.Except(["corners", "tiles", "story"]).FirstOrDefault() is { } unknown) throw new InvalidDataException($"pictures.txt, {picture}: there is no \"{unknown}\"");
            yield return new(picture, int.Parse(pieces, CultureInfo.InvariantCulture), marks.Contains("story") ? Panel.Small : Panel.Large, marks.Contains("corners"), marks.Contains("tiles"));
        }
    }
}
