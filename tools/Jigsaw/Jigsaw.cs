using System.Text.Json;

namespace Patio.Jigsaw;

/// <summary>A picture cut into pieces that each show something.</summary>
internal sealed class Jigsaw
{
    /// <summary>How much of one busy cell a piece should show at least.</summary>
    private const float WantedDetail = 0.5f;

    /// <summary>Small pieces of a wide sky can't show as much. After each cut that can't be mended a little less will do.</summary>
    private const float Patience = 0.95f;

    /// <summary>Mending one fault can bring another. After so many the picture is cut anew.</summary>
    private const int MostRepairs = 100;

    private readonly Recipe recipe;
    private readonly Panel panel;
    private readonly float[] detail;
    private readonly Random random;
    private readonly UInt128[] pieces;

    public Jigsaw(Recipe recipe, PaintedPicture picture)
    {
        (this.recipe, panel) = (recipe, recipe.Panel);
        detail = [.. Enumerable.Range(0, panel.Rows * panel.Columns).Select(picture.Detail)];

        // By its name, so that a new picture leaves all others as they are.
        random = new(recipe.Picture.Aggregate(recipe.Pieces, static (seed, letter) => unchecked(31 * seed + letter)));
        var leastDetail = WantedDetail;
        pieces = Cutter.Cut(random, panel, recipe.Cells, recipe.Pieces);
        while (!Repair(leastDetail))
        {
            leastDetail *= Patience;
            pieces = Cutter.Cut(random, panel, recipe.Cells, recipe.Pieces);
        }

        // The tray shows them by their numbers, which must not tell where they belong.
        random.Shuffle(pieces);
    }

    /// <summary>A line of the level file.</summary>
    public string ToJson(int id)
    {
        var rows = Enumerable.Range(0, panel.Rows).Select(row => Enumerable.Range(0, panel.Columns).Select(column => ValueOf(panel.Cell(row, column))));
        return JsonSerializer.Serialize(new { levelId = id, picture = recipe.Picture, levelData = rows });
    }

    private int ValueOf(UInt128 cell) =>
        (recipe.Holes & cell) != 0 ? Panel.Hole :
        (recipe.Tiles & cell) != 0 ? Panel.FixedTile :
        Array.FindIndex(pieces, piece => (piece & cell) != 0) + 1;

    private bool Repair(float leastDetail)
    {
        for (var repairs = 0; repairs < MostRepairs; repairs++)
        {
            var wrong = Array.FindAll(pieces, piece => Panel.CellsOf(piece).Sum(cell => detail[cell]) < leastDetail);
            if (wrong.Length == 0) return true;
            if (wrong.Length == pieces.Length || !CutAnew(wrong)) return false;
        }

        return false;
    }

    /// <summary>Cuts some pieces anew, together with two beside them: alone they may have no other way.</summary>
    private bool CutAnew(UInt128[] wrong)
    {
        var around = wrong.Aggregate(UInt128.Zero, (all, piece) => all | panel.Around(piece));
        var beside = Array.FindAll(pieces, piece => (piece & around) != 0 && !wrong.Contains(piece));
        random.Shuffle(beside);
        UInt128[] old = [.. wrong, .. beside.Take(2)];
        if (Cutter.TryCut(random, panel, old.Aggregate(static (all, piece) => all | piece), old.Length) is not { } cut) return false;
        for (var index = 0; index < old.Length; index++) pieces[Array.IndexOf(pieces, old[index])] = cut[index];
        return true;
    }
}
