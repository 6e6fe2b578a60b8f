using System.Numerics;
using static Patio.Game.EffectManager;

namespace Patio.Game;

// What rises from a clear: points, a wave, and words.
public sealed partial class ChessBlockManager
{
    /// <summary>Keeps words and points inside the bed.</summary>
    public Vector2 CalculatePosition(Vector2 position)
    {
        var bed = LayerManager.Instance.chessBoardLayer;
        var reach = bed.Size.X / 2 - 300;
        return position with { X = Math.Clamp(position.X, bed.X - reach, bed.X + reach) };
    }

    private void ShowPraise(Placement move, MoveResult result)
    {
        var grid = Bed.Grid;
        var middle = move.Cells.Aggregate(Vector2.Zero, (sum, cell) => sum + grid.Centre(cell.X, cell.Y)) / move.Cells.Count;
        var place = LayerManager.Instance.chessBoardLayer.Position + middle;
        if (result.Lines.Count > 1) Burst.Show(AssetManager.Instance.GetWave(), place);
        if (result.Praise == Praise.None) return;

        place = CalculatePosition(place);
        if (result.Praise == Praise.Combo) GameSceneControl.Instance.PlayPraiseWord(PraiseWordType.Combo, result.Lines.Count, place);
        if (result.Praise == Praise.Streak) GameSceneControl.Instance.PlayPraiseWord(PraiseWordType.Streak, result.Streak, place);
        AddScore.Instance.show(place, result.ClearPoints, hasWord: result.Praise != Praise.Score);
        foreach (var panel in LayerManager.Instance.topUI?.GetAll<ZaroRiviCurrentScore>() ?? []) panel.PlayCurrentScoreAnimation(result.Lines.Count, result.Streak);
    }
}
