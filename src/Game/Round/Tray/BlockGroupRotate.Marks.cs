using Patio.Engine;

namespace Patio.Game;

// The marks around the pieces that can be turned, one for each slot.
public sealed partial class BlockGroupRotate
{
    /// <summary>From left to right, the hold slot last.</summary>
    private readonly HoldBlockGroupRotateTips?[] marks = new HoldBlockGroupRotateTips?[4];

    [FromDrawing("turn-mark")] public SceneObject rotatePrefab = null!;

    /// <summary>Marks the pieces that are worth turning.</summary>
    public void showRotateAnimation()
    {
        HideMarks();
        foreach (var piece in Turnable) ShowRotatePrefab(piece);
    }

    /// <summary>Marks a piece in its slot, if it can be turned. The settings may want it to fit then, too.</summary>
    public void ShowRotatePrefab(BlockGroup blockGroup)
    {
        if (!CanTurn(blockGroup) || (Settings.MarksFitting && !ChessManager.Instance.ifBlockGroupCanPlace(blockGroup.Piece))) return;
        ref var mark = ref marks[blockGroup.positionIndex + 1];
        mark ??= rotatePrefab.Copy(LayerManager.Instance.bottomStage).Get<HoldBlockGroupRotateTips>()!;
        mark.Owner.Position = blockGroup.initPosition;

        // Behind all pieces, so that a lifted one passes over it.
        mark.Owner.SiblingIndex = 0;
        mark.Owner.Active = true;
    }

    /// <summary>Hides the mark of a slot, counted from 0, while its piece is in the hand; 3 is the hold slot.</summary>
    public void HidRotatePrefab(int slot) => marks[slot]?.Owner.Active = false;

    private void HideMarks()
    {
        for (var slot = 0; slot < marks.Length; slot++) HidRotatePrefab(slot);
    }

    /// <summary>Pieces have come, gone or found other places.</summary>
    public void ShowMarksAnew()
    {
        if (rotateSwitch) showRotateAnimation();
    }
}
