using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

public abstract partial class Block
{
    /// <summary>Picked up alone, without its piece: it waits until that has risen, moves aside and lights up. To be run by its component.</summary>
    public IEnumerator<Wait> ClickChange(Vector2 offset)
    {
        yield return Wait.Seconds(BlockGroupMoveData.Instance.GroupClickYAddTime);
        SetBlockStateSprite(BlockState.Normal);
        Owner.Position = TouchStartPosition;
        Owner.MoveBy(offset, EventDataManger.Instance.TouchMoveTime()).Ease(BlockGroupMoveData.Instance.TouchMoveCount);
        ShowLight1Sprite();
    }
}
