using System.Numerics;
using ZaroRivi.Block;

namespace Patio.Game;

// What rises from a clear: points, a wave, and words.
public sealed partial class ChessBlockManager
{
    /// <summary>
    /// Shows the word for a combo or a streak, at a place in the layer that lies over the screen; the points then come a second
    /// later. Who owns the words sets it.
    /// </summary>
    public Action<MoveResult, Vector2>? PlayPraiseWord { get; set; }

    /// <summary>Keeps words and points inside the bed, long words more than short ones.</summary>
    public Vector2 CalculatePosition(int lines, Vector2 position)
    {
        var bed = LayerManager.Instance.chessBoardLayer;
        var reach = bed.Size.X / 2 - (lines == 2 ? 130 : 300);
        return position with { X = Math.Clamp(position.X, bed.X - reach, bed.X + reach) };
    }

    private void ShowPraise(Placement move, MoveResult result)
    {
        var grid = Bed.Grid;
        var middle = move.Cells.Aggregate(Vector2.Zero, (sum, cell) => sum + grid.Centre(cell.X, cell.Y)) / move.Cells.Count;
        var place = LayerManager.Instance.chessBoardLayer.Position + middle;
        if (result.Lines.Count > 1) Burst.Show(AssetManager.Instance.GetWave(), place);
        if (result.Praise == Praise.None) return;

        place = CalculatePosition(result.Lines.Count, place);
        var hasWord = result.Praise != Praise.Score && PlayPraiseWord is not null;
        if (hasWord) PlayPraiseWord!(result, place);
        AddScore.Instance.show(place, result.ClearPoints, hasWord ? 1 : 0);
    }
}
