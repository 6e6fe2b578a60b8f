using System.Numerics;
using Patio.Engine;
using static Patio.Game.EffectManager;

namespace Patio.Game;

// What is said of a clear: points, a wave, and words.
public sealed partial class ChessBlockManager
{
    /// <summary>So far beyond the cells words may reach, on the stone around them, and so far apart they lie.</summary>
    private const float rim = 12;

    /// <summary>The bed, up to a new best score that is told there, measured from its middle.</summary>
    private static Box RoomForWords
    {
        get
        {
            var bed = LayerManager.Instance.chessBoardLayer;
            var half = bed.Size / 2 + new Vector2(rim);
            return new(-half, new(half.X, Math.Min(half.Y, NewBestEnd - rim - bed.Y ?? half.Y)));
        }
    }

    /// <summary>Words and points look better a little away from the sides of the bed.</summary>
    public Vector2 CalculatePosition(Vector2 position)
    {
        var bed = LayerManager.Instance.chessBoardLayer;
        var reach = bed.Size.X / 2 - 300;
        return position with { X = Math.Clamp(position.X, bed.X - reach, bed.X + reach) };
    }

    private void ShowPraise(Placement move, MoveResult result)
    {
        var (bed, grid) = (LayerManager.Instance.chessBoardLayer, Bed.Grid);
        var middle = move.Cells.Aggregate(Vector2.Zero, (sum, cell) => sum + grid.Centre(cell.X, cell.Y)) / move.Cells.Count;
        var place = bed.Position + middle;
        if (result.Lines.Count > 1) Burst.Show(AssetManager.Instance.GetWave(), place);
        if (result.Praise == Praise.None) return;

        var (cleared, near) = (FullLines.Cover(result.Lines, grid.Size), CalculatePosition(place) - bed.Position);
        if (result.Praise == Praise.Score) MakeRoom();
        if (result.Praise == Praise.Combo) GameSceneControl.Instance.PlayPraiseWord(PraiseWordType.Combo, result.Lines.Count, Find);
        if (result.Praise == Praise.Streak) GameSceneControl.Instance.PlayPraiseWord(PraiseWordType.Streak, result.Streak, Find);
        AddScore.show(Find, result.ClearPoints, hasWord: result.Praise != Praise.Score);
        foreach (var panel in LayerManager.Instance.topUI?.GetAll<ZaroRiviCurrentScore>() ?? []) panel.PlayCurrentScoreAnimation(result.Lines.Count, result.Streak);

        // Points that follow a word take its place, unless the next clear is being praised there.
        Vector2 Find(Vector2 size) => bed.Position + (near = PraisePlace.Find(grid, near, size, RoomForWords, [.. Taken.Select(Here)], Worth));

        Box Here(Box place) => new(place.Min - bed.Position - new Vector2(rim), place.Max - bed.Position + new Vector2(rim));

        // The next piece goes where nothing lies. It may have landed before the points come.
        float Worth(int x, int y) => RoundState.Current.Board[x, y] != 0 ? 0.5f : cleared[x, y] ? 0 : 1;
    }
}
