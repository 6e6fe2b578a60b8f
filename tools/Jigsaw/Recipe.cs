using System.Globalization;

namespace Patio.Jigsaw;

/// <summary>What somebody has decided about a jigsaw: a line of <c>pictures.txt</c>.</summary>
internal sealed record Recipe(string Picture, int Pieces, bool LacksCorners, bool HasTiles)
{
    private const int MiddleRow = Panel.Rows / 2;
    private const int MiddleColumn = Panel.Columns / 2;

    private static readonly UInt128 all = (UInt128.One << (Panel.Rows * Panel.Columns)) - 1;
    private static readonly UInt128 corners = Panel.Cell(0, 0) | Panel.Cell(0, Panel.Columns - 1) | Panel.Cell(Panel.Rows - 1, 0) | Panel.Cell(Panel.Rows - 1, Panel.Columns - 1);
    private static readonly UInt128 tiles = Panel.Cell(0, MiddleColumn) | Panel.Cell(MiddleRow, 0) | Panel.Cell(MiddleRow, Panel.Columns - 1) | Panel.Cell(Panel.Rows - 1, MiddleColumn);

    public UInt128 Holes => LacksCorners ? corners : 0;

    public UInt128 Tiles => HasTiles ? tiles : 0;

    /// <summary>What the pieces cover.</summary>
    public UInt128 Cells => all & ~Holes & ~Tiles;

    public static IEnumerable<Recipe> ReadAll()
    {
        using var text = new StreamReader(typeof(Recipe).Assembly.GetManifestResourceStream("pictures.txt")!);
        while (text.ReadLine() is { } line)
        {
            if (line.StartsWith('#') || line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var picture, var pieces, .. var marks]) continue;
            if (marks.Except(["corners", "tiles"]).FirstOrDefault() is { } unknown) throw new InvalidDataException($"pictures.txt, {picture}: there is no \"{unknown}\"");
            yield return new(picture, int.Parse(pieces, CultureInfo.InvariantCulture), marks.Contains("corners"), marks.Contains("tiles"));
        }
    }
}
