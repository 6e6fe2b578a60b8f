using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>Shows what a move did to the bed, once the rules have settled it.</summary>
public sealed partial class ChessBlockManager : MonoSingleton<ChessBlockManager>
{
    private static ChessManager Bed => ChessManager.Instance;

    /// <summary>The cells of the piece that has just landed: those in full lines are lit, the others lie.</summary>
    public void ChangeBlockSprite(IEnumerable<Block> placed, IReadOnlyList<int> lines)
    {
        var full = FullLines.Cover(lines, GameConfig.chessRank);
        foreach (var cell in placed) cell.SetBlockStateSprite(full[cell.ClearXIndex, cell.ClearYIndex] ? BlockState.Up : BlockState.Down);
    }

    /// <summary>
    /// Lets the cleared cells go, with their sound, their collected things and the points. To be called in the same frame as
    /// <see cref="MoveRules.Resolve"/>, when the piece's cells stand in <see cref="ChessManager.chessObject"/>.
    /// </summary>
    public void DestroyChessBlock(Placement move, MoveResult result)
    {
        if (result.Lines.Count == 0) return;
        PlaySound(result);
        var style = AssetManager.BlockDestroyType();
        var wait = style == ClearOrder.AfterLanding ? ClearOrder.LandingTime : 0;
        foreach (var line in result.Lines)
        {
            if (FullLines.IsBox(line)) ShowBoxLight(line);
            else if (ClearOrder.HasBeam(style)) LayerManager.Instance.chessBoardLayer.Timer(wait).OnDone(() => ShowBeam(line));
        }

        foreach (var cleared in result.Cleared) Hit(cleared, style, wait + DelayOf(cleared, style, move));
        ShowPraise(move, result);
    }

    private static void PlaySound(MoveResult result)
    {
        var sounds = AudioManager.Instance;
        if (result.Streak >= 2) sounds.PlayDestroyAudio(result.Streak);
        else if (result.Lines.Count >= 2) sounds.PlayComboAudio(result.Lines.Count);
        else sounds.PlayEliminateAudio();
    }

    /// <summary>The usual way is a wave that runs away from the piece, if the screen's drawing gives it a pace.</summary>
    private static float DelayOf(ClearedCell cleared, int style, Placement move) =>
        style == ClearOrder.Usual && BlockGroupMoveData.Instance is { ClearStepTime: > 0 } wave
            ? wave.ClearLitTime + wave.ClearStepTime * ClearOrder.StepsFrom(move, cleared)
            : ClearOrder.Delay(style, cleared, GameConfig.chessRank);

    /// <summary>
    /// The board has changed already; here its view follows. A cell at a crossing comes twice if the first line left it: then
    /// it reacts twice.
    /// </summary>
    private static void Hit(ClearedCell cleared, int style, float delay)
    {
        if (Bed.chessObject[cleared.X, cleared.Y] is not { } cell) return;
        cell.ShowLight1Sprite();
        (cell as CountBlock)?.SubtractionEliminateNumber();
        if (!cleared.Stays)
        {
            Bed.chessObject[cleared.X, cleared.Y] = null;

            // Over all rows, since it rises on its way.
            cell.Owner.AttachTo(Bed.RowLayer(0));
        }

        // Timers of the cell: if the bed is cleared meanwhile, they end with it.
        var lag = ClearOrder.Lag(style);
        if (cleared.Stays) cell.DelayReact(delay + lag);
        else if (style == 0) cell.SlideAway(ClearOrder.IsRow(cleared), delay);
        else cell.DelayDestroy(delay, lag);
    }
}
