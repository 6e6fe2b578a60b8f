using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

// Turns in the slot. The rotate tool decides about them.
public sealed partial class BlockGroup
{
    private const float turnTime = 0.4f;

    private bool isTurning;

    /// <summary>The rotate tool turns it by that many quarters, clockwise, into another shape of its family.</summary>
    public void changeBlockGroupData(Shape shape, int step)
    {
        AudioManager.Instance.PlayTurnAudio();
        if (isTurning) LieStill();
        Arrange(Piece.Turn(shape, step));
        HoldBottomStage.Instance?.CheckFingerTips();
        Spin(step);
    }

    /// <summary>Shows a turn that would be of no use, and back.</summary>
    public void changeRotateLoopBlockGroupData()
    {
        if (isTurning) LieStill();
        isTurning = true;
        foreach (var block in blocks) block.Owner.Sequence().Then(block.Owner.SpinTo(90, turnTime)).Wait(0.3).Then(block.Owner.SpinTo(0, turnTime));
        Owner.Sequence().Then(Owner.SpinTo(-90, turnTime)).Then(setGrayColor).Wait(0.3).Then(Owner.SpinTo(0, turnTime)).Then(() =>
        {
            setNormalColor();
            isTurning = false;
        });
    }

    /// <summary>Turns it back to how it was dealt, the shorter way, unless it is in the hand.</summary>
    public void resetBlockGroupData()
    {
        if (pointerId != NoPointer || isPlaced || Piece.Quarters == 0) return;

        LieStill();
        var quarters = Piece.Quarters;
        Arrange(Piece.TurnBack());
        Spin(quarters == 3 ? 1 : -quarters);
    }

    /// <summary>It may still be turning: the next turn, or the hand, takes it up where that one would have ended.</summary>
    private void LieStill()
    {
        isTurning = false;
        Owner.StopTweens();
        (Owner.Position, Owner.Scale, Owner.Rotation) = (initPosition, new(RestScale), 0);
        Lay();
        ShowWhetherItFits();
    }

    /// <summary>Its tiles are in their new order already, and lie as before until it has turned.</summary>
    private void Spin(int quarters)
    {
        isTurning = true;

        // Each tile turns back by as much as the piece turns, since the sun stays where it is.
        foreach (var block in blocks) block.Owner.SpinTo(90 * quarters, turnTime);
        Owner.SpinTo(-90 * quarters, turnTime).OnDone(() =>
        {
            Owner.Rotation = 0;
            Lay();
            isTurning = false;
        });
        ShowWhetherItFits();
    }

    /// <param name="places">Each cell's new place in the shape.</param>
    private void Arrange(IReadOnlyList<int> places)
    {
        var turned = new Block[blocks.Count];
        for (var cell = 0; cell < turned.Length; cell++) turned[places[cell]] = blocks[cell];
        blocks = turned;
    }

    private void ShowWhetherItFits()
    {
        if (FitsSomewhere()) setNormalColor();
        else setGrayColor();
    }
}
