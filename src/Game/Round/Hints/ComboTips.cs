using HotFixTag.BaseDifficult;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Now and then, lights the cells where a piece of a new tray clears many lines at once, until the next move. Players get it only
/// where the settings want no wait before it.
/// </summary>
public sealed class ComboTips : Component
{
    /// <summary>The piece as it must lie for what is lit.</summary>
    private (TrayPiece Piece, Shape Shape)? shown;

    protected override void OnEnabled()
    {
        this.Listen(EventId.CreateBlockGroupEnd, Show);
        this.Listen<int, int, int>(EventId.PutBlockGroup, (_, _, _) => Clear());
        this.Listen(EventId.DestroyBlockGroup, Clear);
    }

    protected override void OnStep()
    {
        if (shown is var (piece, shape) && piece.Shape != shape) Clear();
    }

    private void Show()
    {
        Clear();
        var rules = RoundRules.Current;
        if (rules.State.Mode.Kind != PlayMode.Classic || rules.State.IsTutorial) return;
        foreach (var piece in rules.Tray.Pieces)
        {
            var (x, y) = BaseDifficult.Instance._ComboHit.GetComboTipsPosition(piece.Shape.Id);
            if (x < 0 || !Fits.At(rules.State.Board, piece.Shape, x, y)) continue;
            BlockManager.Instance.ShowHint([.. new Spot(piece.Shape, x, y).Places]);
            shown = (piece, piece.Shape);
            return;
        }
    }

    private void Clear()
    {
        if (shown is null) return;
        shown = null;
        BlockManager.Instance.removeHintTips();
    }
}
