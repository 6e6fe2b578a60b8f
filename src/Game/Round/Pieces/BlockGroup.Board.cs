using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

// Over the board: what would happen if the piece were dropped here, and what happens when it is.
public sealed partial class BlockGroup
{
    /// <summary>How small a tile gets when it meets the stone.</summary>
    private const float impact = 0.97f;

    /// <summary>Dropped, but not on the board yet.</summary>
    private static BlockGroup? landing;

    private (int X, int Y)? under;

    /// <summary>What it was dropped for.</summary>
    private Placement move = null!;

    private CellSet lit;

    static BlockGroup() => StaticState.OnReset(() => landing = inHand = null);

    /// <summary>What was dropped is on the board from now on, and no later.</summary>
    public static void FinishDrop() => landing?.Land();

    /// <summary>Shows where the piece would land and which lines it would clear. Nothing changes as long as it is over the same cell.</summary>
    public void checkIfCanPlace()
    {
        var bed = ChessManager.Instance;
        var cell = bed.Grid.CellAt(LayerManager.Instance.chessBoardLayer.PlaceOf(Owner) + blocks[0].TouchStartPosition);
        if (cell != under) ShowLanding(bed, cell);
    }

    /// <summary>Apart from the question whether there is anything new, since what its lambda holds costs memory each time.</summary>
    private void ShowLanding(ChessManager bed, (int X, int Y)? cell)
    {
        under = cell;
        isCanPlace = cell is { } at && bed.ifCanPlaceInPoint(Piece, at.X, at.Y) && IsWantedAt(at.X, at.Y);
        if (!isCanPlace)
        {
            bed.hideBlockPo();
            ShowLines([]);
            return;
        }

        if (!RecordData.hData.EveryDayFirstOncePutBlockTag)
        {
            PlatformBridge.logESEvent("EveryDayFirstOncePutBlockTag");
            RecordData.hData.EveryDayFirstOncePutBlockTag = true;
        }

        var (x, y) = cell!.Value;
        if (Settings.PlaceTipsType != 0) bed.showBlockPo(Piece.Shape, x, y);
        ShowLines(FullLines.Through(RoundState.Current.Board, Piece.Shape.Offsets.Select(offset => (x + offset.X, y + offset.Y)), RoundState.Current.Mode.InnerLines));
    }

    /// <summary>A lesson leaves only one place: none of the others may look as if the piece could stay there.</summary>
    private bool IsWantedAt(int x, int y) => RoundRules.Current.Hooks.LessonAllows(Piece.At(x, y));

    private void ShowLines(List<int> lines)
    {
        var full = FullLines.Cover(lines, GameConfig.chessRank);
        Light(full);
        foreach (var (block, offset) in blocks.Zip(Piece.Shape.Offsets))
        {
            if (under is var (x, y) && full[x + offset.X, y + offset.Y]) block.ShowClearState();
            else block.ShowNormalState();
        }
    }

    /// <summary>Lights exactly these cells of the board. What is lit already isn't touched, or it would flicker.</summary>
    private void Light(CellSet cells)
    {
        var views = ChessManager.Instance.chessObject;
        foreach (var (x, y) in (lit - cells).Ascending) views[x, y]?.ShowDownSprite();
        foreach (var (x, y) in (cells - lit).Ascending) views[x, y]?.ShowLight1Sprite();
        lit = cells;
    }

    /// <summary>The round is saved: what was dropped is on the board by then, with all that it brings.</summary>
    private void LandAtOnce()
    {
        if (landing != this) return;
        Land();
        ScoreManager.Instance.AddWaitingScore();
    }

    private void Drop()
    {
        move = Piece.At(under!.Value.X, under.Value.Y);
        if (!RoundRules.Current.Moves.Accept(move))
        {
            backToPosition();
            return;
        }

        if (lit.IsEmpty) AudioManager.Instance.PlayTouchEndAudio();
        LetGo();
        isPlaced = true;
        landing = this;
        Run(LandLater());
    }

    private IEnumerator<Wait> LandLater()
    {
        yield return Wait.Seconds(Settings.DelayMoveTime);
        if (landing == this) Land();
    }

    /// <summary>
    /// The move itself. It doesn't wait until the tiles have come to rest: the board must know of them before the player can
    /// drop another piece or close the window.
    /// </summary>
    private void Land()
    {
        landing = null;

        // Who ends the hint doesn't find the tiles here any more.
        HidHintAnimation();
        var bed = ChessManager.Instance;
        var tiles = blocks;
        blocks = [];
        bed.hideBlockPo();

        // Without its tiles the piece is only a shadow, which closes under them on the stone.
        var way = LayerManager.Instance.chessBoardLayer.ToWorld(bed.Grid.Centre(move.X, move.Y)) - Owner.WorldPosition - tiles[0].TouchStartPosition;
        Owner.CatchesTouches = false;
        Owner.AttachInPlace(AutoChangeUI.Instance.Chess);
        Owner.MoveBy(way, Settings.MoveTargetTime);
        RaiseShadow(0, Settings.ScaleTargetTime / 2);
        Owner.Destroy(1);

        foreach (var (tile, cell) in tiles.Zip(move.Cells))
        {
            (tile.ClearXIndex, tile.ClearYIndex) = (cell.X, cell.Y);
            bed.Put(tile, cell.X, cell.Y);
            tile.Owner.StopTweens();
            tile.Owner.AttachInPlace(bed.RowLayer(cell.Y));
            Settle(tile.Owner, bed.Grid.Centre(cell.X, cell.Y));
        }

        bed.removeBlockGroup(Piece);
        var result = DataStorage.Together(() => RoundRules.Current.Moves.Resolve(move));
        ChessBlockManager.Instance.ChangeBlockSprite(tiles, result.Lines);
        ChessBlockManager.Instance.DestroyChessBlock(move, result);
        RoundRules.Current.Tray.TestWin();
    }

    private static void Settle(SceneObject tile, Vector2 place)
    {
        if (Settings.BlockDestroyType == ClearOrder.AfterLanding)
        {
            tile.Sequence().Then(tile.MoveTo(place, 0.07f)).Then(tile.ScaleTo(0.9f, 0.07f)).Then(tile.ScaleTo(1, 0.1f));
            return;
        }

        tile.MoveTo(place, Settings.MoveTargetTime);
        tile.Sequence()
            .Then(tile.ScaleTo(Settings.ScaleTargetTime > 0 ? impact : 1, Settings.ScaleTargetTime / 2))
            .Then(tile.ScaleTo(1, Settings.ScaleTargetTime / 2));
    }
}
