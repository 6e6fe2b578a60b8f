using System.Numerics;
using Patio.Engine;
using static Patio.Game.EffectManager;

namespace Patio.Game;

// What rises from a clear: points, a wave, and words.
public sealed partial class ChessBlockManager
{
    /// <summary>From where the points appear to the upper edge of their pill, at its highest.</summary>
    private const float pointsRise = 130;

    /// <summary>So far beyond the cells words may reach, on the stone around them.</summary>
    private const float rim = 12;

    /// <summary>The bed and what lies right above it, up to a new best score that is told. In a wide window it reaches the upper edge.</summary>
    private static Box RoomForWords
    {
        get
        {
            var bed = LayerManager.Instance.chessBoardLayer;
            var highest = NewBestEnd - rim ?? bed.CanvasSize.Y / 2 - 34;
            var room = new Box(bed.Position - bed.Size / 2 - new Vector2(rim, 0), bed.Position + bed.Size / 2 + new Vector2(rim, 170));
            return room with { Max = new(room.Max.X, Math.Min(room.Max.Y, highest)) };
        }
    }

    /// <summary>Keeps the points inside the bed, and below the upper edge when they have risen.</summary>
    public Vector2 CalculatePosition(Vector2 position)
    {
        var bed = LayerManager.Instance.chessBoardLayer;
        var reach = bed.Size.X / 2 - 300;
        return new(Math.Clamp(position.X, bed.X - reach, bed.X + reach), Math.Min(position.Y, RoomForWords.Max.Y - pointsRise));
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
        if (result.Praise == Praise.Score) MakeRoom();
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
