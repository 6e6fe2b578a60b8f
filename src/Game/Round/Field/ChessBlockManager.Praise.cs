using System.Numerics;
using Patio.Engine;
using static Patio.Game.EffectManager;

namespace Patio.Game;

// What rises from a clear: points, a wave, and words.
public sealed partial class ChessBlockManager
{
    /// <summary>The bed and what lies right above it, as wide as the narrowest window.</summary>
    private static Box RoomForWords
    {
        get
        {
            var bed = LayerManager.Instance.chessBoardLayer;
            return new(bed.Position - bed.Size / 2 - new Vector2(50, 0), bed.Position + bed.Size / 2 + new Vector2(50, 170));
        }
    }

    /// <summary>Keeps the points inside the bed.</summary>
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

        // Where there is a word, they come up below it.
        var points = place;
        if (result.Praise == Praise.Combo) GameSceneControl.Instance.PlayPraiseWord(PraiseWordType.Combo, result.Lines.Count, Beside);
        if (result.Praise == Praise.Streak) GameSceneControl.Instance.PlayPraiseWord(PraiseWordType.Streak, result.Streak, Beside);
        AddScore.Instance.show(CalculatePosition(points), result.ClearPoints, hasWord: result.Praise != Praise.Score);
        foreach (var panel in LayerManager.Instance.topUI?.GetAll<ZaroRiviCurrentScore>() ?? []) panel.PlayCurrentScoreAnimation(result.Lines.Count, result.Streak);

        Vector2 Beside(Vector2 size) => points = PraisePlace.Beside(place, size, [.. result.Lines.Select(Stripe)], RoomForWords);
    }

    /// <summary>What a line covers, in the layer that lies over the whole screen.</summary>
    private static Box Stripe(int line)
    {
        var cells = FullLines.Cells(line, GameConfig.chessRank).Select(static cell => Bed.Grid.Centre(cell.X, cell.Y)).ToArray();
        var (bed, half) = (LayerManager.Instance.chessBoardLayer.Position, Bed.Grid.Pitch / 2);
        return new(bed + cells.Aggregate(Vector2.Min) - half, bed + cells.Aggregate(Vector2.Max) + half);
    }
}
